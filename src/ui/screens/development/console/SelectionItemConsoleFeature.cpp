#include "ui/screens/development/console/SelectionItemConsoleFeature.h"

#include <algorithm>

#include "app/GameController.h"
#include "app/helpers/KVTExtensions.h"
#include "model/ResearchItem.h"
#include "simulation/development/ConsoleMaker.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

void SelectionItemConsoleFeature::OnSetContent(const std::shared_ptr<ResearchItem>& part, const std::any&) {
    if (part->isGraphicStyle()) toggleModeOverride = ToggleModeOverride::OverrideToFalse;
    multiSelectionGroup = part->group.empty() ? part->id : part->group;
    ShowContent();
    const bool isRemembered =
        KVTExtensions::contains(gameManager_->uiSettings.selectedConsoleFeatures, part->id);
    const bool lacksGraphics =
        std::ranges::none_of(gameController_->selectedConsoleFeatures,
                             [](const auto& other) { return other->category == "Graphic"; });
    if (isRemembered || lacksGraphics) OnItemClicked();
}

SelectionItemConsoleFeature::Price SelectionItemConsoleFeature::GetPrice() const {
    return {.cash = getConsolePartCost(*Content())};
}

}  // namespace Quorvane::KVT
