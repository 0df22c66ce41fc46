/*
 * Plays out a visit to the convention. OnEnter settles the booth and the bonus and starts
 * CountCoroutine, which after a pause runs three routines side by side: the visitor number, the
 * crowd at the stand and the result lines. They share animationSpeedMod_, which a tap raises, and
 * runningCounts_ lets the last line to finish throw the confetti. CountBonus enables the confirm
 * button, and OnLeave hides the crowd, drops the notification and calls the callback.
 */
#include "ui/screens/development/offers/PanelGameConvention.h"

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>
#include <limits>

#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "app/helpers/KVTDisplay.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "common/extensions/CommonExtensions.h"
#include "engine/core/Engine.h"
#include "engine/core/RectTransform.h"
#include "engine/draw/Pictures.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Interface.h"
#include "model/Company.h"
#include "model/Notification.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/development/release/Confetti.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/controls/OldNumberDisplay.h"
#include "ui/toolkit/panels/WidgetPanelHeader.h"
#include "ui/toolkit/widgets/WidgetGameConventionStat.h"

namespace Quorvane::KVT {

using KVTExtensions::format;
using KVTExtensions::localize;

namespace {

constexpr int largeBooth = 3, ownConvention = 4;  // booth ids
// Also the size of the table in LookWithoutTwin, so each list of pictures must have exactly this
// many entries for its indices to fit.
constexpr int visitorLooks = 24;                  // pictures for each side of the stand

}  // namespace

// --- entering and leaving

void PanelGameConvention::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    buttonConfirm->SetCallback([this] { OnButtonConfirm(); });
    frontVisitors_ = FindVisitorPictures("front");
    leftVisitors_ = FindVisitorPictures("left");
    rightVisitors_ = FindVisitorPictures("right");
}

void PanelGameConvention::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    enterParams_ = Unpack<GameStateGameConvention::Parameter>(onEnterParams);
    // Undoes the speedup of an earlier visit.
    animationSpeedMod_ = 1;
    runningCounts_ = 0;
    HideResults();
    // Looked up before visitConvention is called, so it sees the booking as it stood on entering.
    const Booth* booth = FindBookedBooth();
    Company& company = *gameManager_->company;
    // Without a notification no visit is carried out and the panel shows a default bonus.
    bonus_ = enterParams_.notification ? sales_->visitConvention(company, *enterParams_.notification)
                                       : ConventionBonus();
    // Must come before the heading and the crowd, which both depend on boothId_.
    EnableBooth(booth);
    PanelHeader()->SetTextNoLoca(boothId_ == ownConvention
                                     ? format(localize("{0} Convention", "heading"), company.name)
                                     : localize("Game Convention: G3", "heading"));
    startRoutine(CountCoroutine(KVTExtensions::RoundToInt(bonus_.visitors)));
}

// The company keeps only the factor of its stand, so the booth is recognised by that number,
// compared with a tolerance. No booking counts as 0, and of several booths with the same factor
// the first one wins.
const Booth* PanelGameConvention::FindBookedBooth() const {
    const Company& company = *gameManager_->company;
    const double factor = company.conferenceStandFactor.value_or(0);
    for (const Booth& booth : company.booths)
        if (KVTExtensions::Approximately(booth.standFactor, factor)) return &booth;
    log_.Error("booth == null. Failed to find booth with conferenceStandFactor: " +
               KVTExtensions::textOf(factor));
    return nullptr;
}

// One widget draws every booth.
WidgetConventionBooth* PanelGameConvention::GetBoothObject(const Booth* booth) const {
    return booth && booth->id >= 1 && booth->id <= ownConvention ? boothPicture.get() : nullptr;
}

void PanelGameConvention::EnableBooth(const Booth* booth) {
    WidgetConventionBooth* picture = GetBoothObject(booth);
    // Without a drawable booth the id falls back to 1, which gives the general heading and 5000
    // visitors per figure.
    boothId_ = picture ? booth->id : 1;
    boothPicture->SetIsEnabled(picture != nullptr);
    if (picture) picture->Setup(*booth);
}

void PanelGameConvention::EnableButton(bool value) { buttonConfirm->SetIsEnabled(value); }

void PanelGameConvention::HideResults() {
    numberDisplay->SetDisplay(0);
    EnableButton(false);
    goContainerStats->object().setActive(false);
    for (const auto& line : {statHype, statFans, statSales}) line->SetIsEnabled(false);
}

void PanelGameConvention::OnLeave() {
    AbstractKVTPanel::OnLeave();
    ClearVisitors();
    // Removed before the callback runs, so the callback finds the list without it.
    if (gameManager_->company)
        std::erase(gameManager_->company->activeNotifications, enterParams_.notification);
    Common::CommonExtensions::InvokeSafeNoWarning(enterParams_.callback);
}

// Sends the back key through the confirm button instead of leaving on its own.
void PanelGameConvention::OnBack() { engine::interface().clickByKey(*buttonConfirm->Button()); }

void PanelGameConvention::OnButtonConfirm() {
    KVTButtonContainer::LockInvokeUnlock([this] { ChangeStateNoFade(GameStateMain::staticStateName); });
}

// --- counting

void PanelGameConvention::OnUserClick(int) { animationSpeedMod_ = speedupAmmount; }

// Passes a function rather than the current number, so that a tap in the middle of a wait can
// still take effect.
engine::Routine PanelGameConvention::Wait(float seconds) const {
    return IEnumeratorExtensions::WaitScaleable(seconds, [this] { return animationSpeedMod_; });
}

engine::Routine PanelGameConvention::CountCoroutine(int count) {
    engine::Routine pause = Wait(startAnimationDelay);
    co_await pause;
    startRoutine(CountBonus());
    startRoutine(SpawnVisitors(count));
    startRoutine(CountVisitors());
}

// Rushes through ever larger fractions of the count and settles on the whole.
engine::Routine PanelGameConvention::CountVisitors() {
    // For 10000 visitors the targets are 500, 667, 1000, 1111, 1667, 2500, 4545, 5556, 8333 and
    // 10000. With a visitorCountDelay of 0.1 the last one starts after 0.9 seconds at normal
    // speed.
    for (const double divisor : {20., 15., 10., 9., 6., 4., 2.2, 1.8, 1.2, 1.}) {
        startRoutine(numberDisplay->LerpTowardsDisplay(KVTExtensions::RoundToInt(bonus_.visitors / divisor),
                                                       [this] { return flapSpeed; }));
        engine::Routine pause = Wait(visitorCountDelay);
        co_await pause;
    }
}

engine::Routine PanelGameConvention::CountBonus() {
    engine::Routine pause = Wait(impactAnimationDelay + statsUnveilDelay);
    co_await pause;
    const double hype = gameManager_->ConvertHypePointsForDisplay(bonus_.hype);
    // These three arrays belong together by index, so a new line needs an entry in each.
    const std::array stats{statHype, statFans, statSales};
    const std::array values{hype, bonus_.fans, bonus_.salesPercent};
    const std::array labels{localize("Bonus Hype"), localize("New Fans"), localize("Bonus Sales")};
    for (std::size_t i = 0; i < stats.size(); ++i) {
        // A result without gain gets no line and stays hidden, as HideResults left it.
        if (values[i] <= 0) continue;
        stats[i]->Setup(labels[i], "");
        // Counted before its routine starts, because that routine subtracts itself when it ends.
        ++runningCounts_;
        startRoutine(CountBonusCoroutine(stats[i], values[i], stats[i] == statSales));
        engine::Routine unveil = Wait(statsUnveilDelay);
        co_await unveil;
    }
    engine::Routine end = Wait(statsUnveilDelay);
    co_await end;
    // This does not wait for the counters. With the default delays and three lines the button
    // comes 5.5 seconds after entering (1 + 2.5 + 3 * 0.5 + 0.5), while the numbers are still
    // climbing.
    EnableButton(true);
}

// The block of results appears with its first line, so that it is never an empty card.
engine::Routine PanelGameConvention::CountBonusCoroutine(engine::Ref<WidgetGameConventionStat> stat,
                                                         double value, bool isPercentage) {
    // By default 10 - 2 = 8 seconds. counterDuration must exceed impactAnimationDelay, or the loop
    // does not run and the line stays hidden.
    const float duration = counterDuration - impactAnimationDelay;
    std::string previous;
    for (float elapsed = 0; elapsed < duration; co_await engine::nextFrame()) {
        elapsed += engine::clock().deltaTime * animationSpeedMod_;
        // The cap at 1 makes the last step land on the whole value, rounded down. A value of 250
        // shows 62 after 2 of 8 seconds.
        const double shown = std::floor(std::min(elapsed / duration, 1.f) * value);
        const std::string text = "+" + (isPercentage ? NumberTexts::getPercentNumberString(shown)
                                                     : NumberTexts::getShortNumberString(shown));
        // A line first appears when its count reaches 1, and it pulses only when its text changes.
        // Skipping still passes through the loop's co_await, so the next frame is awaited either
        // way.
        if (shown <= 0 || text == previous) continue;
        previous = text;
        goContainerStats->object().setActive(true);
        stat->SetIsEnabled(true);
        stat->SetImpact(text);
        stat->Pulse(pulsePower, pulseSpeed);
    }
    // The lines start 0.5 seconds apart by default and each runs for 8, all at the same speed, so
    // the count first reaches 0 with the last line. If no line was started, there is no confetti.
    if (--runningCounts_ == 0) confetti->Throw();
}

// --- the crowd

PanelGameConvention::VisitorPictures PanelGameConvention::FindVisitorPictures(std::string_view side) const {
    VisitorPictures found;
    // The picture names count from 1, the list from 0, so look 24 is at index 23.
    for (int look = 1; look <= visitorLooks; ++look)
        found.push_back(
            pictures_->find("images/visitors/visitor_" + std::string(side) + std::to_string(look)));
    return found;
}

engine::Routine PanelGameConvention::SpawnVisitors(int count) {
    // The delay below divides by the count.
    if (count == 0) co_return;
    const int visitorsPerFigure = boothId_ == ownConvention ? 2000 : boothId_ == largeBooth ? 2500 : 5000;
    const float delay = 4.8f * float(visitorsPerFigure) / float(count);  // any crowd gathers equally fast
    // The extra figure gives even a crowd of 3000 at 5000 per figure someone to show. 100000
    // visitors there make 21 figures, 0.24 seconds apart.
    for (int figures = count / visitorsPerFigure + 1; figures > 0; --figures) {
        const engine::Ref<engine::Image> figure = getNewVisitorBmp();
        // The length of the fade is fixed when it starts, so a later tap shortens only the fades
        // that follow. The figure is captured by value because the fade runs on after this turn of
        // the loop.
        startRoutine(KVTExtensions::FromToLerpCoroutineGameTime(
            0, 1, 0.3f / animationSpeedMod_, 0, [figure](float alpha) { figure->color.a = alpha; }));
        engine::Routine pause = Wait(delay);
        co_await pause;
    }
}

// Draws one random number from the company's saved sequence.
engine::Image& PanelGameConvention::getNewVisitorBmp() {
    // The figure must be placed before its look is chosen, since LookWithoutTwin compares
    // positions and scales.
    engine::Image& figure = GetVisitorsObject();
    const WidgetConventionBooth::Visitor place = boothPicture->PlaceVisitor(figure.object());
    // The large booth swaps the sides. If place.min were 100, a figure at x = -150 would get a
    // left picture at the other booths and a right one here.
    const float side = boothId_ == largeBooth ? -place.position.x : place.position.x;
    const VisitorPictures& looks = side < -place.min  ? leftVisitors_
                                   : side > place.min ? rightVisitors_
                                                      : frontVisitors_;
    // Turns the drawn picture back into its index, which is what LookWithoutTwin works with.
    const auto drawn = std::ranges::find(looks, KVTExtensions::pickRandom(looks)) - looks.begin();
    figure.picture = looks[LookWithoutTwin(figure, std::size_t(drawn))];
    figure.color.a = 0;
    return figure;
}

// Avoids equal figures side by side: gives the wanted look, or the next one that no figure of about this size
// has. If all are taken, it gives the one whose nearest wearer is farthest away.
std::size_t PanelGameConvention::LookWithoutTwin(const engine::Image& figure, std::size_t wanted) const {
    std::array<float, visitorLooks> distances;
    // A look that nobody wears keeps this value and so beats every look in use.
    distances.fill(std::numeric_limits<float>::max());
    const auto& place = *figure.object().rect();
    for (const auto& other : visitorObjs_) {
        if (other.get() == &figure || !other->object().isActiveSelf()) continue;
        const auto [small, size] =
            std::minmax({figure.object().transform.scale.x, other->object().transform.scale.x});
        // Scales of 0.6 and 1 are too different to matter, 0.8 and 1 are compared.
        if (small < 0.7f * size) continue;  // nobody notices a twin far behind
        // Measured in units of the larger figure: 200 apart at scale 2 counts as 100, so big
        // figures need more room between twins.
        const float distance =
            (other->object().rect()->anchoredPosition - place.anchoredPosition).length() / size;
        // All three sides share one table, so the same look number seen from another side counts
        // as a twin too.
        for (const auto* looks : {&frontVisitors_, &leftVisitors_, &rightVisitors_})
            if (const auto look = std::ranges::find(*looks, other->picture); look != looks->end())
                distances[look - looks->begin()] = std::min(distances[look - looks->begin()], distance);
    }
    // Puts the wanted look first, and max_element returns the first of equal maxima, so the wanted
    // look wins a tie. The sum below undoes the shift: wanted 22 and a result at 3 give 25 % 24 =
    // 1.
    std::ranges::rotate(distances, distances.begin() + std::ptrdiff_t(wanted));
    return (wanted + std::size_t(std::ranges::max_element(distances) - distances.begin())) % visitorLooks;
}

engine::Image& PanelGameConvention::GetVisitorsObject() {
    if (visitorObjs_.size() < MAX_VISITOR_OBJS) {
        visitorObjs_.push_back(
            engine::scenes().make<engine::Image>("ConventionVisitor", *boothPicture->visitorsRect));
    } else {
        // At the limit the oldest figure moves to the back and is used again, which keeps the
        // deque in order of use.
        visitorObjs_.push_back(visitorObjs_.front());
        visitorObjs_.pop_front();
    }
    return *visitorObjs_.back();
}

// The figures are hidden but kept. They still count towards MAX_VISITOR_OBJS on the next visit,
// and LookWithoutTwin passes over them while they are inactive.
void PanelGameConvention::ClearVisitors() {
    for (const auto& figure : visitorObjs_) figure->object().setActive(false);
}

}  // namespace Quorvane::KVT
