#pragma once

#include "ui/screens/development/offers/OfferPanel.h"
#include "views/PanelMarketing.h"

namespace Quorvane::KVT {

class Missions;

// Runs a campaign for the game in development.
class PanelMarketing final : public OfferPanel, public views::PanelMarketing {
protected:
    void OnEnter(const std::any& onEnterParams) override;
    void OnInitializeLoca() override;
    std::vector<Offer> FindOffers() const override;
    void Take(std::size_t number) override;

private:
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<Missions> missions_;
};

}  // namespace Quorvane::KVT
