#pragma once

#include <map>
#include <string>

#include "common/logging/Logger.h"
#include "ui/dialogs/UIModalEnterParams.h"
#include "ui/screens/development/grid/AbstractScrollableCategoryGridPanel.h"
#include "ui/screens/development/stage/SelectionItemFeature.h"
#include "views/PanelDevelopmentStage.h"

namespace Quorvane::Common {
class DeveloperGui;
}

namespace Quorvane::KVT {

class DevelopmentStage;
class PanelStats;
class Research;
class StaffSlot;
class WidgetStaff;

// Shares out the work of a development stage: the time of its three missions, their features, and for larger
// games who is responsible.
class PanelDevelopmentStage final : public AbstractScrollableCategoryGridPanel<SelectionItemFeature>,
                                    public views::PanelDevelopmentStage {
public:
    using EnterParams = DevelopmentStageEnterParams;

    void OnButtonMainMenu() override;

protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnGUICustom() override;
    void OnPopulate() override;
    void OnBack() override {}  // there is no way around this decision
    void OnItemSelected(SelectionItemFeature& item) override;
    void OnItemDeselected(SelectionItemFeature& item) override;

private:
    Items GetOfferedFeatures() const;
    std::vector<float> _getSelectedSliderValues() const;
    void _updateFeatureFocusPreview();
    void updateCosts();
    void updateFeatureEfficiency();

    // --- responsibility
    std::vector<StaffSlot*> Slots() const;
    void LoadStaffList();
    void AssignFeatureStaffAssignments();
    void OnUpdateWorkload();
    void updateStaffWorkLoad();
    bool ShakeInvalidFeatureStaffAssignments();  // and points to who is missing

    void ApplyChanges();  // the sliders will stand here again
    void OnButtonConfirm();
    void featuresSelectedClick();

    engine::Inject<DevelopmentStage> developmentStage_;
    engine::Inject<Common::DeveloperGui> gui_;
    engine::Inject<PanelStats> panelStats_;
    engine::Inject<Research> research_;

    EnterParams devEnterParams_;
    std::map<std::string, engine::Ref<WidgetStaff>> widgetsStaff_;  // by the member's id
    static inline const Common::Logger log_{"Quorvane.KVT.PanelDevelopmentStage"};
};

}  // namespace Quorvane::KVT
