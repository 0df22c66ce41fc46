#include "ui/screens/development/concept/SelectionItemGraphicStyle.h"

#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "simulation/development/GameConcept.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"

namespace Quorvane::KVT {

void SelectionItemGraphicStyle::OnSetContent(const Style& style, const std::any& setContentParams) {
    multiSelectionGroup = style->category;
    toggleModeOverride = style->category == "Special Items" ? ToggleModeOverride::OverrideToTrue
                                                            : ToggleModeOverride::Disabled;
    tile->SetText(style->NameLocalized());
    tile->SetIcon(gameConfig_->GetGraphicStyleIcon(style->id));
    const double cost = GameConcept::getShare(*gameManager_->company->currentGame, *style);
    textCost->SetText(NumberTexts::getShortNumberString(cost));
    const auto& first = std::any_cast<const Style&>(setContentParams);
    if (first && first->id == style->id) OnItemClicked();
}

std::string SelectionItemGraphicStyle::ToString() const {
    return "SelectionItemGraphicStyle(name: " + Content()->name + ")";
}

}  // namespace Quorvane::KVT
