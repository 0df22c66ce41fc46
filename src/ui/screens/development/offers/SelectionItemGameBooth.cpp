#include "ui/screens/development/offers/SelectionItemGameBooth.h"

#include "app/GameConfig.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Label.h"
#include "ui/screens/development/grid/WidgetItemCost.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"

namespace Quorvane::KVT {

void SelectionItemGameBooth::OnSetContent(const Booth& booth, const std::any&) {
    tile->SetText(booth.name);
    tile->SetIcon(gameConfig_->GetPanel("booth" + std::to_string(booth.id)));
    Common::SetTranslatedText(*textDescription, booth.description);
    widgetCost->UpdateCost(double(booth.cost), 0);
}

bool SelectionItemGameBooth::IsSelectable() {
    return widgetCost->CheckCanAffordAndAnimate(double(Content().cost), 0);
}

std::string SelectionItemGameBooth::ToString() const {
    return "SelectionItemGameBooth(name: " + Content().name + ")";
}

}  // namespace Quorvane::KVT
