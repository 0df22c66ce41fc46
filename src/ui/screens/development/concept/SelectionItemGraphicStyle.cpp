#include "ui/screens/development/concept/SelectionItemGraphicStyle.h"

#include <boost/algorithm/string/predicate.hpp>

#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "engine/ui/Label.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"

namespace Quorvane::KVT {
namespace {

std::string_view iconFor(std::string_view styleId) {
    if (boost::icontains(styleId, "2d")) return "icon_graphic2d";
    return boost::icontains(styleId, "3d") ? "icon_graphic3d" : "icon_graphic1d";
}

}  // namespace

void SelectionItemGraphicStyle::OnSetContent(const Style& style, const std::any& setContentParams) {
    multiSelectionGroup = style->category;
    toggleModeOverride = style->category == "Special Items" ? ToggleModeOverride::OverrideToTrue
                                                            : ToggleModeOverride::Disabled;
    tile->SetText(KVTExtensions::localize(style->name));
    tile->SetIcon(gameConfig_->GetIconByName(iconFor(style->id)));
    const double cost = general_->getDevCost(*style, *gameManager_->company->currentGame);
    textCost->text = UI::getShortNumberString(cost);
    const auto& first = std::any_cast<const Style&>(setContentParams);
    if (first && first->id == style->id) OnItemClicked();
}

}  // namespace Quorvane::KVT
