#include "ui/screens/development/staff/PanelStaffList.h"

#include "app/GameStates.h"
#include "model/Company.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

void PanelStaffList::OnEnter(const std::any& onEnterParams) {
    AbstractKVTSelectionPanel::OnEnter(onEnterParams);
    gameManager->pause(true);
    const SelectionItemCharacter::FireAction fire = [this](const auto& member) {
        ChangeStateNoFade(GameStateFireEmployee::staticStateName, member);
    };
    widgetSelectionList_.Populate(*itemTemplate, *contentTransform, gameManager->company->staff,
                                  itemFadeDelay, {}, {.setContentParams = fire});
}

void PanelStaffList::OnButtonConfirm() {
    KVTButtonContainer::LockInvokeUnlock([this] { OnButtonClose(); });
}

}  // namespace Quorvane::KVT
