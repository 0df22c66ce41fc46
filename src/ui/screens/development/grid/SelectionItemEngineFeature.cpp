/*
 * Gives an entry for an engine part a selection group of its own, shows it, and selects it through
 * a simulated click if its id is in uiSettings.selectedEngineParts. The group is set before that
 * click.
 */
#include "ui/screens/development/grid/SelectionItemEngineFeature.h"

#include "app/helpers/KVTExtensions.h"
#include "model/ResearchItem.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

void SelectionItemEngineFeature::OnSetContent(const std::shared_ptr<ResearchItem>& part, const std::any&) {
    multiSelectionGroup = part->id;  // parts don't exclude one another
    ShowContent();
    if (KVTExtensions::contains(gameManager_->uiSettings.selectedEngineParts, part->id)) OnItemClicked();
}

SelectionItemEngineFeature::Price SelectionItemEngineFeature::GetPrice() const {
    return {.cash = Content()->getEngineCost()};
}

}  // namespace Quorvane::KVT
