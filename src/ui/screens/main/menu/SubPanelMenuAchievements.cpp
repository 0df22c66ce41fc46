#include "ui/screens/main/menu/SubPanelMenuAchievements.h"

#include <algorithm>

#include "content/Achievements.h"
#include "engine/ui/Layout.h"
#include "model/AchievementType.h"
#include "ui/screens/main/menu/WidgetAchievement.h"

namespace Quorvane::KVT {

void SelectionItemAchievement::OnSetContent(const AchievementType* const& achievement, const std::any&) {
    widgetAchievement->SetAchievement(*achievement);
    widgetAchievement->SetIsAchieved(achievements_->hasAchieved(*achievement));
}

void SubPanelMenuAchievements::OnEnter() {
    const auto isEarned = [this](const AchievementType* type) { return achievements_->hasAchieved(*type); };
    std::vector<const AchievementType*> shown;
    for (const auto& type : achievements_->AllAchievements())
        if (!type->hidden || isEarned(type.get())) shown.push_back(type.get());
    std::ranges::stable_partition(shown, isEarned);
    list_.Populate(*itemTemplate, contentTransform->object(), shown, itemFadeDelay, {});
}

}  // namespace Quorvane::KVT
