#include "ui/screens/development/offers/PanelGameConventionBooth.h"

#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/draw/Pictures.h"
#include "engine/ui/Label.h"
#include "model/Company.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

void PanelGameConventionBooth::OnInitializeLoca() {
    OfferPanel::OnInitializeLoca();
    buttonConfirm->SetText(localize("Choose"));
    if (gameManager->company) gameManager->company->LocalizeBoothTexts();
}

void PanelGameConventionBooth::OnEnter(const std::any& onEnterParams) {
    gameManager->company->conferenceStandFactor.reset();
    OfferPanel::OnEnter(onEnterParams);
    Common::SetTranslatedText(*textSubtitle,
                              localize("The big game convention will take place in four weeks time. "
                                       "Do you want to participate?"));
}

// The company's own stand has no description. It is not for rent.
std::vector<Offer> PanelGameConventionBooth::FindOffers() const {
    std::vector<Offer> offers;
    const auto& booths = gameManager->company->booths;
    for (std::size_t i = 0; i < booths.size(); ++i)
        if (!booths[i].description.empty())
            offers.push_back({i, booths[i].name, booths[i].description, pictures_->find(booths[i].bgImage),
                              double(booths[i].cost)});
    return offers;
}

void PanelGameConventionBooth::Take(std::size_t number) {
    Company& company = *gameManager->company;
    company.bookBooth(company.booths.at(number));
}

}  // namespace Quorvane::KVT
