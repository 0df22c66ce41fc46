#include "ui/toolkit/hud/WidgetGameSalesContainer.h"

#include <algorithm>

#include "app/GameController.h"
#include "app/helpers/KVTExtensions.h"
#include "engine/core/RectTransform.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Layout.h"
#include "model/Company.h"
#include "model/games/PlatformType.h"
#include "model/ports/SalesCard.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/hud/WidgetSaleStatistics.h"

namespace Quorvane::KVT {

void WidgetGameSalesContainer::start() {
    gameManager_->AddTickListener(*this);
    GameController::Instance()
        ->OnInitializeLoca.add<&WidgetGameSalesContainer::GameControllerOnInitializeLoca>(this);
}

void WidgetGameSalesContainer::GameControllerOnInitializeLoca() {
    for (const auto& card : stages_) card->OnInitializeLoca();
}

void WidgetGameSalesContainer::tick(double) {
    for (const auto& card : stages_) card->updateData();
}

// --- cards come and go

WidgetSaleStatistics* WidgetGameSalesContainer::GetWidget(std::string_view id) const {
    const auto found = std::ranges::find_if(stages_, [id](const auto& card) { return card->id == id; });
    return found == stages_.end() ? nullptr : found->get();
}

WidgetSaleStatistics* WidgetGameSalesContainer::createCard(const SalesCard& sale) {
    const Company& company = *gameManager_->company;
    const std::shared_ptr<Game> game = company.getGameById(sale.id);
    const std::shared_ptr<PlatformType> console =
        game ? nullptr : KVTExtensions::findById(company.licencedPlatforms, sale.id);
    if (!game && !console) {
        log_.Error(Common::Logger::Channel13, "Sale ID not recognised!");
        return nullptr;
    }
    WidgetSaleStatistics& card = GetUnusedSalesCard();
    card.SetSale(sale, game, console);
    return &card;
}

WidgetSaleStatistics& WidgetGameSalesContainer::GetUnusedSalesCard() {
    if (unusedWidgets_.empty())
        unusedWidgets_.push_back(
            engine::scenes().make<WidgetSaleStatistics>("WidgetSaleStatistics", object()));
    WidgetSaleStatistics& card = *unusedWidgets_.back();
    unusedWidgets_.pop_back();
    stages_.push_back(card);
    card.object().setSiblingIndex(int(object().children().size()));
    card.ResetWidget(ShareHeight().closed);
    card.SetIsEnabled(true);
    return card;
}

void WidgetGameSalesContainer::Pool(WidgetSaleStatistics& card) {
    card.SetIsEnabled(false);
    std::erase_if(stages_, [&](const auto& shown) { return shown.get() == &card; });
    unusedWidgets_.push_back(card);
}

void WidgetGameSalesContainer::addInitialSalesCard(const SalesCard& sale) {
    if (WidgetSaleStatistics* card = createCard(sale)) card->ShowFirstWeek(sale);
}

void WidgetGameSalesContainer::addLoadedSalesCard(const SalesCard& sale) {
    if (WidgetSaleStatistics* card = createCard(sale)) card->ShowHistory(sale);
}

void WidgetGameSalesContainer::updateSalesCard(const SalesCard& sale) {
    if (WidgetSaleStatistics* card = GetWidget(sale.id)) card->AddWeek(sale);
}

void WidgetGameSalesContainer::removeSalesCard(std::string_view id, bool animate) {
    if (WidgetSaleStatistics* card = GetWidget(id)) animate ? card->SlideOut() : Pool(*card);
}

void WidgetGameSalesContainer::clearSalesCards() {
    while (!stages_.empty()) Pool(*stages_.back());
}

void WidgetGameSalesContainer::CreateDebugWidget() { GetUnusedSalesCard(); }

// --- sharing the height

void WidgetGameSalesContainer::CloseOtherCards(const WidgetSaleStatistics& card) {
    for (const auto& other : stages_)
        if (other.get() != &card) other->SetOpen(false);
}

void WidgetGameSalesContainer::update() {
    const auto gone = std::ranges::find_if(stages_, [](const auto& card) { return card->HasLeft(); });
    if (gone != stages_.end()) Pool(**gone);
    RefreshSalesWidgetOverlap();
}

void WidgetGameSalesContainer::RefreshSalesWidgetOverlap() {
    constexpr float flatHeight = WidgetSaleStatistics::flatHeight;
    constexpr float corner = 16;  // covered cards go on behind the round corners of the next one
    const Heights heights = ShareHeight();
    for (const auto& card : stages_) {
        const bool isLast = card == stages_.back();
        const bool isWhole = (isLast ? heights.last : heights.closed) >= flatHeight;
        const float lowest = isLast ? heights.last : std::min(heights.last + corner, flatHeight);
        card->RefreshOpenPanel(heights.closed, isWhole, lowest);
    }
}

WidgetGameSalesContainer::Heights WidgetGameSalesContainer::ShareHeight() const {
    const float gap = object().get<engine::Column>()->spacing;
    float room = object().rect()->size.y - gap * float(SalesWidgetsCount() - 1);
    int closed = 0;
    for (const auto& card : stages_) {
        if (card->IsOpen())
            room -= card->OpenHeight();
        else
            ++closed;
    }
    const bool isCrowded = SalesWidgetsCount() >= 3 && !GameController::GetIsTablet();
    const float share =
        std::min(room / float(std::max(closed, 1)), isCrowded ? smallScreenDefaultHeight : closedHeight);
    constexpr float flatHeight = WidgetSaleStatistics::flatHeight;
    constexpr float lowestGraph = 26;  // less would be a sliver
    if (share >= flatHeight + lowestGraph) return {share, flatHeight};
    const bool isLaidOut = object().rect()->size.y > 0;
    if (share >= flatHeight || closed < 2 || !isLaidOut) return {flatHeight, flatHeight};
    // Even flat cards don't fit: they overlap, so that only the last one is completely visible.
    constexpr float lowestName = 18;
    const float strip = (room - flatHeight) / float(closed - 1);
    if (strip >= lowestName) return {strip, flatHeight};
    // There is not even room for that, so the last one becomes as low as the visible part of the others.
    const float lowest = std::max(0.f, (room - gap) / float(closed));
    return {lowest, lowest + gap};
}

}  // namespace Quorvane::KVT
