#include "ui/screens/development/contracts/PanelContractWork.h"

#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "engine/ui/Label.h"
#include "model/Company.h"
#include "model/ProjectContract.h"
#include "simulation/contracts/ProjectContracts.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

void PanelContractWork::OnInitializeLoca() {
    AbstractKVTSelectionPanel::OnInitializeLoca();
    buttonConfirm->SetText(localize("Accept Contract"));
}

void PanelContractWork::OnEnter(const std::any& onEnterParams) {
    AbstractKVTSelectionPanel::OnEnter(onEnterParams);
    const std::string& type = gameManager->uiSettings.selectedContractType;
    PanelHeader()->SetTextNoLoca(type == "generic" ? localize("Contract Work")
                                                   : localize("Publishing Deals"));
    const auto offers =
        KVTExtensions::map(projectContracts_->getAvailable(*gameManager->company, type),
                           [](const auto& contract) { return std::make_shared<ProjectContract>(contract); });
    goNoContracts->object().setActive(offers.empty());
    buttonConfirm->SetIsEnabled(!offers.empty());
    Select(nullptr);
    widgetSelectionList_.Populate(*itemTemplate, *contentTransform, offers, itemFadeDelay,
                                  [this](SelectionItemContract& item) {
                                      sound->click();
                                      Select(item.Content());
                                  });
}

void PanelContractWork::Select(std::shared_ptr<ProjectContract> contract) {
    selectedContract_ = std::move(contract);
    buttonConfirm->SetIsInteractable(selectedContract_ && !selectedContract_->disabled);
}

// The work starts when the office shows again.
void PanelContractWork::OnButtonConfirm() {
    sound->click();
    if (!buttonConfirm->IsInteractable()) return buttonConfirm->Shake();
    KVTButtonContainer::LockInvokeUnlock([this] {
        ChangeStateNoFade(GameStateMain::staticStateName);
        GameController::InvokeDelayedByOneFrame(
            [this, contract = selectedContract_] { gameManager->startContract(*contract); });
    });
}

}  // namespace Quorvane::KVT
