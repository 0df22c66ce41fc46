#include "ui/screens/development/offers/PanelProject.h"

#include <optional>

#include "app/GameConfig.h"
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

std::vector<std::shared_ptr<ResearchItem>> PanelProject::FindProjects() const {
    return general_->getAvailableProjects(*gameManager->company, zone_);
}

std::vector<Offer> PanelProject::FindOffers() const {
    std::vector<Offer> offers;
    for (const auto& project : FindProjects()) {
        const std::string size = project->pointsCost ? KVTExtensions::textOf(*project->pointsCost) : "";
        offers.push_back({.number = offers.size(),
                          .name = localize(project->name),
                          .description = localize(project->description),
                          .picture = gameConfig_->GetPanel(project->iconUri),
                          .size = localize("Project Size: ") + size});
    }
    return offers;
}

void PanelProject::Take(std::size_t number) { gameManager->startProject(*FindProjects().at(number)); }

}  // namespace Quorvane::KVT
