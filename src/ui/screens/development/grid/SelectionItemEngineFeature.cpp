#include "ui/screens/development/grid/SelectionItemEngineFeature.h"

#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "content/research/Research.h"
#include "engine/ui/Graphics.h"
#include "model/ResearchItem.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/development/grid/WidgetItemCost.h"
#include "ui/toolkit/widgets/InfoTile.h"

namespace Quorvane::KVT {

void SelectionItemEngineFeature::OnSetContent(const std::shared_ptr<ResearchItem>& part, const std::any&) {
    multiSelectionGroup = part->id;  // parts don't exclude one another
    ShowPart(*part);
    if (KVTExtensions::contains(gameManager_->uiSettings.selectedEngineParts, part->id)) OnItemClicked();
}

void SelectionItemEngineFeature::ShowPart(const ResearchItem& part) {
    tile->SetText(KVTExtensions::localize(part.name));
    tile->SetIcon(gameConfig_->GetSVGForResearchCategory(research_->GetCategory(&part)));
    widgetCost->UpdateCost(GetPrice(part), 0);
    SetIsSelected(false);
}

double SelectionItemEngineFeature::GetPrice(const ResearchItem& part) const { return part.getEngineCost(); }

void SelectionItemEngineFeature::OnSetSelected(bool isSelected) {
    goItemSelected->object().setActive(isSelected);
}

bool SelectionItemEngineFeature::IsSelectable() {
    return widgetCost->CheckCanAffordAndAnimate(GetPrice(*Content()), 0);
}

}  // namespace Quorvane::KVT
