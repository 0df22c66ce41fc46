/*
 * Builds time lines of steps and timed actions and plays them in game time. While steps are added,
 * current_ is the end of the line so far; playing overwrites it with the values of the moment,
 * which tick hands to the target. Tick walks the shared list of running tweens, and setPosition
 * picks the step, updates the values, runs the actions passed and pauses a tween that has ended.
 * Paused tweens are not in that list.
 */
#include "app/helpers/Tween.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Services.h"
#include "engine/world/WorldView.h"

namespace Quorvane::KVT {
namespace {

using Value = std::optional<double>;

// Writes in place: returning the values one by one would double a tween's time.
void interpolate(Value& value, const Value& from, const Value& to, const Value& initial, double ratio) {
    // A missing start falls back to the initial value and a missing end to the start, so a value
    // that just the previous step named holds still. From 40 to 80, a ratio of 0.25 gives 50.
    const Value &a = from ? from : initial, &b = to ? to : a;
    if (!from && !to)
        value.reset();
    else if (ratio == 1)
        value = b;
    else if (ratio == 0 || a == b)
        value = a;
    else if (a && b)
        value = *a + (*b - *a) * ratio;
    else
        value.reset();
}

double cameraX() { return engine::worldView().worldToPixel({}).x; }

}  // namespace

// A service, so that each engine starts without tweens.
Tween::List& Tween::running() {
    engine::Services& services = engine::services();
    if (!services.has<List>()) services.single<List>("Tweens");
    return services.get<List>();
}

Tween::Tween(std::shared_ptr<DisplayObject> target, const Properties& initial)
    : target_(std::move(target)), initial_(initial), cameraAtStart_(cameraX()) {}

Tween& Tween::start(std::shared_ptr<DisplayObject> target, std::optional<Properties> initial) {
    if (!initial) initial = target->GetProperties();
    return *running().emplace_back(new Tween(std::move(target), *initial));
}

// --- steps

Tween& Tween::to(const Properties& values, double duration, Ease::Curve ease) {
    // Zero or less adds no step, so setPosition never divides by an empty duration; the values
    // still become the start of the next step.
    if (duration > 0) {
        steps_.push_back({duration_, duration, current_, values, std::move(ease)});
        duration_ += duration;
    }
    current_ = values;
    return *this;
}

Tween& Tween::wait(double duration) { return to(Properties(current_), duration); }

Tween& Tween::call(Action action) {
    actions_.push_back({duration_, std::move(action)});
    return *this;
}

// --- playing

// Callbacks may start, end or clear tweens while this walks.
void Tween::Tick(double gameMilliseconds) {
    List& all = running();
    // A callback may shorten the list below the index, hence the second check. The copied pointer
    // keeps a tween alive that drops itself from the list.
    for (std::size_t i = all.size(); i-- > 0;)
        if (i < all.size()) std::shared_ptr<Tween>(all[i])->tick(gameMilliseconds);
}

void Tween::Clear() {
    // The list is emptied first, so a target that starts a new tween here does not change what is
    // being walked.
    for (const auto& tween : std::exchange(running(), {})) tween->target_->ApplyProperties(nullptr);
}

void Tween::tick(double delta) {
    setPosition(time_ + delta, TweenMode::LOOP);
    target_->ApplyProperties(&current_);
}

bool Tween::setPosition(double value, TweenMode actionsMode) {
    time_ = std::max(value, 0.0);
    const bool ends = time_ >= duration_ && !loop;
    // time_ itself is not wrapped: in a loop of 800, a time_ of 1000 is position 200.
    const double now = ends ? duration_ : loop && duration_ > 0 ? std::fmod(time_, duration_) : time_;
    if (applied_ == now) return ends;
    const auto next = std::ranges::upper_bound(steps_, now, {}, &Step::start);
    const Step* step = ends || next == steps_.begin() ? nullptr : &*std::prev(next);
    update(step, step ? (now - step->start) / step->duration : 1);
    // The start of a range is left out, so -1 lets actions at 0 run on the first call. After a
    // wrap from 700 to 100 in a line of 800, those after 700 up to 800 run, then those from 0 to
    // 100.
    double before = std::exchange(applied_, now).value_or(-1);
    if (now < before && actionsMode == TweenMode::LOOP) runActions(std::exchange(before, -1), duration_);
    runActions(before, now);
    if (ends) setPaused(true);
    return ends;
}

// Without a step the values stay, apart from the drift.
void Tween::update(const Step* step, double ratio) {
    if (step && step->ease) ratio = step->ease(ratio);
    const auto move = [&](Value Properties::*member, const Value& initial) {
        if (step) interpolate(current_.*member, step->from.*member, step->to.*member, initial, ratio);
    };
    const auto initialX = [&](double offset) { return initial_.x ? Value(*initial_.x + offset) : Value(); };
    if (spawnPhaseOffsetX_)
        move(&Properties::x, initialX(*spawnPhaseOffsetX_));
    else
        current_.x = initialX(cameraDrift());
    for (const auto member : {&Properties::y, &Properties::scaleX, &Properties::scaleY, &Properties::rotation,
                              &Properties::alpha})
        move(member, initial_.*member);
}

void Tween::runActions(double from, double to) {
    if (from <= to) {
        for (std::size_t i = 0; i < actions_.size(); ++i)
            if (actions_[i].time > from && actions_[i].time <= to) actions_[i].action(*this);
        return;
    }
    for (std::size_t i = actions_.size(); i-- > 0;)
        if (actions_[i].time < from && actions_[i].time >= to) actions_[i].action(*this);
}

double Tween::cameraDrift() const { return (cameraX() - cameraAtStart_) / target_->pixelsPerUnit; }

// --- running ones

void Tween::setPaused(bool value) {
    if (isPaused_ == value) return;
    isPaused_ = value;
    const std::shared_ptr<Tween> self = shared_from_this();
    // Resuming appends, so the tween then counts as the newest.
    value ? void(std::erase(running(), self)) : running().push_back(self);
}

void Tween::removeTweens(const DisplayObject& target) {
    std::erase_if(running(), [&](const auto& tween) {
        if (tween->target_.get() != &target) return false;
        // Assigns and returns true. Being marked as paused, the tween can be put back with
        // setPaused(false).
        return tween->isPaused_ = true;
    });
}

bool Tween::hasActiveTweens(const DisplayObject* target) {
    return std::ranges::any_of(running(),
                               [&](const auto& tween) { return !target || tween->target_.get() == target; });
}

}  // namespace Quorvane::KVT
