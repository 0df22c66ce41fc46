/*
 * Shows a research item's name, picture and price, and decides whether it may be selected.
 * ShowContent() and IsSelectable() both take the price from the virtual GetPrice(), so a subclass
 * that overrides it changes the displayed cost and the check together.
 */
#include "ui/screens/development/grid/AbstractSelectionItemResearch.h"

#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "content/research/Research.h"
#include "model/ResearchItem.h"

namespace Quorvane::KVT {

void AbstractSelectionItemResearch::SetText(std::string_view value) { Button()->SetText(value); }
void AbstractSelectionItemResearch::SetIcon(const engine::Picture* picture) { Button()->SetIcon(picture); }
std::string AbstractSelectionItemResearch::ToString() const { return Content()->name; }

void AbstractSelectionItemResearch::ShowContent() {
    SetText(KVTExtensions::localize(Content()->name));
    const engine::Picture* own = gameConfig->GetFeatureIcon(*Content());
    SetIcon(own ? own : GetCategoryIcon());
    const Price price = GetPrice();
    costWidget->UpdateCost(price.cash, price.researchPoints);
}

void AbstractSelectionItemResearch::OnSetSelected(bool value) {
    if (imageSelected) imageSelected->setActive(value);
}

// This is not a silent query: a refusal also plays the animation on the cost display.
bool AbstractSelectionItemResearch::IsSelectable() {
    const Price price = GetPrice();
    return costWidget->CheckCanAffordAndAnimate(price.cash, price.researchPoints);
}

AbstractSelectionItemResearch::Price AbstractSelectionItemResearch::GetPrice() const {
    return {Content()->getResearchCost(), double(Content()->getPointsCost())};
}

// The lookup takes a raw pointer, while Content() keeps owning the item.
const engine::Picture* AbstractSelectionItemResearch::GetCategoryIcon() const {
    return gameConfig->GetSVGForResearchCategory(research->GetCategory(Content().get()));
}

}  // namespace Quorvane::KVT
