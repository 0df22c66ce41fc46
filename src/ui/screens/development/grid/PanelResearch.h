#pragma once

#include "common/logging/Logger.h"
#include "ui/screens/development/grid/AbstractScrollableCategoryGridPanel.h"
#include "ui/screens/development/grid/SelectionItemResearch.h"
#include "ui/toolkit/panels/AbstractSubPanelController.h"
#include "views/PanelResearch.h"

namespace Quorvane::KVT {

// The page of the research screen that holds the grid.
class SubPanelResearch final : public AbstractSubPanel {
public:
    std::string_view Id() const override { return "SubPanelResearch"; }
};

// Chooses what a staff member researches: an item of the grid, or a topic from a second page.
class PanelResearch final : public AbstractScrollableCategoryGridPanel<SelectionItemResearch>,
                            public views::PanelResearch {
public:
    void SelectTopic(const Topic& topic);  // the selected one again: deselects it
    Topic GetLastSelectedItemAsTopic() const;

protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnBack() override;
    void OnInitializeLoca() override;
    void OnPopulate() override;
    void OnItemSelected(SelectionItemResearch& item) override;
    void OnItemDeselected(SelectionItemResearch& item) override;

private:
    Items GetFilteredResearchItems() const;
    void ShowResearcher();
    void ShowSelectedTopic();
    void MenuControllerOnSubPanelChanged(AbstractSubPanelController& controller);
    void OnButtonBack();
    void OnButtonConfirm();

    ControllerForSubMenus menuController_;
    engine::Ref<SelectionItemResearch> SelectionItemNewTopic;  // shows the selected topic
    static inline const Common::Logger log_{"Quorvane.KVT.PanelResearch"};
};

}  // namespace Quorvane::KVT
