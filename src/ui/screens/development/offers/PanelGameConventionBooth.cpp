/*
 * Offers the company's rentable booths before a convention and books the chosen one. The base
 * class drives the screen: it asks FindOffers for the list on entering, CanAfford for the state of
 * the confirm button and Take once the player confirms.
 */
#include "ui/screens/development/offers/PanelGameConventionBooth.h"

#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Label.h"
#include "model/Company.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

void PanelGameConventionBooth::OnInitializeLoca() {
    OfferPanel::OnInitializeLoca();
    buttonConfirm->SetText(localize("Choose"));
    // The texts can be set up while there is no company yet, so its booths are localized only if
    // it exists.
    if (gameManager->company) gameManager->company->LocalizeBoothTexts();
}

void PanelGameConventionBooth::OnEnter(const std::any& onEnterParams) {
    OfferPanel::OnEnter(onEnterParams);
    Common::SetTranslatedText(*textSubtitle,
                              localize("The big game convention will take place in four weeks time. "
                                       "Do you want to participate?"));
}

// The company's own stand has no description. It is not for rent.
std::vector<Booth> PanelGameConventionBooth::FindOffers() const {
    return KVTExtensions::filter(gameManager->company->booths,
                                 [](const Booth& booth) { return !booth.description.empty(); });
}

// A booth that costs exactly the company's cash can still be booked.
bool PanelGameConventionBooth::CanAfford(const Booth& booth) const {
    return double(booth.cost) <= gameManager->company->cash;
}

void PanelGameConventionBooth::Take(const Booth& booth) { gameManager->company->bookBooth(booth); }

}  // namespace Quorvane::KVT
