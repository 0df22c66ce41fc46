#pragma once

#include "ui/screens/development/console/SelectionItemConsoleFeature.h"
#include "ui/screens/development/grid/AbstractScrollableCategoryGridPanel.h"
#include "ui/toolkit/panels/AbstractSubPanelController.h"
#include "views/PanelConsole.h"

namespace Quorvane::KVT {

class General;
class PanelStats;

// Designs the company's own console on two pages: its body and quality first, then its parts.
class PanelConsole final : public AbstractScrollableCategoryGridPanel<SelectionItemConsoleFeature>,
                           public views::PanelConsole {
public:
    double updateConsoleCost();  // shows and returns the price; the parts count only on their own page
    void ChangeToNextPage();

protected:
    void OnInitOnce() override;
    void OnInitializeLoca() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnBack() override;
    void OnPopulate() override;
    void OnItemSelected(SelectionItemConsoleFeature& item) override;
    void OnItemDeselected(SelectionItemConsoleFeature& item) override;

private:
    void UpdateButtonConfirm(double cost);
    void MenuControllerOnSubPanelChanged(AbstractSubPanelController& controller);
    void OnButtonBack();

    engine::Inject<General> general_;
    engine::Inject<PanelStats> panelStats_;
    ControllerForPages menuController_;
    engine::Color defaultCostColor_;
};

}  // namespace Quorvane::KVT
