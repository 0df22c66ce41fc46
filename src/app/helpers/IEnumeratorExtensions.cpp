/*
 * Runs small animations and waits as routines that advance frame by frame. KVTExtensions passes
 * interpolation on to the common library and builds the bump on it; IEnumeratorExtensions has its
 * own interpolation whose speed a callback can change while it runs. Animations started here
 * outlive the call, so they hold their objects by Ref and test it before each use. Shake also
 * keeps a shared list, so that one object is not shaken twice at once.
 */
#include "app/helpers/IEnumeratorExtensions.h"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "engine/core/Engine.h"
#include "engine/core/Object.h"
#include "engine/ui/Nudge.h"

namespace Quorvane::KVT {

using engine::Object;
using engine::Ref;
using engine::Routine;

namespace KVTExtensions {

Routine FromToLerpCoroutineGameTime(float from, float to, float duration, float startDelay, Update update,
                                    Finish finish) {
    return Common::GUITools::FromToLerpCoroutineGameTime(from, to, duration, startDelay, std::move(update),
                                                         std::move(finish));
}

Routine FromToLerpCoroutineCustomTime(Common::GUITools::Value getCustomTime, float from, float to,
                                      float duration, float startDelay, Update update, Finish finish) {
    return Common::GUITools::FromToLerpCoroutineCustomTime(std::move(getCustomTime), from, to, duration,
                                                           startDelay, std::move(update), std::move(finish));
}

// scaleMax is the growth on top of the normal size: 0.2 swells to 1.2 at half time. The element
// ends at scale 1, whatever its scale was before.
void BumpAnimation(Object& element, float duration, float scaleMax, float delay) {
    const auto setScale = [target = Ref<Object>(element)](float scale) {
        if (target) target->transform.scale = {scale, scale};
    };
    const auto swell = [setScale, scaleMax](float progress) {
        setScale(1 + std::sin(std::numbers::pi_v<float> * progress) * scaleMax);
    };
    engine::routines().start(
        FromToLerpCoroutineGameTime(0, 1, duration, delay, swell, [setScale] { setScale(1); }));
}

void StopCoroutineSafe(engine::RoutineId routine, engine::Component& owner) { owner.stopRoutine(routine); }

}  // namespace KVTExtensions

namespace IEnumeratorExtensions {
namespace {

// The part of the duration that this frame covers: at half speed, 0.02 s of a 2 s duration count
// as 0.005. Without a callback the speed is 1.
float shareOfFrame(float duration, const TimeScale& timeScale) {
    const float scale = timeScale ? timeScale() : 1;
    // Tested before the duration, so a speed of zero halts even a routine without length.
    if (scale == 0) return 0;
    // Finishes in one step; this also avoids dividing by zero and multiplying infinity by a frame
    // time of zero.
    if (std::isinf(scale) || duration <= 0) return 1;
    return scale * engine::clock().deltaTime / duration;
}

Routine BlinkScheduled(float time, Callback onStart, Callback onEnd) {
    if (onStart) onStart();
    co_await engine::seconds(time);
    if (onEnd) onEnd();
}

std::vector<Ref<Object>> exclusiveShakingTransforms;

}  // namespace

Routine LerpScaleable(float from, float to, float duration, Common::GUITools::Update update,
                      TimeScale timeScale, Callback onFinished) {
    // The wait stands in the loop header, so the first update comes before any wait, and
    // onFinished follows one frame after the last update.
    for (float progress = 0; progress < 1; co_await engine::nextFrame()) {
        // The speed is asked for in each frame, so it may change midway, and progress may pass 1;
        // the cap below keeps the value from going beyond to.
        progress += shareOfFrame(duration, timeScale);
        if (update) update(from + std::min(progress, 1.f) * (to - from));
    }
    if (onFinished) onFinished();
}

Routine WaitScaleable(float time, TimeScale timeScale) {
    return LerpScaleable(0, 1, time, {}, std::move(timeScale));
}

Routine WaitScaleableScheduled(float time, TimeScale timeScale) {
    // The wait runs as a routine of its own, and this one resumes when that has ended.
    const engine::RoutineId wait =
        engine::routines().start(LerpScaleableScheduled(0, 1, time, {}, timeScale, {}));
    co_await engine::ended(wait);
}

void Blink(float time, Callback onStart, Callback onEnd) {
    engine::routines().start(BlinkScheduled(time, std::move(onStart), std::move(onEnd)));
}

// Swings transform sideways; target only decides, by being active, whether it happens. A call
// during a running shake is ignored and does not prolong it.
void Shake(const engine::Component& target, Object& transform, float duration) {
    // Entries of destroyed objects go first, so the list does not grow with them.
    std::erase_if(exclusiveShakingTransforms, [](const Ref<Object>& object) { return !object; });
    const bool isShaking = std::ranges::count(exclusiveShakingTransforms, Ref(transform)) > 0;
    if (isShaking || !target.isActiveAndEnabled()) return;
    exclusiveShakingTransforms.push_back(transform);
    if (!transform.get<engine::Nudge>()) transform.add<engine::Nudge>();
    // The movement goes into the offset of a Nudge, added on first use, and not into the object's
    // own position.
    const auto moveTo = [nudge = Ref<engine::Nudge>(transform.get<engine::Nudge>())](float offset) {
        if (nudge) nudge->offset.x = offset;
    };
    const auto swing = [moveTo](float progress) {
        // Two full swings of 10 units each way: the first peak is at an eighth of the duration,
        // and the sine is back at zero at the end.
        moveTo(10 * std::sin(4 * std::numbers::pi_v<float> * progress));
    };
    const auto settle = [moveTo, object = Ref(transform)] {
        moveTo(0);
        // Leaving the list is what allows the object to be shaken again.
        std::erase(exclusiveShakingTransforms, object);
    };
    engine::routines().start(KVTExtensions::FromToLerpCoroutineGameTime(0, 1, duration, 0, swing, settle));
}

}  // namespace IEnumeratorExtensions

}  // namespace Quorvane::KVT
