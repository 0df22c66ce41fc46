#include "ui/screens/development/console/SelectionItemConsoleFeature.h"

#include "app/helpers/KVTExtensions.h"
#include "model/ResearchItem.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

static constexpr int priceFactor = 100;  // of a part in a console against the same in an engine

// The parameter tells whether a part for graphics is still missing.
void SelectionItemConsoleFeature::OnSetContent(const std::shared_ptr<ResearchItem>& part,
                                               const std::any& setContentParams) {
    toggleModeOverride =
        part->group == "graphic-type" ? ToggleModeOverride::OverrideToFalse : ToggleModeOverride::Disabled;
    multiSelectionGroup = part->group.empty() ? part->id : part->group;
    ShowPart(*part);
    const bool isRemembered =
        KVTExtensions::contains(gameManager_->uiSettings.selectedConsoleFeatures, part->id);
    const auto* lacksGraphics = std::any_cast<std::function<bool()>>(&setContentParams);
    if (isRemembered || (lacksGraphics && (*lacksGraphics)())) OnItemClicked();
}

double SelectionItemConsoleFeature::GetPrice(const ResearchItem& part) const {
    return part.getEngineCost() * priceFactor;
}

}  // namespace Quorvane::KVT
