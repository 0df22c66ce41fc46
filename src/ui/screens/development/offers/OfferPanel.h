/*
 * Implements the shared course of an offer screen, while derived panels supply the offers, the
 * price check and the purchase. Entering fills the list, a selection is stored in selected_, and
 * confirming passes it to Take and closes the panel. The state of the confirm button follows
 * CanConfirm after entering and after each selection.
 */
#pragma once

#include <optional>
#include <vector>

#include "app/Sound.h"
#include "ui/toolkit/panels/AbstractKVTSelectionPanel.h"
#include "ui/toolkit/selection/SelectionListController.h"

namespace Quorvane::KVT {

// A screen with a few large offers, of which the player may take one. The first item of that class in its
// scene is the template for all.
template <class ItemType>
class OfferPanel : public AbstractKVTSelectionPanel {
protected:
    using Offer = typename SelectionListController<ItemType>::ContentType;

    void OnInitOnce() override {
        AbstractKVTSelectionPanel::OnInitOnce();
        itemTemplate_ = object().template find<ItemType>();
    }
    void OnEnter(const std::any& onEnterParams) override {
        AbstractKVTSelectionPanel::OnEnter(onEnterParams);
        // Cleared before the button is updated, or a choice from an earlier visit could enable it.
        selected_.reset();
        UpdateButtonConfirm();
        widgetSelectionList_.Populate(*itemTemplate_, *contentTransform, FindOffers(), itemFadeDelay,
                                      [this](ItemType& item) { OnItemSelected(item); });
    }
    void OnButtonConfirm() override {
        sound->click();
        // Asked again at the press, since CanAfford may answer differently than at the selection.
        // It also guarantees that selected_ holds a value for Take.
        if (!CanConfirm()) return buttonConfirm->Shake();
        KVTButtonContainer::LockInvokeUnlock([this] {
            Take(*selected_);
            OnButtonClose();
        });
    }

    // Called from OnEnter, so whatever an override depends on must be set before the base OnEnter
    // runs.
    virtual std::vector<Offer> FindOffers() const = 0;
    virtual bool CanAfford(const Offer&) const { return true; }
    virtual void Take(const Offer& offer) = 0;

private:
    void OnItemSelected(const ItemType& item) {
        selected_ = item.Content();
        UpdateButtonConfirm();
    }
    bool CanConfirm() const { return selected_ && CanAfford(*selected_); }
    void UpdateButtonConfirm() { buttonConfirm->SetIsInteractable(CanConfirm()); }

    engine::Ref<ItemType> itemTemplate_;
    SelectionListController<ItemType> widgetSelectionList_;
    std::optional<Offer> selected_;
};

}  // namespace Quorvane::KVT
