#include "ui/screens/development/staff/PanelHireStaff.h"

#include "app/GameStates.h"
#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "simulation/StaffSearch.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/ApplicantData.h"
#include "ui/dialogs/UI.h"

namespace Quorvane::KVT {

void PanelHireStaff::OnEnter(const std::any& onEnterParams) {
    AbstractKVTSelectionPanel::OnEnter(onEnterParams);
    applicant_ = nullptr;
    buttonConfirm->SetIsInteractable(false);
    const auto applicants = KVTExtensions::map(
        ui_->_generateJobApplicants(),
        [](const ApplicantData& applicant) { return std::make_shared<ApplicantData>(applicant); });
    widgetSelectionList_.Populate(*itemTemplate, *contentTransform, applicants, itemFadeDelay,
                                  [this](SelectionItemApplicant& item) { OnItemSelected(item); });
}

void PanelHireStaff::OnItemSelected(const SelectionItemApplicant& item) {
    sound->click();
    applicant_ = item.Content();
    buttonConfirm->SetIsInteractable(true);
}

void PanelHireStaff::OnLeave() {
    endStaffSearch(*gameManager);
    AbstractKVTSelectionPanel::OnLeave();
}

void PanelHireStaff::OnButtonConfirm() {
    sound->click();
    if (!applicant_) return buttonConfirm->Shake();
    KVTButtonContainer::LockInvokeUnlock([this] {
        ui_->_hireStaff(*applicant_);
        ChangeStateNoFade(GameStateMain::staticStateName);
    });
}

}  // namespace Quorvane::KVT
