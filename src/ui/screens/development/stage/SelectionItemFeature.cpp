#include "ui/screens/development/stage/SelectionItemFeature.h"

#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "engine/ui/Graphics.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "model/games/Game.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"

namespace Quorvane::KVT {

bool SelectionItemFeature::IsGraphicsStyle() const { return Content()->isGraphicStyle(); }

void SelectionItemFeature::OnSetContent(const std::shared_ptr<ResearchItem>& feature, const std::any&) {
    const Game& game = *gameManager_->company->currentGame;
    multiSelectionGroup = feature->group.empty() ? feature->id : feature->group;
    const bool isBuilt = KVTExtensions::findById(game.features, feature->id) != nullptr;
    const double cost = isBuilt ? 0 : feature->getDevCost(game);
    tile->SetText(feature->NameLocalized());
    tile->SetIcon(gameConfig_->GetFeatureIcon(*feature));
    containerCosts->SetIsEnabled(cost != 0);
    containerCosts->SetText(NumberTexts::getShortNumberString(cost));
    SetIsSelected(false);
    const auto& remembered = gameManager_->uiSettings.selectedGameFeatures;
    SetIsInteractable(!IsGraphicsStyle());  // the concept has decided it
    if (KVTExtensions::contains(remembered, feature->id) || IsGraphicsStyle()) OnItemClicked();
}

void SelectionItemFeature::OnSetSelected(bool isSelected) { goItemSelected->object().setActive(isSelected); }

bool SelectionItemFeature::IsSelectable() {
    const bool isKept = IsSelected() && IsGraphicsStyle();
    if (isKept) Button()->Shake();
    return !isKept;
}

}  // namespace Quorvane::KVT
