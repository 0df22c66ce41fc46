#pragma once

#include "ui/screens/development/offers/OfferPanel.h"
#include "ui/screens/development/offers/SelectionItemGameBooth.h"
#include "views/PanelGameConventionBooth.h"

namespace Quorvane::KVT {

// Books a stand at the next convention. Without one the company stays at home.
class PanelGameConventionBooth final : public OfferPanel<SelectionItemGameBooth>,
                                       public views::PanelGameConventionBooth {
protected:
    void OnEnter(const std::any& onEnterParams) override;
    void OnInitializeLoca() override;
    std::vector<Offer> FindOffers() const override;
    bool CanAfford(const Offer& offer) const override;
    void Take(const Offer& offer) override;
};

}  // namespace Quorvane::KVT
