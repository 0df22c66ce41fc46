#pragma once

#include "ui/screens/development/offers/OfferPanel.h"
#include "ui/screens/development/offers/SelectionItemProject.h"
#include "views/PanelProject.h"

namespace Quorvane::KVT {

class General;

// Starts a big project, which costs nothing up front. The enter parameter is the laboratory's zone.
class PanelProject final : public OfferPanel<SelectionItemProject>, public views::PanelProject {
protected:
    void OnEnter(const std::any& onEnterParams) override;
    void OnInitializeLoca() override;
    std::vector<Offer> FindOffers() const override;
    void Take(const Offer& offer) override;

private:
    engine::Inject<General> general_;
    int zone_ = 0;
};

}  // namespace Quorvane::KVT
