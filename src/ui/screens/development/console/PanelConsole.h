#pragma once

#include <optional>

#include "ui/screens/development/console/SelectionItemConsole.h"
#include "ui/screens/development/console/SelectionItemConsoleFeature.h"
#include "ui/screens/development/grid/AbstractScrollableCategoryGridPanel.h"
#include "ui/toolkit/panels/AbstractSubPanelController.h"
#include "views/PanelConsole.h"

namespace Quorvane::KVT {

class General;
class PanelStats;

// Designs the company's own console: its body and quality first, then its parts.
class PanelConsole final : public AbstractScrollableCategoryGridPanel<SelectionItemConsoleFeature>,
                           public views::PanelConsole {
protected:
    void OnInitOnce() override;
    void OnInitializeLoca() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnLeave() override;
    void OnBack() override;
    void OnPopulate() override;
    void OnItemSelected(SelectionItemConsoleFeature& item) override;
    void OnItemDeselected(SelectionItemConsoleFeature& item) override;

private:
    void PopulateBodies();
    double UpdateConsoleCost();
    void OnSliderChanged(float) { UpdateConsoleCost(); }
    void OnSubPanelChanged(AbstractSubPanelController&);
    void OnButtonNext();
    void OnButtonBack();
    void OnButtonDone();
    void StartProject(double cost);

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<General> general_;
    engine::Inject<PanelStats> panelStats_;
    engine::Inject<Research> research_;
    ControllerForPages menuController_;
    SelectionListController<SelectionItemConsole> bodies_;
    std::optional<ConsoleType> currentConsole_;
    Items selectedFeatures_;
    engine::Color defaultCostColor_;
};

}  // namespace Quorvane::KVT
