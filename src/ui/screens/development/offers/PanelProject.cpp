#include "ui/screens/development/offers/PanelProject.h"

#include <optional>

#include "app/helpers/KVTExtensions.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

void PanelProject::OnInitializeLoca() {
    OfferPanel::OnInitializeLoca();
    buttonConfirm->SetText(localize("Start Project"));
}

void PanelProject::OnEnter(const std::any& onEnterParams) {
    if (const int* zone = std::any_cast<int>(&onEnterParams)) zone_ = *zone;
    if (const auto* zone = std::any_cast<std::optional<int>>(&onEnterParams)) zone_ = zone->value_or(0);
    OfferPanel::OnEnter(onEnterParams);
}

std::vector<PanelProject::Offer> PanelProject::FindOffers() const {
    return general_->getAvailableProjects(*gameManager->company, zone_);
}

void PanelProject::Take(const Offer& project) { gameManager->startProject(*project); }

}  // namespace Quorvane::KVT
