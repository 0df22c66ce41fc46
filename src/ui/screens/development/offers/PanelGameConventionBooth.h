#pragma once

#include "ui/screens/development/offers/OfferPanel.h"
#include "views/PanelGameConventionBooth.h"

namespace engine {
class Pictures;
}

namespace Quorvane::KVT {

// Books a stand at the next convention. Without one the company stays at home.
class PanelGameConventionBooth final : public OfferPanel, public views::PanelGameConventionBooth {
protected:
    void OnEnter(const std::any& onEnterParams) override;
    void OnInitializeLoca() override;
    std::vector<Offer> FindOffers() const override;
    void Take(std::size_t number) override;

private:
    engine::Inject<engine::Pictures> pictures_;
};

}  // namespace Quorvane::KVT
