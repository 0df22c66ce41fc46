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
    icon->picture = engine::service<GameConfig>().GetAchievementIcon(achievement.id);
}

void WidgetAchievement::SetIsAchieved(bool isAchieved) {
    if (isAchieved || !icon->picture) return;
    icon->picture = &engine::service<engine::Pictures>().gray(*icon->picture);
    icon->color.a = 0.55f;
    textTitle->color = textMessage->color;
}

}  // namespace Quorvane::KVT
