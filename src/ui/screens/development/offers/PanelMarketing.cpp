/*
 * Lets the player pick a marketing campaign for the current game and runs it. The base class shows
 * what FindOffers returns, checks the price through CanAfford and calls Take on confirmation.
 */
#include "ui/screens/development/offers/PanelMarketing.h"

#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "content/missions/Missions.h"
#include "engine/ui/Label.h"
#include "model/Company.h"
#include "model/games/BaseMission.h"
#include "model/games/Game.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

void PanelMarketing::OnInitializeLoca() {
    OfferPanel::OnInitializeLoca();
    buttonConfirm->SetText(localize("Choose"));
}

void PanelMarketing::OnEnter(const std::any& onEnterParams) {
    OfferPanel::OnEnter(onEnterParams);
    // Without a current game the question is shown with an empty title.
    const auto& game = gameManager->company->currentGame;
    Common::SetTranslatedText(*textSubtitle, KVTExtensions::format(localize("How do you want to market {0}?"),
                                                                   game ? game->title : std::string()));
}

// The list is not filtered by price. A campaign that is too expensive can be selected, but the
// confirm button stays disabled.
std::vector<PanelMarketing::Offer> PanelMarketing::FindOffers() const { return missions_->MarketingMissions; }

bool PanelMarketing::CanAfford(const Offer& mission) const {
    return mission->cost <= gameManager->company->cash;
}

void PanelMarketing::Take(const Offer& mission) {
    missions_->executePublishingMission(*gameManager->company, *mission);
}

}  // namespace Quorvane::KVT
