#include "ui/screens/development/contracts/PanelContractWork.h"

#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "engine/ui/Layout.h"
#include "model/Company.h"
#include "model/ProjectContract.h"
#include "simulation/contracts/ProjectContracts.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/main/office/PanelStats.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

void PanelContractWork::OnInitializeLoca() {
    AbstractKVTSelectionPanel::OnInitializeLoca();
    buttonConfirm->SetText(localize("Accept Contract"));
}

void PanelContractWork::OnEnter(const std::any& onEnterParams) {
    AbstractKVTSelectionPanel::OnEnter(onEnterParams);
    const std::string& type = gameManager->uiSettings.selectedContractType;
    const bool isGeneric = type == contractTypeGeneric;
    PanelHeader()->SetTextNoLoca(isGeneric ? localize("Contract Work") : localize("Publishing Deals"));
    const auto offers =
        KVTExtensions::map(projectContracts_->getAvailable(*gameManager->company, type),
                           [](const auto& contract) { return std::make_shared<ProjectContract>(contract); });
    goNoContracts->setActive(offers.empty());
    buttonConfirm->SetIsEnabled(!offers.empty());
    selectedContract_ = nullptr;
    UpdateButtonConfirm();
    widgetSelectionListGeneric_.Clear(*contentTransform);
    widgetSelectionListProject_.Clear(*contentTransform);
    const auto onSelected = [this](SelectionItemContract& item) { OnItemSelected(item); };
    if (isGeneric)
        widgetSelectionListGeneric_.Populate(*templateGeneric, *contentTransform, offers, itemFadeDelay,
                                             onSelected);
    else
        widgetSelectionListProject_.Populate(*templateProject, *contentTransform, offers, itemFadeDelay,
                                             onSelected);
}

void PanelContractWork::OnLeave() {
    AbstractKVTSelectionPanel::OnLeave();
    panelStats_->SetIsOffsetForCloseButton(false);
}

void PanelContractWork::OnItemSelected(const SelectionItemContract& item) {
    sound->click();
    selectedContract_ = item.Content();
    UpdateButtonConfirm();
}

void PanelContractWork::UpdateButtonConfirm() {
    buttonConfirm->SetIsInteractable(selectedContract_ && !selectedContract_->disabled);
}

void PanelContractWork::OnButtonAcceptContract() {
    sound->click();
    if (!buttonConfirm->IsInteractable()) return buttonConfirm->Shake();
    KVTButtonContainer::LockInvokeUnlock([this] {
        ChangeStateNoFade(GameStateMain::staticStateName);
        acceptContract(selectedContract_);
    });
}

// The work starts once the office shows again.
void PanelContractWork::acceptContract(std::shared_ptr<ProjectContract> contract) {
    GameController::InvokeDelayedByOneFrame(
        [this, contract = std::move(contract)] { gameManager->startContract(*contract); });
}

}  // namespace Quorvane::KVT
