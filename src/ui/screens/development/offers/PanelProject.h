#pragma once

#include <memory>

#include "ui/screens/development/offers/OfferPanel.h"
#include "views/PanelProject.h"

namespace Quorvane::KVT {

class General;
struct ResearchItem;

// Begins one of the big projects of a laboratory: 0 for the hardware, 2 for the research laboratory.
class PanelProject final : public OfferPanel, public views::PanelProject {
protected:
    void OnEnter(const std::any& onEnterParams) override;
    void OnInitializeLoca() override;
    std::vector<Offer> FindOffers() const override;
    void Take(std::size_t number) override;

private:
    std::vector<std::shared_ptr<ResearchItem>> FindProjects() const;

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<General> general_;
    int zone_ = 0;
};

}  // namespace Quorvane::KVT
