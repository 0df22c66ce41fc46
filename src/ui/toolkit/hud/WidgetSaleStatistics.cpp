#include "ui/toolkit/hud/WidgetSaleStatistics.h"

#include <algorithm>
#include <cmath>

#include "app/GameConfig.h"
#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "common/extensions/RandomTools.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/core/Engine.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "model/games/PlatformType.h"
#include "model/staff/Character.h"
#include "office/VisualsManager.h"
#include "office/people/CharacterOverlay.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/hud/WidgetConsoleMaintenance.h"
#include "ui/toolkit/hud/WidgetGameSalesContainer.h"
#include "ui/toolkit/hud/WidgetSaleBars.h"

namespace Quorvane::KVT {
namespace {

using KVTExtensions::localize;

constexpr std::size_t maxCount = 30;  // weeks: a card with so many drops the oldest
constexpr double consolePrice = 50;
constexpr float buttonsHeight = 60;

float soft(float progress) { return progress * progress * (3 - 2 * progress); }

float towards(float value, bool isOn, float seconds) {
    const float step = engine::clock().deltaTime / seconds;
    return std::clamp(value + (isOn ? step : -step), 0.f, 1.f);
}

double largest(const std::vector<double>& log) { return log.empty() ? 0 : *std::ranges::max_element(log); }

float share(double value, double whole) { return whole > 0 ? float(value / whole) : 0; }

}  // namespace

std::shared_ptr<Game> WidgetSaleStatistics::SoldGame() const {
    return gameManager_->company->getGameById(id);
}
std::shared_ptr<PlatformType> WidgetSaleStatistics::SoldConsole() const {
    return KVTExtensions::findById(gameManager_->company->licencedPlatforms, id);
}
WidgetSaleStatistics::SaleType WidgetSaleStatistics::Type() const {
    const std::shared_ptr<Game> game = SoldGame();
    return !game ? SaleType::Platform : game->flags.mmo ? SaleType::MMO : SaleType::Game;
}

void WidgetSaleStatistics::awake() {
    buttonOpen->SetCallback([this] { ToggleOpen(); });
    buttonGenGameReport->SetCallback([this] { OnButtonGenerateGameReport(); });
    buttonTakeOffMarket->SetCallback([this] { OnButtonTakeOffMarket(); });
    Place();
}

// Sales
// --------------------------------------------------------------------------------------------------------

void WidgetSaleStatistics::ShowHistory(const SalesCard& sale) {
    id = sale.id;
    currentSalesRank_ = sale.currentSalesRank;
    const SaleType type = Type();
    buttonGenGameReport->SetIsEnabled(type != SaleType::Platform);
    buttonTakeOffMarket->SetIsEnabled(type != SaleType::Game);
    maintenance->SetIsEnabled(type == SaleType::Platform);
    saleBars->color = engine::Color::fromHex(sale.unitPrice == consolePrice ? 0x00BFFF : 0x56D856);
    const std::shared_ptr<Game> game = SoldGame();
    imageIcon->picture = game ? gameConfig_->GetTopicIconSprite(game->topic.get())
                              : gameConfig_->GetIconByName("icon_console");
    Common::SetTranslatedText(*textGameName, sale.title);
    unitsFrom_ = unitsTo_ = sale.unitsSold;

    std::vector<WidgetSaleBars::Week> weeks;
    const double most = largest(sale.salesCashLog);
    for (std::size_t i = 0; i < sale.salesCashLog.size(); ++i)
        weeks.push_back({share(sale.salesCashLog[i], most),
                         i < sale.maintenanceLog.size() ? share(sale.maintenanceLog[i], most) : 0});
    saleBars->Show(std::move(weeks));
}

void WidgetSaleStatistics::ShowFirstWeek(const SalesCard& sale) {
    ShowHistory(sale);
    std::vector<WidgetSaleBars::Week> weeks = saleBars->Weeks();
    saleBars->Show({});
    // A sale may begin in the middle of a week.
    const double week = gameManager_->company->currentWeek;
    saleBars->MoveTo(std::move(weeks), lerpSalesTime * (std::floor(week) - week + 1));
    unitsTo_ += sale.nextSalesCash.value_or(0) / sale.royaltyRate.value_or(1) / sale.unitPrice;
}

void WidgetSaleStatistics::AddWeek(const SalesCard& sale) {
    currentSalesRank_ = sale.currentSalesRank;
    unitsFrom_ = engine::lerp(unitsFrom_, unitsTo_, saleBars->Progress());
    unitsTo_ =
        sale.unitsSold + sale.nextSalesCash.value_or(0) / sale.royaltyRate.value_or(1) / sale.unitPrice;
    if (saleBars->Weeks().size() + 1 >= maxCount) saleBars->DropOldest();
    std::vector<WidgetSaleBars::Week> weeks = saleBars->Weeks();
    const double most = largest(sale.salesCashLog);
    const auto last = [&](const std::vector<double>& log) {
        return log.empty() ? 0 : share(log.back(), most);
    };
    weeks.push_back({last(sale.salesCashLog), last(sale.maintenanceLog)});
    saleBars->MoveTo(std::move(weeks), lerpSalesTime);
}

void WidgetSaleStatistics::ShowTexts() {
    const double units = std::lerp(unitsFrom_, unitsTo_, double(saleBars->Progress()));
    textUnits->text = localize("Units: ") + UI::getShortNumberString(std::floor(units));
    textRank->text = currentSalesRank_ > 0
                         ? localize("Rank: ") + std::to_string(KVTExtensions::RoundToInt(currentSalesRank_))
                         : "";
}

// Opening
// -------------------------------------------------------------------------------------------------------

void WidgetSaleStatistics::ToggleOpen() {
    if (isDragging_ || presence_ < 1) return;
    isOpen_ = !isOpen_;
    if (isOpen_) CloseOthers();
}
void WidgetSaleStatistics::CloseOthers() {
    object().findInParents<WidgetGameSalesContainer>()->CloseOtherCards(*this);
}

void WidgetSaleStatistics::dragBegins(const engine::Pointer&) {
    isDragging_ = true;
    opennessAtDrag_ = openness_;
    CloseOthers();
}
void WidgetSaleStatistics::drags(const engine::Pointer& pointer) {
    const float way = (pointer.pressedAt.x - pointer.position.x) / object().worldScale().x;
    openness_ = std::clamp(opennessAtDrag_ + way / (openWidth - closedWidth), 0.f, 1.f);
}
void WidgetSaleStatistics::dragEnds(const engine::Pointer&) {
    isDragging_ = false;
    isOpen_ = openness_ > 0.5f;
}

float WidgetSaleStatistics::OpenHeight() const {
    return openHeight + (maintenance->IsEnabled() ? maintenanceHeight : 0);
}

void WidgetSaleStatistics::Place() {
    const float open = soft(openness_), width = engine::lerp(closedWidth, openWidth, open);
    object().rect()->sizeDelta.y = engine::lerp(closedHeight_, OpenHeight(), open);
    panel->rect()->sizeDelta.x = width;
    panel->rect()->anchoredPosition.x = width * (1 - soft(presence_));
    containerButtons->object().setActive(open > 0);
    containerButtons->object().rect()->sizeDelta.y = buttonsHeight * open;
    containerButtons->object().get<engine::CanvasGroup>()->alpha = open;
    maintenance->object().rect()->sizeDelta.y = maintenanceHeight * open;
    textRank->color.a = open;
}

void WidgetSaleStatistics::update() {
    presence_ = towards(presence_, !isLeaving_, fadeInDuration);
    if (isLeaving_ && presence_ <= 0) return object().destroy();
    if (!isDragging_) openness_ = towards(openness_, isOpen_, openDuration);
    Place();
    ShowTexts();
    RefreshButtons();
    if (const auto console = SoldConsole(); console && openness_ > 0) maintenance->Show(*console);
}

// Buttons
// -------------------------------------------------------------------------------------------------------

void WidgetSaleStatistics::RefreshButtons() {
    const std::shared_ptr<Game> game = SoldGame();
    if (game) {
        buttonGenGameReport->SetIsEnabled(!game->flags.postMortemCompleted);
        buttonGenGameReport->SetIsInteractable(FindTargetCharForGameReport() != nullptr);
    }
    const std::shared_ptr<PlatformType> console = SoldConsole();
    buttonTakeOffMarket->SetIsInteractable(
        !(game ? game->flags.saleCancelled : console && console->saleCancelled));
}

std::shared_ptr<Character> WidgetSaleStatistics::FindTargetCharForGameReport() const {
    const std::shared_ptr<Game> game = SoldGame();
    if (!game || !game->canDoPostMortem()) return {};
    for (const auto& member : gameManager_->company->staff)
        if (GameManager::IsValidStaffForCharacterCommand(member.get())) return member;
    return {};
}

void WidgetSaleStatistics::OnButtonGenerateGameReport() {
    sound_->click();
    if (const auto member = FindTargetCharForGameReport()) return ui_->StartGameReport(id, member, false);
    buttonGenGameReport->Shake();
    if (const auto game = SoldGame(); game && game->canDoPostMortem()) AnswerBusy();
}

void WidgetSaleStatistics::AnswerBusy() {
    const auto& staff = gameManager_->company->staff;
    const auto present = KVTExtensions::filter(
        staff, [](const auto& member) { return member->state != CharacterState::Vacation; });
    if (present.empty()) return;
    const std::shared_ptr<Character> speaker = Common::RandomTools::GetRandomElement(present);
    if (CharacterOverlay* overlay = visualsManager_->getCharacterOverlay(*speaker, false))
        overlay->saySomething(localize(staff.size() == 1 ? "Sorry, I'm busy" : "Sorry, we are all busy"),
                              gameConfig_->GetSpeechBubbleDurationMiliSeconds());
}

void WidgetSaleStatistics::OnButtonTakeOffMarket() {
    if (!buttonTakeOffMarket->IsInteractable()) return buttonTakeOffMarket->Shake();
    ui_->salesContainerClick(id);
}

}  // namespace Quorvane::KVT
