#pragma once

#include <map>
#include <string>

#include "ui/dialogs/UIModalEnterParams.h"
#include "ui/screens/development/grid/AbstractScrollableCategoryGridPanel.h"
#include "ui/screens/development/stage/SelectionItemFeature.h"
#include "views/PanelDevelopmentStage.h"

namespace Quorvane::KVT {

class DevelopmentStage;
class GameConcept;
class PanelStats;
class Research;
class StaffSlot;
class WidgetStaff;

// Shares out the work of a development stage: the time of its three missions, their features, and for larger
// games who is responsible.
class PanelDevelopmentStage final : public AbstractScrollableCategoryGridPanel<SelectionItemFeature>,
                                    public views::PanelDevelopmentStage {
public:
    void OnButtonMainMenu() override;

protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnPopulate() override;
    void OnBack() override {}  // there is no way around this decision
    void OnItemSelected(SelectionItemFeature& item) override;
    void OnItemDeselected(SelectionItemFeature& item) override;

private:
    Items GetOfferedFeatures() const;
    std::vector<float> GetSliderValues() const;
    void UpdatePreview();
    void UpdateCosts();
    void UpdateFeatureEfficiency();

    // --- responsibility
    std::vector<StaffSlot*> Slots() const;
    void LoadStaffList();
    void AssignStaff();
    void StoreResponsibility();
    void UpdateWorkload();
    bool CheckResponsibility();  // and points to who is missing

    void OnButtonConfirm();
    void StartStage();

    engine::Inject<DevelopmentStage> developmentStage_;
    engine::Inject<GameConcept> gameConcept_;
    engine::Inject<PanelStats> panelStats_;
    engine::Inject<Research> research_;

    DevelopmentStageEnterParams enterParams_;
    Items selectedGameFeatures_;
    std::map<std::string, engine::Ref<WidgetStaff>> widgetsStaff_;  // by the member's id
};

}  // namespace Quorvane::KVT
