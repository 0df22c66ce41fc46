#include "ui/screens/development/offers/SelectionItemMarketing.h"

#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Label.h"
#include "model/games/BaseMission.h"
#include "ui/screens/development/grid/WidgetItemCost.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"

namespace Quorvane::KVT {

void SelectionItemMarketing::OnSetContent(const std::shared_ptr<MarketingMission>& mission, const std::any&) {
    tile->SetText(mission->NameLocalized());
    tile->SetIcon(gameConfig_->GetPanel(mission->id));
    Common::SetTranslatedText(*textDescription, KVTExtensions::localize(mission->description));
    widgetCost->UpdateCost(mission->cost, 0);
}

bool SelectionItemMarketing::IsSelectable() {
    return widgetCost->CheckCanAffordAndAnimate(Content()->cost, 0);
}

std::string SelectionItemMarketing::ToString() const {
    return "SelectionItemMarketing(name: " + Content()->name + ")";
}

}  // namespace Quorvane::KVT
