/*
 * Lists the projects available for one zone and starts the chosen one. CanAfford is not
 * overridden, so any selected project can be confirmed.
 */
#include "ui/screens/development/offers/PanelProject.h"

#include <optional>

#include "app/GameStates.h"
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
    // The zone must be stored first, because the base OnEnter calls FindOffers, which would
    // otherwise list the projects of the previous zone.
    zone_ = Unpack<GameStateProject::Parameter>(onEnterParams);
    OfferPanel::OnEnter(onEnterParams);
}

std::vector<PanelProject::Offer> PanelProject::FindOffers() const {
    return general_->getAvailableProjects(*gameManager->company, zone_);
}

void PanelProject::Take(const Offer& project) { gameManager->startProject(*project); }

}  // namespace Quorvane::KVT
