#pragma once

#include <optional>

#include "ui/screens/development/console/SelectionItemConsole.h"
#include "ui/toolkit/panels/AbstractSubPanel.h"
#include "ui/toolkit/selection/SelectionListController.h"
#include "views/SubPanelConsoleMain.h"

namespace Quorvane::KVT {

class GameManager;
class PanelConsole;
class Sound;

// The first page of the console screen: name, body and quality budget.
class SubPanelConsoleMain final : public AbstractSubPanel, public views::SubPanelConsoleMain {
public:
    std::string_view Id() const override { return "SubPanelConsoleMain"; }

    void Populate();
    float SliderBudgetValue() const;  // in percent
    const std::optional<ConsoleType>& CurrentConsole() const { return currentConsole_; }
    void OnButtonDone();  // the button itself is on the second page

protected:
    void OnInit() override;

private:
    void OnItemSelected(SelectionItemConsole& item);
    void UpdateButtonConfirm();
    void OnButtonNext();
    void StartProject(double cost);

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<PanelConsole> panelConsole_;
    engine::Inject<Sound> sound_;
    SelectionListController<SelectionItemConsole> widgetSelectionList_;
    std::optional<ConsoleType> currentConsole_;
};

}  // namespace Quorvane::KVT
