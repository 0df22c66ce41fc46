#include "ui/screens/development/offers/PanelMarketing.h"

#include "app/GameConfig.h"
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
    const auto& game = gameManager->company->currentGame;
    Common::SetTranslatedText(*textSubtitle, KVTExtensions::format(localize("How do you want to market {0}?"),
                                                                   game ? game->title : std::string()));
}

std::vector<Offer> PanelMarketing::FindOffers() const {
    std::vector<Offer> offers;
    for (const auto& mission : missions_->MarketingMissions)
        offers.push_back({offers.size(), localize(mission->name), localize(mission->description),
                          gameConfig_->GetPanel(mission->id), mission->cost});
    return offers;
}

void PanelMarketing::Take(std::size_t number) {
    missions_->executePublishingMission(*gameManager->company, *missions_->MarketingMissions[number]);
}

}  // namespace Quorvane::KVT
