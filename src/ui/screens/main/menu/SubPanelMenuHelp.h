#pragma once

#include <string>
#include <vector>

#include "events/Tutorial.h"
#include "ui/toolkit/panels/AbstractSubPanel.h"
#include "ui/toolkit/selection/SelectionListController.h"
#include "views/SelectionItemHelp.h"
#include "views/SubPanelMenuHelp.h"

namespace Quorvane::KVT {

class GameManager;
class Sound;
class WidgetPanelHeader;

class SelectionItemHelp final : public AbstractSelectionItem<TutorialMessage>,
                                public views::SelectionItemHelp {
protected:
    void OnSetContent(const TutorialMessage& message, const std::any& setContentParams) override;
};

// Lists four fixed texts on making games and the tutorials that the company has been shown.
class SubPanelMenuHelp final : public AbstractSubPanel, public views::SubPanelMenuHelp {
public:
    std::string_view Id() const override { return "SubPanelMenuHelp"; }

    engine::Ref<WidgetPanelHeader> header;          // of the menu
    std::function<void()> ResetButtonBackCallback;  // returns the header's back button to the menu

protected:
    void OnInit() override;
    void OnEnter() override;

private:
    static constexpr float itemFadeDelay = 0.02f;

    void SetIsDetailView(bool isDetailView);
    void OnItemSelected(std::size_t index);
    void FitText();
    void OnButtonChangeHint(int step);

    engine::Inject<GameManager> gameManager_;
    engine::Inject<Sound> sound_;
    engine::Inject<Tutorial> tutorial_;

    SelectionListController<SelectionItemHelp> list_;
    std::vector<TutorialMessage> unlockedMessages_;
    std::size_t current_ = 0;  // in the detail view
};

}  // namespace Quorvane::KVT
