/*
 * Declares the marketing screen as an OfferPanel that adds a price check, its own texts and the
 * source of its campaigns.
 */
#pragma once

#include "ui/screens/development/offers/OfferPanel.h"
#include "ui/screens/development/offers/SelectionItemMarketing.h"
#include "views/PanelMarketing.h"

namespace Quorvane::KVT {

class Missions;

// Runs a campaign for the game in development.
class PanelMarketing final : public OfferPanel<SelectionItemMarketing>, public views::PanelMarketing {
protected:
    void OnEnter(const std::any& onEnterParams) override;
    void OnInitializeLoca() override;
    std::vector<Offer> FindOffers() const override;
    bool CanAfford(const Offer& offer) const override;
    void Take(const Offer& offer) override;

private:
    // Both the source of the offers and the one that carries out the chosen campaign.
    engine::Inject<Missions> missions_;
};

}  // namespace Quorvane::KVT
