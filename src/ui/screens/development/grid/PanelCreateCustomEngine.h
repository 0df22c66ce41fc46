#pragma once

#include "ui/screens/development/grid/AbstractScrollableCategoryGridPanel.h"
#include "ui/screens/development/grid/SelectionItemEngineFeature.h"
#include "views/PanelCreateCustomEngine.h"

namespace Quorvane::KVT {

class General;
class PanelStats;

// Puts an engine together from the parts that the company has researched.
class PanelCreateCustomEngine final : public AbstractScrollableCategoryGridPanel<SelectionItemEngineFeature>,
                                      public views::PanelCreateCustomEngine {
protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnInitializeLoca() override;
    void OnPopulate() override;
    void OnItemSelected(SelectionItemEngineFeature& item) override;
    void OnItemDeselected(SelectionItemEngineFeature& item) override;

private:
    double GetSelectedFeaturesCost() const;
    bool IsAffordable() const;
    void UpdateEngineCost();
    void OnButtonCreateEngine();
    void CreateEngine();

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<General> general_;
    engine::Inject<PanelStats> panelStats_;
    engine::Inject<Research> research_;
    Items selectedEngineParts_;
    engine::Color defaultCostColor_;
};

}  // namespace Quorvane::KVT
