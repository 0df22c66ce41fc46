#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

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
class StaffSlot;
class WidgetStaff;

// In a scene file: colours separated by blanks.
struct ColorList {
    std::vector<engine::Color> colors;
};
bool parseText(std::string_view text, ColorList& list);

// Shares out the work of a development stage: the time of its three missions, their features, and for larger
// games who is responsible.
class PanelDevelopmentStage final : public AbstractScrollableCategoryGridPanel<SelectionItemFeature>,
                                    public views::PanelDevelopmentStage {
public:
    using EnterParams = DevelopmentStageEnterParams;
    static constexpr std::size_t devSliderCount = 3;

    ColorList sliderColors;  // three for each stage, those of its missions' icons
    REFLECT_DERIVED(PanelDevelopmentStage, CategoryGridPanel, sliderColors);

protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnGUICustom() override;
    void OnPopulate() override;
    void OnItemSelected(SelectionItemFeature& item) override;
    void OnItemDeselected(SelectionItemFeature& item) override;

private:
    static void CheckListSize(std::size_t size, std::size_t expected, std::string_view name);
    void LoadSliders(int stage);
    void OnSlidersChanged();
    std::size_t MissionCount() const;
    Items GetOfferedFeatures() const;
    std::vector<float> _getSelectedSliderValues() const;
    std::vector<float> _getSelectedFeaturePercentages() const;
    void _updateFeatureFocusPreview();
    void updateCosts();
    void updateFeatureEfficiency();

    // --- responsibility
    std::vector<StaffSlot*> Slots() const;
    bool HasStaffResponsibility() const;
    void ResetStaffList();
    void LoadStaffList();
    void AssignFeatureStaffAsignments();
    // For players who tap instead of dragging: a person takes the first free place, and a place is emptied.
    void OnPersonTapped(const WidgetStaff& person);
    void OnPlaceTapped(StaffSlot& place);
    void OnUpdateWorkload(bool persist);  // persist: the slots are written to the game
    void updateStaffWorkLoad();
    std::vector<StaffSlot*> getInvalidFeatureStaffAsignments() const;  // slots without a current member

    void OnButtonConfirm();
    void featuresSelectedClick();

    engine::Inject<DevelopmentStage> developmentStage_;
    engine::Inject<Common::DeveloperGui> gui_;
    engine::Inject<PanelStats> panelStats_;

    EnterParams devEnterParams_;
    std::map<std::string, engine::Ref<WidgetStaff>> widgetsStaff_;  // by the member's id
    static inline const Common::Logger log_{"Quorvane.KVT.PanelDevelopmentStage"};
};

}  // namespace Quorvane::KVT
