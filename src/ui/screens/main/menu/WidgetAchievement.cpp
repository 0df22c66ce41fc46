#include "ui/screens/main/menu/WidgetAchievement.h"

#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/draw/Pictures.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "model/AchievementType.h"

namespace Quorvane::KVT {

using Common::SetTranslatedText;
using KVTExtensions::localize;

void WidgetAchievement::SetAchievement(const AchievementType& achievement) {
    SetTranslatedText(*textTitle, localize(achievement.title, "achievement title"));
    SetTranslatedText(*textMessage, localize(achievement.description, "achievement"));
    icon->picture = colorIcon_ = engine::service<GameConfig>().GetAchievementIcon(achievement.id);
}

// The icon of one that is still to be earned loses its colours and is tinted lilac.
void WidgetAchievement::SetIsAchieved(bool isAchieved) {
    if (!colorIcon_) return;
    icon->picture = isAchieved ? colorIcon_ : &engine::service<engine::Pictures>().gray(*colorIcon_);
    icon->color = engine::Color::fromHex(isAchieved ? 0xFFFFFF : 0xD8BCFF);
    icon->color.a = isAchieved ? 1 : 0.7f;
}

}  // namespace Quorvane::KVT
