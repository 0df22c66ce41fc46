#include "ui/screens/main/menu/SubPanelMenuAchievements.h"

#include <algorithm>

#include "content/Achievements.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "model/AchievementType.h"
#include "ui/screens/main/menu/WidgetAchievement.h"
#include "ui/toolkit/controls/KVTFilledImage.h"

namespace Quorvane::KVT {

void SelectionItemAchievement::OnSetContent(const AchievementType* const& achievement, const std::any&) {
    widgetAchievement->SetAchievement(*achievement);
    const bool isEarned = achievements_->hasAchieved(*achievement);
    widgetAchievement->SetIsAchieved(isEarned);
    imageEarned->object().setActive(isEarned);
    imageLocked->object().setActive(!isEarned);
}

void SubPanelMenuAchievements::OnEnter() {
    const auto isEarned = [this](const AchievementType* type) { return achievements_->hasAchieved(*type); };
    std::vector<const AchievementType*> shown;
    for (const auto& type : achievements_->AllAchievements())
        if (!type->hidden || isEarned(type.get())) shown.push_back(type.get());
    std::ranges::stable_partition(shown, isEarned);
    list_.Populate(*itemTemplate, *scrollView->content, shown, itemFadeDelay, {});
    const auto earned = std::ranges::count_if(shown, isEarned);
    progress->SetFill(float(earned) / float(shown.size()));
    textProgress->text = std::to_string(earned) + "/" + std::to_string(shown.size());
}

}  // namespace Quorvane::KVT
