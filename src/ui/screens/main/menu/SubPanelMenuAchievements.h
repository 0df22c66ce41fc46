#pragma once

#include "ui/toolkit/panels/AbstractSubPanel.h"
#include "ui/toolkit/selection/SelectionListController.h"
#include "views/SelectionItemAchievement.h"
#include "views/SubPanelMenuAchievements.h"

namespace Quorvane::KVT {

class Achievements;
struct AchievementType;

class SelectionItemAchievement final : public AbstractSelectionItem<const AchievementType*>,
                                       public views::SelectionItemAchievement {
protected:
    void OnSetContent(const AchievementType* const& achievement, const std::any& setContentParams) override;

private:
    engine::Inject<Achievements> achievements_;
};

// Lists the earned achievements, then the others. Hidden ones are listed only once they are earned.
class SubPanelMenuAchievements final : public AbstractSubPanel, public views::SubPanelMenuAchievements {
public:
    std::string_view Id() const override { return "SubPanelMenuAchievements"; }

protected:
    void OnEnter() override;

private:
    static constexpr float itemFadeDelay = 0.02f;

    engine::Inject<Achievements> achievements_;
    SelectionListController<SelectionItemAchievement> list_;
};

}  // namespace Quorvane::KVT
