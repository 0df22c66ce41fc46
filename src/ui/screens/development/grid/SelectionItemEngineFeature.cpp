#include "ui/screens/development/grid/SelectionItemEngineFeature.h"

#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "content/Research.h"
#include "engine/ui/Graphics.h"
#include "model/ResearchItem.h"
#include "simulation/GameManager.h"
#include "ui/screens/development/grid/WidgetItemCost.h"
#include "ui/toolkit/InfoTile.h"

namespace Quorvane::KVT {

void SelectionItemEngineFeature::OnSetContent(const std::shared_ptr<ResearchItem>& part, const std::any&) {
    multiSelectionGroup = part->id;  // parts don't exclude one another
    tile->SetText(KVTExtensions::localize(part->name));
    tile->SetIcon(gameConfig_->GetSVGForResearchCategory(research_->GetCategory(part.get())));
    widgetCost->UpdateCost(part->getEngineCost(), 0);
    SetIsSelected(false);
    if (KVTExtensions::contains(gameManager_->uiSettings.selectedEngineParts, part->id)) OnItemClicked();
}

void SelectionItemEngineFeature::OnSetSelected(bool isSelected) {
    goItemSelected->object().setActive(isSelected);
}

bool SelectionItemEngineFeature::IsSelectable() {
    return widgetCost->CheckCanAffordAndAnimate(Content()->getEngineCost(), 0);
}

}  // namespace Quorvane::KVT
