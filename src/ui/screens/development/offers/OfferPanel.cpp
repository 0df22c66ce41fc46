/*
 * Runs a screen of offers from entry to purchase. OnInitOnce finds the item that serves as
 * template, and OnEnter clears the last choice and fills the list from FindOffers. Picking an item
 * stores it in selected_ and sets the confirm button, and confirming takes the offer and returns
 * to the main state.
 */
#include "ui/screens/development/offers/OfferPanel.h"

#include "app/GameStates.h"
#include "app/Sound.h"
#include "model/Company.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

void OfferPanel::OnInitOnce() {
    AbstractKVTSelectionPanel::OnInitOnce();
    itemTemplate_ = object().find<SelectionItemOffer>();
}

void OfferPanel::OnEnter(const std::any& onEnterParams) {
    AbstractKVTSelectionPanel::OnEnter(onEnterParams);
    selected_.reset();
    buttonConfirm->SetIsInteractable(false);
    widgetSelectionList_.Populate(*itemTemplate_, *contentTransform, FindOffers(), itemFadeDelay,
                                  [this](SelectionItemOffer& item) {
                                      selected_ = item.Content();
                                      buttonConfirm->SetIsInteractable(IsChoiceAffordable());
                                  });
}

// Without a choice the cost is not read. A cost equal to the cash still passes.
bool OfferPanel::IsChoiceAffordable() const {
    return selected_ && selected_->cost <= gameManager->company->cash;
}

void OfferPanel::OnButtonConfirm() {
    sound->click();
    if (!IsChoiceAffordable()) return buttonConfirm->Shake();
    KVTButtonContainer::LockInvokeUnlock([this] {
        Take(selected_->number);
        ChangeStateNoFade(GameStateMain::staticStateName);
    });
}

}  // namespace Quorvane::KVT
