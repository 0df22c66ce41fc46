#include "ui/screens/development/offers/SelectionItemOffer.h"

#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Label.h"
#include "ui/screens/development/grid/WidgetItemCost.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"

namespace Quorvane::KVT {

void SelectionItemOffer::OnSetContent(const Offer& offer, const std::any&) {
    tile->SetText(offer.name);
    tile->SetIcon(offer.picture);
    Common::SetTranslatedText(*textDescription, offer.description);
    Common::SetTranslatedText(*textSize, offer.size);
    widgetCost->UpdateCost(offer.cost, 0);
}

bool SelectionItemOffer::IsSelectable() { return widgetCost->CheckCanAffordAndAnimate(Content().cost, 0); }

}  // namespace Quorvane::KVT
