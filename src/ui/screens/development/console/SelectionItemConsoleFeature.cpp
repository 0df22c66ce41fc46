#include "ui/screens/development/console/SelectionItemConsoleFeature.h"

#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "content/Research.h"
#include "engine/ui/Graphics.h"
#include "model/ResearchItem.h"
#include "simulation/GameManager.h"
#include "ui/screens/development/grid/WidgetItemCost.h"
#include "ui/toolkit/InfoTile.h"

namespace Quorvane::KVT {

static constexpr int priceFactor = 100;  // of a part in a console against the same in an engine

// The parameter tells whether a part for graphics is still missing.
void SelectionItemConsoleFeature::OnSetContent(const std::shared_ptr<ResearchItem>& part,
                                               const std::any& setContentParams) {
    toggleModeOverride =
        part->group == "graphic-type" ? ToggleModeOverride::OverrideToFalse : ToggleModeOverride::Disabled;
    multiSelectionGroup = part->group.empty() ? part->id : part->group;
    tile->SetText(KVTExtensions::localize(part->name));
    tile->SetIcon(gameConfig_->GetSVGForResearchCategory(research_->GetCategory(part.get())));
    widgetCost->UpdateCost(part->getEngineCost() * priceFactor, 0);
    SetIsSelected(false);
    const bool isRemembered =
        KVTExtensions::contains(gameManager_->uiSettings.selectedConsoleFeatures, part->id);
    const auto* lacksGraphics = std::any_cast<std::function<bool()>>(&setContentParams);
    if (isRemembered || (lacksGraphics && (*lacksGraphics)())) OnItemClicked();
}

void SelectionItemConsoleFeature::OnSetSelected(bool isSelected) {
    goItemSelected->object().setActive(isSelected);
}

bool SelectionItemConsoleFeature::IsSelectable() {
    return widgetCost->CheckCanAffordAndAnimate(Content()->getEngineCost() * priceFactor, 0);
}

}  // namespace Quorvane::KVT
