#include "ui/screens/development/staff/PanelStaffList.h"

#include "model/Company.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"

namespace Quorvane::KVT {

void PanelStaffList::OnEnter(const std::any& onEnterParams) {
    AbstractKVTSelectionPanel::OnEnter(onEnterParams);
    const SelectionItemCharacter::EnterParams params{[this](const auto& staff) { OnFireEmployee(staff); }};
    widgetSelectionList_.Populate(*itemTemplate, *contentTransform, gameManager->company->staff,
                                  itemFadeDelay, {}, {.setContentParams = params});
}

void PanelStaffList::OnFireEmployee(const std::shared_ptr<Character>& staff) {
    ui_->showFireStaffPrompt(staff);
}

void PanelStaffList::OnButtonConfirm() {
    KVTButtonContainer::LockInvokeUnlock([this] { OnButtonClose(); });
}

}  // namespace Quorvane::KVT
