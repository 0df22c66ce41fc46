#pragma once

#include "common/panels/GUITools.h"

namespace engine {
class Component;
class Object;
}  // namespace engine

// Routines that animate a value or an object. Durations are in seconds of the frame clock, which runs on
// while the game is paused.
namespace Quorvane::KVT {

namespace KVTExtensions {

using Common::GUITools::Finish;
using Common::GUITools::Update;

// Reports `from` at once, waits for the delay, then moves to `to`. The second takes its time from the given
// function; if that is empty, only the finish is called.
engine::Routine FromToLerpCoroutineGameTime(float from, float to, float duration, float startDelay,
                                            Update update, Finish finish = {});
engine::Routine FromToLerpCoroutineCustomTime(Common::GUITools::Value getCustomTime, float from, float to,
                                              float duration, float startDelay, Update update,
                                              Finish finish = {});

// Scales an element up and back.
void BumpAnimation(engine::Object& element, float duration, float scaleMax = 0.1f, float delay = 0);

void StopCoroutineSafe(engine::RoutineId routine, engine::Component& owner);  // an empty id is fine

}  // namespace KVTExtensions

namespace IEnumeratorExtensions {

using Callback = std::function<void()>;
using TimeScale = std::function<float()>;  // 1 is the normal pace, 0 holds, infinity jumps to the end

// Each callback may be missing. The finish follows one frame after the last value.
engine::Routine LerpScaleable(float from, float to, float duration, Common::GUITools::Update update,
                              TimeScale timeScale, Callback onFinished = {});
engine::Routine WaitScaleable(float time, TimeScale timeScale);

// For the global scheduler. The second starts its wait there, so the wait outlives the caller's component.
inline constexpr auto& LerpScaleableScheduled = LerpScaleable;
engine::Routine WaitScaleableScheduled(float time, TimeScale timeScale);

void Blink(float time, Callback onStart, Callback onEnd);
// Sideways, to signal a refusal. Does nothing while the target is inactive or the object is shaking already.
void Shake(const engine::Component& target, engine::Object& transform, float duration);

}  // namespace IEnumeratorExtensions

}  // namespace Quorvane::KVT
