#include "ui/screens/main/office/PanelGameEvents.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "app/GameConfig.h"
#include "app/GameStates.h"
#include "app/Sound.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "common/extensions/EngineExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "common/panels/DeveloperGui.h"
#include "engine/core/Engine.h"
#include "engine/core/RectTransform.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "events/Tutorial.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "model/Notification.h"
#include "model/ports/IPanels.h"
#include "office/people/SpawnedPointGraphics.h"
#include "office/stage/GameCamera.h"
#include "office/stage/Stage.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/main/messages/PanelTutorial.h"
#include "ui/screens/main/office/PanelGameStats.h"
#include "ui/screens/main/office/PanelMain.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/controls/KVTFilledImage.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/hud/WidgetCashLog.h"
#include "ui/toolkit/hud/WidgetCharacterOverlay.h"
#include "ui/toolkit/hud/WidgetGameSalesContainer.h"
#include "ui/toolkit/hud/WidgetLabs.h"
#include "ui/toolkit/hud/WidgetLabsButton.h"
#include "ui/toolkit/hud/WidgetSaleStatistics.h"
#include "ui/toolkit/layout/ScreenFrame.h"
#include "ui/toolkit/widgets/WidgetButtonPopularTrend.h"

namespace Quorvane::KVT {

using Common::EngineExtensions::GetBoxIn;
using KVTExtensions::format;
using KVTExtensions::localize;

void PanelGameEvents::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    using Hidden = std::initializer_list<Common::CachedComponentsBehaviour*>;
    for (auto* hidden :
         Hidden{widgetTrendTopic.get(), buttonFillPosition.get(), animationFindStaff.get(), hypePoints.get()})
        hidden->SetIsEnabled(false);
    textDebugConsole->object().setActive(false);
    DebugUpdateCashLogType();
}

void PanelGameEvents::OnInitializeLoca() {
    animationFindStaff->SetText(localize("Searching...", "button"));
    WriteHype();
    if (widgetTrendTopic->trend()) widgetTrendTopic->SetTrend(widgetTrendTopic->trend());
}

// Notes of money from the office would lie over the new screen.
void PanelGameEvents::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    if (CoverOf(State()) != Cover::None) HideLines();
}

void PanelGameEvents::OnUpdate() {
    AbstractKVTPanel::OnUpdate();
    const float covered = panelTutorial_->CoveredHeight(object());
    constexpr float roomForRing = 6;  // that the tutorial puts around a card
    cards->padding.bottom = covered > 0 ? covered + roomForRing : 0;
    const CardBoxes boxes = BoxesOfCards();
    KeepSignsOff(boxes);
    PlaceCashLog(boxes);
    const std::optional<float> progress = StaffSearchProgress();
    const bool isSearching = progress && *progress > 0 && *progress < 1;
    animationFindStaff->SetIsEnabled(isSearching && !IsUnderCard(animationFindStaff->object()));
    if (!isSearching) return;
    animationFindStaff->SetFill(*progress);
    RemoveHireButton();
}

std::vector<const engine::Object*> PanelGameEvents::Cards() const {
    std::vector<const engine::Object*> cards;
    for (const auto& card : sales_->Cards()) cards.push_back(card->panel.get());
    for (const auto& card : {labs_->hwStatusCard, labs_->rndStatusCard})
        if (card->object().isActive()) cards.push_back(&card->object());
    return cards;
}

PanelGameEvents::CardBoxes PanelGameEvents::BoxesOfCards() const {
    CardBoxes boxes{GetBoxIn(object(), *panelGameStats_->projectBar)};
    for (const engine::Object* card : Cards()) boxes.push_back(GetBoxIn(object(), *card));
    return boxes;
}

void PanelGameEvents::KeepSignsOff(const CardBoxes& cards) {
    for (const auto& person : characterOverlayRoot->children())
        person->get<WidgetCharacterOverlay>()->MakeWayFor(cards, object().rect()->box().center().x);
}

bool PanelGameEvents::IsUnderCard(const engine::Object& sign) const {
    return std::ranges::any_of(Cards(), [&](const engine::Object* card) {
        const engine::Vec2 covered = GetBoxIn(sign, *card).intersect(sign.rect()->box()).size();
        return covered.x > 0 && covered.y > 0;
    });
}

std::optional<float> PanelGameEvents::StaffSearchProgress() const {
    const auto& search = gameManager_->uiSettings.findStaffData;
    if (!search || !gameManager_->company) return {};
    const double passed = gameManager_->company->currentWeek - search->startWeek;
    return float(std::clamp(passed / (search->targetWeek - search->startWeek), 0.0, 1.0));
}

// --- cash and fans

// As in a language that is read from the left, which is how anchors count.
engine::Rect PanelGameEvents::Unmirrored(engine::Rect box) const {
    box.x = object().rect()->mirrored(box.center()).x - box.width / 2;
    return box;
}

// The notes lie below the status bar: over the office between the project bar and the cards, above a sheet on
// its upper margin.
void PanelGameEvents::PlaceCashLog(const CardBoxes& boxes) {
    constexpr float belowTop = -76, onMargin = -86, gap = 12;
    const bool isAboveSheet = CoverOf(State()) == Cover::Sheet;
    const engine::Rect screen = object().rect()->box();
    float left = screen.x, right = Unmirrored(GetBoxIn(object(), cards->object())).x;
    if (!isAboveSheet) {
        left = Unmirrored(boxes.front()).right();
        for (std::size_t i = 1; i < boxes.size(); ++i) right = std::min(right, Unmirrored(boxes[i]).x);
    }
    engine::RectTransform& place = *cashLog->rect();
    place.largestParent = isAboveSheet ? ScreenFrame::largest : engine::Vec2{};
    place.moveTo({right - gap - screen.right(), isAboveSheet ? onMargin : belowTop});
    for (const auto& line : cashLogWidgets_)
        if (line->IsPlaying()) line->FitInto(right - left - 2 * gap);
}

void PanelGameEvents::updateStatusBar(Company& company) {
    animateCashLog(company);
    updateTrend(company);
}

void PanelGameEvents::DebugUpdateCashLogType() {
    containerCashLogCompact->setActive(gameConfig_->useCompactCashLog);
    layoutCashLog->object().setActive(!gameConfig_->useCompactCashLog);
}

void PanelGameEvents::animateCashLog(Company& company) {
    if (company.cashLog.empty()) return;
    if (gameConfig_->useCompactCashLog)
        ShowCompact(company);
    else
        ShowLines(company);
    constexpr double loud = 5000;
    const double sum = std::accumulate(company.cashLog.begin(), company.cashLog.end(), 0.0,
                                       [](double total, const auto& entry) { return total + entry.amount; });
    if (std::abs(sum) > loud) sound->playSoundOnce("cash", 0.2);
    company.takeCashLog();
}

void PanelGameEvents::ShowLines(const Company& company) {
    const WidgetCashLog::Timing timing{cashLogFadeDuration, cashLogStayTime, cashHeightResetDuration};
    if (company.fansChange != 0) TakeLine().Play({company.fansChange, localize("fans")}, timing);
    for (const CashLogEntry& entry : company.cashLog) TakeLine().Play(entry, timing);
}

WidgetCashLog& PanelGameEvents::TakeLine() {
    const auto idle = std::find_if(cashLogWidgets_.rbegin(), cashLogWidgets_.rend(),
                                   [](const auto& line) { return !line->IsPlaying(); });
    WidgetCashLog& line = idle != cashLogWidgets_.rend() ? **idle
                                                         : engine::scenes().make<WidgetCashLog>(
                                                               "WidgetCashLog", layoutCashLog->object());
    if (idle == cashLogWidgets_.rend()) cashLogWidgets_.push_back(line);
    line.object().setSiblingIndex(0);
    return line;
}

// The last earning and the last expense, each as a fraction of the larger one.
void PanelGameEvents::ShowCompact(const Company& company) {
    double earnings = 0, expenses = 0;
    for (const CashLogEntry& entry : company.cashLog)
        (entry.amount < 0 ? expenses : earnings) = std::abs(entry.amount);
    const double larger = std::max({earnings, expenses, 1.0});
    cashEarnings->SetText(NumberTexts::getShortNumberString(earnings));
    cashEarnings->SetFill(float(earnings / larger));
    cashExpenses->SetText(NumberTexts::getShortNumberString(-expenses));
    cashExpenses->SetFill(float(expenses / larger));
    Common::SetTranslatedText(*cashRevenue, NumberTexts::getShortNumberString(earnings - expenses));
}

void PanelGameEvents::HideLines() {
    for (const auto& line : cashLogWidgets_) line->SetIsEnabled(false);
}

void PanelGameEvents::clearCashLog() {
    HideLines();
    for (const auto& bar : {cashEarnings, cashExpenses}) {
        bar->SetText("");
        bar->SetFill(0);
    }
    cashRevenue->text.clear();
}

void PanelGameEvents::updateTrend(const Company& company) {
    const std::optional<TrendType> trend =
        company.flags.trends ? company.flags.trends->currentTrend : std::nullopt;
    const bool isShown = trend && !trend->label.empty();
    widgetTrendTopic->SetIsEnabled(isShown);
    const auto& shown = widgetTrendTopic->trend();
    if (isShown && !(shown && shown->label == trend->label)) widgetTrendTopic->SetTrend(trend);
}

// --- hype

void PanelGameEvents::WriteHype() {
    hypePoints->SetText(format(localize("Hype {0}", "hype {0} points"), shownHype_));
}

void PanelGameEvents::updateHypePoints(int points) {
    if (const int shown = points - hypeToCountUp_; shown != shownHype_) {
        shownHype_ = shown;
        WriteHype();
    }
    if (!hypePoints->IsEnabled()) hypePoints->SetIsEnabled(true);
}

// The simulation has added the points already, so the text starts without them and counts up.
void PanelGameEvents::PulsateHype(double additionalHypePoints) {
    const int start = gameManager_->ConvertHypePointsForDisplay(additionalHypePoints);
    const auto show = [this, self = engine::Ref(this), start](float progress) {
        if (!self) return;
        const float scale = animationHypePulsate(progress);
        hypePoints->icon->object().transform.scale = {scale, scale};  // the date leaves no room for more
        hypeToCountUp_ = int(std::floor(float(start) * (1 - std::clamp(progress, 0.f, 1.f))));
    };
    engine::routines().start(
        KVTExtensions::FromToLerpCoroutineGameTime(0, 1, durationPulsateHype, 0, show, [show] { show(1); }));
}

void PanelGameEvents::HideHype() { hypePoints->SetIsEnabled(false); }

// --- over the office

void PanelGameEvents::CreateHireButton(int level, int slot) {
    buttonFillPosition->SetIsEnabled(true);
    buttonPositionWorld_ = stage_->GetTablePositionWorld(level, slot);
    buttonFillPosition->SetCallback([this, slot] { OnButtonFillPosition(slot); });
    UpdatePositions();
}

void PanelGameEvents::UpdatePositions() {
    const engine::Vec2 place = gameCamera_->WorldToScreenPoint(buttonPositionWorld_, Canvas()->scaleFactor());
    buttonFillPosition->SetAnchoredPosition(place);
    animationFindStaff->SetAnchoredPosition(place);
}

void PanelGameEvents::OnButtonFillPosition(int slot) {
    if (!panels_->isOfficeFree()) return;
    sound->click();
    if (gameManager_->company->maxStaff == 1) return ExplainHiring();
    if (gameManager_->uiSettings.findStaffData) return;
    ExplainStaffSearch();
    ui_->showFindStaffWindow(slot);
}

void PanelGameEvents::ExplainStaffSearch() {
    const bool hasStaff = gameManager_->company->staff.size() > 1;
    if (!tutorial_->shouldShowMessage(hasStaff ? "hireMoreStaff" : "findStaff")) return;
    if (hasStaff)
        tutorial_->hireMoreStaff();
    else
        tutorial_->findStaff();
    gameManager_->showPendingNotifications();
}

void PanelGameEvents::ExplainHiring() {
    const auto hint =
        write({.header = localize("Hint"),
               .text = format(
                   localize("You have to complete the Staff Management training before you can hire someone. "
                            "Simply {0} on your player character to access the training menu."),
                   Tutorial::getClickVerb()),
               .icon = NotificationIconType::Tutorial,
               .isMandatory = true});
    hint->isOverlayTutorial = true;
    panelTutorial_->ShowMessage({hint});
}

WidgetCharacterOverlay& PanelGameEvents::CreateCharacterOverlay() {
    return engine::scenes().make<WidgetCharacterOverlay>("WidgetCharacterOverlay", *characterOverlayRoot);
}

SpawnedPointGraphics& PanelGameEvents::InstantiateSpawnPoint() {
    if (spawnPointsPool_.empty()) return containerSpawnPoints->addChild("point").add<SpawnedPointGraphics>();
    SpawnedPointGraphics& graphics = *spawnPointsPool_.back();
    spawnPointsPool_.pop_back();
    graphics.SetIsEnabled(true);
    return graphics;
}

void PanelGameEvents::DestroySpawnPoint(SpawnedPointGraphics& graphics) {
    graphics.SetIsEnabled(false);
    spawnPointsPool_.push_back(graphics);
}

// --- for developers

void PanelGameEvents::LogDebug(std::string_view line) {
    console_.append(line).push_back('\n');
    if (IsDebugConsoleEnabled()) textDebugConsole->text = console_;
}

bool PanelGameEvents::IsDebugConsoleEnabled() const { return textDebugConsole->object().isActiveSelf(); }

void PanelGameEvents::SetIsDebugConsoleEnabled(bool isEnabled) {
    textDebugConsole->object().setActive(isEnabled);
    if (isEnabled) textDebugConsole->text = console_;
}

void PanelGameEvents::OnGUICustom() {
    if (!gameController->isDebugUIEnabled) return;
    constexpr int hype = 123;
    gui_->area({-200, 190}, 200, [this] {
        if (gui_->button("Add Debug Sales Widget")) sales_->CreateDebugWidget();
        if (gui_->button("Pulsate Hype")) {
            updateHypePoints(hype);
            PulsateHype(hype);
        }
    });
}

}  // namespace Quorvane::KVT
