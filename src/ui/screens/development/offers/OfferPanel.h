#pragma once

#include <optional>
#include <vector>

#include "ui/screens/development/offers/SelectionItemOffer.h"
#include "ui/toolkit/panels/AbstractKVTSelectionPanel.h"
#include "ui/toolkit/selection/SelectionListController.h"

namespace Quorvane::KVT {

// A screen with a few large offers, of which the player may take one. The first entry in its scene is the
// template for all.
class OfferPanel : public AbstractKVTSelectionPanel {
protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnButtonConfirm() override;

    virtual std::vector<Offer> FindOffers() const = 0;
    virtual void Take(std::size_t number) = 0;

private:
    bool IsChoiceAffordable() const;

    engine::Ref<SelectionItemOffer> itemTemplate_;
    SelectionListController<SelectionItemOffer> widgetSelectionList_;
    std::optional<Offer> selected_;
};

}  // namespace Quorvane::KVT
