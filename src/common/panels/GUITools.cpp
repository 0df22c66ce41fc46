#include "common/panels/GUITools.h"

#include <algorithm>
#include <cmath>
#include <limits>

#include "common/extensions/CommonExtensions.h"
#include "engine/core/Engine.h"
#include "engine/motion/Animator.h"

namespace Quorvane::Common::GUITools {
namespace {

using engine::nextFrame;
using engine::Routine;
using Time = std::function<double()>;

double realTime() { return engine::clock().realTime; }
double frameTime() { return engine::clock().time; }

Routine lerp(Time now, float from, float to, float duration, Update update, Finish finish) {
    for (const double start = now(); now() < start + duration; co_await nextFrame()) {
        const double progress = std::clamp((now() - start) / duration, 0.0, 1.0);
        update(float(from + progress * (to - from)));
    }
    update(to);
    if (finish) finish();
}

Routine lerpAfterWait(Time now, float from, float to, float duration, float startDelay, Update update,
                      Finish finish) {
    update(from);
    co_await engine::seconds(startDelay);
    Routine rest = lerp(now, from, to, duration, update, finish);
    co_await rest;
}

Routine lerpAfterDelay(Time now, float from, float to, float duration, float startDelay, Update update,
                       Finish finish) {
    update(from);
    for (const double start = now(); now() < start + startDelay;) co_await nextFrame();
    Routine rest = lerp(now, from, to, duration, update, finish);
    co_await rest;
}

bool isAbout(float a, float b) {
    return std::abs(b - a) <
           std::max(1e-6f * std::max(std::abs(a), std::abs(b)), 8 * std::numeric_limits<float>::denorm_min());
}

Routine finishOnly(Finish finish) {
    if (finish) finish();
    co_return;
}

}  // namespace

Routine FromToLerpCoroutine(float from, float to, float duration, float startDelay, Update update,
                            Finish finish) {
    return lerpAfterWait(realTime, from, to, duration, startDelay, std::move(update), std::move(finish));
}

Routine FromToLerpCoroutineGameTime(float from, float to, float duration, float startDelay, Update update,
                                    Finish finish) {
    return lerpAfterWait(frameTime, from, to, duration, startDelay, std::move(update), std::move(finish));
}

Routine FromToLerpCoroutineRealTime(float from, float to, float duration, float startDelay, Update update,
                                    Finish finish) {
    return lerpAfterDelay(realTime, from, to, duration, startDelay, std::move(update), std::move(finish));
}

Routine FromToLerpCoroutineCustomTime(Value getCustomTime, float from, float to, float duration,
                                      float startDelay, Update update, Finish finish) {
    if (!getCustomTime) return finishOnly(std::move(finish));
    return lerpAfterDelay(std::move(getCustomTime), from, to, duration, startDelay, std::move(update),
                          std::move(finish));
}

Routine FromToNormalizedLerpCoroutine(float from, float to, float max, float duration, float startDelay,
                                      Update update) {
    const float divisor = isAbout(max, 0) ? to : max;
    const auto updateShare = [divisor, update = std::move(update)](float value) { update(value / divisor); };
    return lerpAfterWait(realTime, from, to, duration, startDelay, updateShare, {});
}

Routine InterpolateToForeverCoroutineRealTime(Value currentValue, Value targetValue, float speedPositive,
                                              float speedNegative, Update update) {
    for (;; co_await nextFrame()) {
        float current = currentValue();
        const float target = targetValue(), step = engine::clock().deltaTime;
        if (!isAbout(current, target))
            current = target > current ? std::min(current + step * speedPositive, target)
                                       : std::max(current - step * speedNegative, target);
        update(current);
    }
}

Routine WaitForSecondsRealTime(double seconds) {
    if (seconds > 0) co_await engine::realSeconds(seconds);
}

Routine DelayForSeconds(Finish callback, double delay) {
    co_await engine::seconds(delay);
    CommonExtensions::InvokeSafe(callback);
}

Routine DelayUntilAnimationFinished(const engine::Animator& animator, Finish callback) {
    return DelayForSeconds(std::move(callback), animator.currentLength());
}

std::string GetTimeString(float timeInSeconds, bool addSpaceBetweenUnits) {
    return GetTimeString(std::chrono::seconds(std::int64_t(timeInSeconds)), addSpaceBetweenUnits);
}

std::string GetTimeString(std::chrono::seconds timeSpan, bool addSpaceBetweenUnits) {
    const auto total = timeSpan.count();
    const auto days = total / 86400, hours = total / 3600 % 24, minutes = total / 60 % 60,
               seconds = total % 60;
    const std::string space = addSpaceBetweenUnits ? " " : "";
    std::string text;
    if (days > 0) text += std::to_string(days) + "d" + space;
    if (hours > 0 || days > 0) text += std::to_string(hours) + "h" + space;
    if (minutes > 0 || hours > 0) text += std::to_string(minutes) + "m" + space;
    if (seconds > 0 || minutes > 0)
        text += (minutes > 0 && seconds < 10 ? "0" : "") + std::to_string(seconds) + "s";
    return text;
}

std::string FormatCashNumber(std::int32_t cashNumber, std::string_view separator) {
    std::string text = std::to_string(cashNumber);
    const int firstDigit = cashNumber < 0 ? 1 : 0;
    for (int at = int(text.size()) - 3; at > firstDigit; at -= 3) text.insert(std::size_t(at), separator);
    return text;
}

}  // namespace Quorvane::Common::GUITools
