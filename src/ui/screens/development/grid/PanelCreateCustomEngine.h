/*
 * Declares a grid screen where several items can be selected at once, unlike the single selection
 * that its base class keeps. The chosen parts are the state from which the cost, its colour and
 * the confirm button are derived, so a change to them must be followed by updateEngineCost().
 */
#pragma once

#include "ui/screens/development/grid/AbstractScrollableCategoryGridPanel.h"
#include "ui/screens/development/grid/SelectionItemEngineFeature.h"
#include "views/PanelCreateCustomEngine.h"

namespace Quorvane::KVT {

class General;
class PanelStats;
class UI;

// Puts an engine together from the parts that the company has researched.
class PanelCreateCustomEngine final : public AbstractScrollableCategoryGridPanel<SelectionItemEngineFeature>,
                                      public views::PanelCreateCustomEngine {
public:
    void OnButtonClose() override;

protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnLeave() override;
    void OnInitializeLoca() override;
    void OnPopulate() override;
    void OnItemSelected(SelectionItemEngineFeature& item) override;
    void OnItemDeselected(SelectionItemEngineFeature& item) override;

private:
    ResearchCategory GetResearchCategory(const ResearchItem& item) const;
    double GetSelectedFeaturesCost() const;
    bool IsAffordable() const;
    void updateEngineCost();
    void UpdateButtonConfirm();
    void OnButtonCreateEngine();
    void createEngineClick();
    void saveSelectedEngineParts();

    engine::Inject<General> general_;
    engine::Inject<PanelStats> panelStats_;
    engine::Inject<UI> ui_;
    // In the order of selection; emptied whenever the grid is filled anew.
    Items selectedEngineParts_;
    // The text's own colour, restored once the cost is affordable again.
    engine::Color defaultCostColor_;
};

}  // namespace Quorvane::KVT
