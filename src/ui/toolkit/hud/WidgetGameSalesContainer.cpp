#include "ui/toolkit/hud/WidgetGameSalesContainer.h"

#include <algorithm>

#include "app/GameController.h"
#include "engine/core/Engine.h"
#include "engine/core/RectTransform.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Layout.h"
#include "ui/dialogs/UI.h"
#include "ui/toolkit/hud/WidgetSaleStatistics.h"

namespace Quorvane::KVT {

// Heights of a closed card: without bars, as one of many on a phone, and otherwise.
constexpr float flattest = 66, smallScreenDefaultHeight = 112, highest = 138;

std::vector<WidgetSaleStatistics*> WidgetGameSalesContainer::Cards() const {
    std::vector<WidgetSaleStatistics*> cards;
    for (const auto& child : object().children())
        if (auto* card = child->get<WidgetSaleStatistics>(); card && !card->IsLeaving())
            cards.push_back(card);
    return cards;
}
WidgetSaleStatistics* WidgetGameSalesContainer::GetWidget(std::string_view id) const {
    const auto cards = Cards();
    const auto found = std::ranges::find(cards, id, &WidgetSaleStatistics::id);
    return found == cards.end() ? nullptr : *found;
}

void WidgetGameSalesContainer::addInitialSalesCard(const SalesCard& sale) {
    engine::scenes().make<WidgetSaleStatistics>("WidgetSaleStatistics", object()).ShowFirstWeek(sale);
}
void WidgetGameSalesContainer::addLoadedSalesCard(const SalesCard& sale) {
    engine::scenes().make<WidgetSaleStatistics>("WidgetSaleStatistics", object()).ShowHistory(sale);
}
void WidgetGameSalesContainer::updateSalesCard(const SalesCard& sale) {
    if (WidgetSaleStatistics* card = GetWidget(sale.id)) card->AddWeek(sale);
}
void WidgetGameSalesContainer::removeSalesCard(std::string_view id, bool animate) {
    WidgetSaleStatistics* card = GetWidget(id);
    if (!card) return;
    card->SlideOut();
    if (!animate) card->object().destroy();
}
void WidgetGameSalesContainer::clearSalesCards() {
    for (WidgetSaleStatistics* card : object().all<WidgetSaleStatistics>()) card->object().destroy();
}

void WidgetGameSalesContainer::CloseOtherCards(const WidgetSaleStatistics& card) {
    for (WidgetSaleStatistics* other : Cards())
        if (other != &card) other->SetOpen(false);
}

void WidgetGameSalesContainer::update() {
    const std::vector<WidgetSaleStatistics*> cards = Cards();
    float room = object().rect()->size.y + object().get<engine::Column>()->spacing;
    int closed = 0;
    for (const WidgetSaleStatistics* card : cards) {
        room -= object().get<engine::Column>()->spacing;
        card->IsOpen() ? room -= card->OpenHeight() : ++closed;
    }
    const float usual =
        cards.size() < 3 || GameController::GetIsTablet() ? highest : smallScreenDefaultHeight;
    const float target = std::clamp(room / float(std::max(closed, 1)), flattest, usual);
    closedHeight_ += (target - closedHeight_) * std::min(engine::clock().deltaTime * 8, 1.f);
    for (WidgetSaleStatistics* card : cards) card->SetClosedHeight(closedHeight_);
}

void WidgetGameSalesContainer::CreateDebugWidget() {
    SalesCard sale;
    sale.id = "debug" + std::to_string(Cards().size());
    sale.title = sale.id;
    addInitialSalesCard(sale);
}

}  // namespace Quorvane::KVT
