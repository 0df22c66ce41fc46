#include "ui/toolkit/hud/WidgetSaleStatistics.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "app/GameConfig.h"
#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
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
#include "ui/toolkit/controls/WidgetDragButton.h"
#include "ui/toolkit/hud/WidgetConsoleMaintenance.h"
#include "ui/toolkit/hud/WidgetGameSalesContainer.h"
#include "ui/toolkit/hud/WidgetSaleBars.h"

namespace Quorvane::KVT {
namespace {

using KVTExtensions::localize;

constexpr float buttonsHeight = 60, coveredHeightWithUnits = 42;
constexpr float heightChangeDuration = 0.5f;  // seconds

float towards(float value, bool isOn, float seconds) {
    const float step = engine::clock().deltaTime / seconds;
    return std::clamp(value + (isOn ? step : -step), 0.f, 1.f);
}

float share(double value, double whole) { return whole > 0 ? float(value / whole) : 0; }

// All weeks are measured against the best one of them. An online game's log of upkeep may be longer than that
// of its sales: both end with the same week.
std::vector<WidgetSaleBars::Week> weeksOf(const SalesCard& sale) {
    const std::vector<double>&sales = sale.salesCashLog, &upkeep = sale.maintenanceLog;
    const std::size_t older = upkeep.size() - std::min(upkeep.size(), sales.size());
    const double most = sales.empty() ? 0 : std::ranges::max(sales);
    std::vector<WidgetSaleBars::Week> weeks;
    for (std::size_t i = 0; i < sales.size(); ++i)
        weeks.push_back(
            {share(sales[i], most), i + older < upkeep.size() ? share(upkeep[i + older], most) : 0});
    return weeks;
}

}  // namespace

void WidgetSaleStatistics::awake() {
    buttonOpen->SetCallback([this] { ToggleOpen(); });
    buttonOpen->onDrag.add<&WidgetSaleStatistics::OnDrag>(this);
    buttonOpen->onFinish.add<&WidgetSaleStatistics::OnDragFinish>(this);
    buttonGenGameReport->SetCallback([this] { OnButtonGenerateGameReport(); });
    buttonTakeOffMarket->SetCallback([this] { OnButtonTakeOffMarket(); });
}

void WidgetSaleStatistics::update() {
    presence_ = towards(presence_, !isLeaving_, fadeInDuration);
    heightChange_ = towards(heightChange_, true, heightChangeDuration);
    if (!isDragging_) openness_ = towards(openness_, isOpen_, openDuration);
    if (openness_ > 0) RefreshButtons();
    UpdateOpenPanel();
}

// --- sales

void WidgetSaleStatistics::ResetWidget(float closedHeight) {
    SetSale({}, nullptr, nullptr);
    saleBars->Show({});
    maintenance->Clear();
    isOpen_ = isLeaving_ = isDragging_ = false;
    openness_ = presence_ = 0;
    heightFrom_ = heightTo_ = closedHeight;
    UpdateOpenPanel();
}

void WidgetSaleStatistics::SetSale(const SalesCard& sale, std::shared_ptr<const Game> game,
                                   std::shared_ptr<const PlatformType> console) {
    id = sale.id;
    game_ = std::move(game);
    console_ = std::move(console);
    saleType = console_           ? SaleType::Platform
               : !game_           ? SaleType::Undefined
               : game_->flags.mmo ? SaleType::MMO
                                  : SaleType::Game;
    maintenance->SetIsEnabled(saleType == SaleType::Platform);
    saleBars->color = engine::Color::fromHex(sale.unitPrice == SalesCard::consolePrice ? 0x00BFFF : 0x56D856);
    imageIcon->picture = game_ ? gameConfig_->GetTopicIconSprite(game_->topic.get())
                               : gameConfig_->GetIconByName("icon_console");
    Common::SetTranslatedText(*textGameName, sale.title);
    currentSalesRank_ = sale.currentSalesRank;
    unitsFrom_ = unitsTo_ = sale.unitsSold;
    RefreshButtons();
    OnInitializeLoca();
}

void WidgetSaleStatistics::ShowHistory(const SalesCard& sale) {
    saleBars->Show(weeksOf(sale));
    unitsTo_ = sale.unitsAfterThisWeek();
    updateData();
}

void WidgetSaleStatistics::ShowFirstWeek(const SalesCard& sale) {
    unitsTo_ = sale.unitsAfterThisWeek();
    const float upkeep = share(sale.nextMaintenance.value_or(0) / sale.unitPrice, unitsTo_);
    // A sale may begin in the middle of a week.
    const double week = gameManager_->company->currentWeek, rest = std::floor(week) - week + 1;
    saleBars->MoveTo({{1, upkeep}}, lerpSalesTime * rest, lerpSalesTime);
}

void WidgetSaleStatistics::AddWeek(const SalesCard& sale) {
    currentSalesRank_ = sale.currentSalesRank;
    unitsFrom_ = UnitsSold();
    unitsTo_ = sale.unitsAfterThisWeek();
    if (saleBars->Weeks().size() >= SalesCard::maxWeeks) saleBars->DropOldest();
    saleBars->MoveTo(weeksOf(sale), lerpSalesTime, lerpSalesTime);
}

double WidgetSaleStatistics::UnitsSold() const {
    return std::lerp(unitsFrom_, unitsTo_, double(saleBars->Progress(lerpSalesTime)));
}

void WidgetSaleStatistics::updateData() {
    const double units = std::floor(UnitsSold());
    if (std::exchange(stage_.units, units) != units)
        textUnits->text = localize("Units: ") + NumberTexts::getShortNumberString(units);
    if (std::exchange(stage_.rank, currentSalesRank_) == currentSalesRank_) return;
    textRank->text = currentSalesRank_ > 0
                         ? localize("Rank: ") + std::to_string(KVTExtensions::RoundToInt(currentSalesRank_))
                         : "";
}

void WidgetSaleStatistics::OnInitializeLoca() {
    stage_ = {};
    textRank->text.clear();
    updateData();
    if (maintenance->console) maintenance->SetPointsText();
}

// --- opening

void WidgetSaleStatistics::ToggleOpen() {
    if (isDragging_ || presence_ < 1) return;
    isOpen_ = !isOpen_;
    if (isOpen_) CloseOthers();
}

void WidgetSaleStatistics::CloseOthers() {
    object().findInParents<WidgetGameSalesContainer>()->CloseOtherCards(*this);
}

void WidgetSaleStatistics::OnDrag(engine::Vec2 offset) {
    if (!std::exchange(isDragging_, true)) {
        opennessAtDrag_ = openness_;
        CloseOthers();
    }
    openness_ = std::clamp(opennessAtDrag_ - offset.x / (openWidth - closedWidth), 0.f, 1.f);
}

void WidgetSaleStatistics::OnDragFinish(engine::Vec2) {
    isDragging_ = false;
    isOpen_ = openness_ > 0.5f;
}

float WidgetSaleStatistics::OpenHeight() const {
    return openHeight - (HasButtons() ? 0 : buttonsHeight) +
           (saleType == SaleType::Platform ? maintenanceHeight : 0);
}

float WidgetSaleStatistics::ClosedHeight() const {
    return engine::lerp(heightFrom_, heightTo_, curveFadeOverlap(heightChange_));
}

void WidgetSaleStatistics::RefreshOpenPanel(float closedHeight, bool isWhole, float lowestHeight) {
    isWhole_ = isWhole;
    lowestHeight_ = lowestHeight;
    if (closedHeight == heightTo_) return;
    heightFrom_ = ClosedHeight();
    heightTo_ = closedHeight;
    heightChange_ = 0;
}

void WidgetSaleStatistics::UpdateOpenPanel() {
    const float open = openCurve(openness_), width = engine::lerp(closedWidth, openWidth, open);
    const float height = engine::lerp(ClosedHeight(), OpenHeight(), open);
    object().rect()->sizeDelta.y = height;
    panel->rect()->sizeDelta = {width, std::max(height, lowestHeight_)};
    panel->rect()->anchoredPosition.x = width * (1 - fadeInCurve(presence_));
    containerButtons->object().setActive(open > 0 && HasButtons());
    containerButtons->object().rect()->sizeDelta.y = buttonsHeight * open;
    containerButtons->object().get<engine::CanvasGroup>()->alpha = open;
    maintenance->object().rect()->sizeDelta.y = maintenanceHeight * open;
    textRank->color.a = open;
    // The next card in the stack may leave room for the name only, which is then centred in that room.
    const float covered = isWhole_ ? 0 : 1 - open;
    const float room = ClosedHeight();
    const bool fitsUnits = room >= coveredHeightWithUnits;
    textUnits->color.a = fitsUnits ? 1 : 1 - covered;
    const float coveredTop = fitsUnits ? std::max(room - 33, 10.f) : std::max(room / 2 - 2.5f, 6.f);
    lines->padding.top = engine::lerp(17.f, std::min(coveredTop, 17.f), covered);
    FitName(1 - open);
    edge->object().setActive(heightTo_ < flatHeight);
    grip->setActive(height > flatHeight);
}

// A long name takes a second line where no other card covers it.
void WidgetSaleStatistics::FitName(float closed) {
    constexpr float oneLine = 22, unitsToo = 46, secondLine = 16, besideName = 67;
    const float smallest =
        textGameName->naturalWidth() * engine::Label::smallestReadable / textGameName->fontSize;
    const float more = isWhole_ && smallest > closedWidth - besideName ? secondLine * closed : 0;
    textGameName->object().rect()->sizeDelta.y = oneLine + more;
    header->rect()->sizeDelta.y = unitsToo + more;
}

// --- buttons

bool WidgetSaleStatistics::HasButtons() const {
    return saleType != SaleType::Game || !game_->flags.postMortemCompleted;
}

void WidgetSaleStatistics::RefreshButtons() {
    buttonGenGameReport->SetIsEnabled(game_ && !game_->flags.postMortemCompleted);
    buttonGenGameReport->SetIsInteractable(FindTargetCharForGameReport() != nullptr);
    buttonTakeOffMarket->SetIsEnabled(saleType == SaleType::MMO || saleType == SaleType::Platform);
    // An online game stays on sale while a pack for it is made.
    const Company& company = *gameManager_->company;
    buttonTakeOffMarket->SetIsInteractable(
        game_ ? KVTExtensions::contains(company.getPossibleGamesForPack(), company.getGameById(id))
              : !(console_ && console_->saleCancelled));
}

bool WidgetSaleStatistics::GetIsValidGameForPostMortem() const { return game_ && game_->canDoPostMortem(); }

std::shared_ptr<Character> WidgetSaleStatistics::FindTargetCharForGameReport() const {
    if (!GetIsValidGameForPostMortem()) return {};
    for (const auto& member : gameManager_->company->staff)
        if (GameManager::IsValidStaffForCharacterCommand(member.get())) return member;
    return {};
}

void WidgetSaleStatistics::OnButtonGenerateGameReport() {
    sound_->click();
    if (const auto member = FindTargetCharForGameReport()) return ui_->StartGameReport(id, member);
    buttonGenGameReport->Shake();
    if (GetIsValidGameForPostMortem()) AnswerBusy();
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
