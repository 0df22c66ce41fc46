#pragma once

#include <chrono>
#include <cstdint>
#include <functional>
#include <string>
#include <string_view>

#include "engine/core/Routine.h"

namespace engine {
class Animator;
}

// Values that move over time, as routines that report them once a frame, and a few number texts.
//
//     startRoutine(GUITools::FromToLerpCoroutineRealTime(0, 1, 0.3f, 0, [this](float a) { ... }, {}));
namespace Quorvane::Common::GUITools {

using Update = std::function<void(float)>;
using Finish = std::function<void()>;
using Value = std::function<float()>;

// From one value to another. These differ in their clocks: the start delay of the first two waits on the
// frame clock and takes at least one frame, then they run on real time and on the frame clock.
engine::Routine FromToLerpCoroutine(float from, float to, float duration, float startDelay, Update update,
                                    Finish finish);
engine::Routine FromToLerpCoroutineGameTime(float from, float to, float duration, float startDelay,
                                            Update update, Finish finish);
engine::Routine FromToLerpCoroutineRealTime(float from, float to, float duration, float startDelay,
                                            Update update, Finish finish);
engine::Routine FromToLerpCoroutineCustomTime(Value getCustomTime, float from, float to, float duration,
                                              float startDelay, Update update, Finish finish);
// Reports shares of max, or of the last value if max is 0.
engine::Routine FromToNormalizedLerpCoroutine(float from, float to, float max, float duration,
                                              float startDelay, Update update);

// Follows a moving target at the given speeds upwards and downwards, until it is stopped.
engine::Routine InterpolateToForeverCoroutineRealTime(Value currentValue, Value targetValue,
                                                      float speedPositive, float speedNegative,
                                                      Update update);

engine::Routine WaitForSecondsRealTime(double seconds);  // 0 or less ends without waiting a frame
engine::Routine DelayForSeconds(Finish callback, double delay);
engine::Routine DelayUntilAnimationFinished(const engine::Animator& animator,
                                            Finish callback);  // its current clip

std::string GetTimeString(float seconds, bool addSpaceBetweenUnits = false);  // 1h2m05s
std::string GetTimeString(std::chrono::seconds timeSpan, bool addSpaceBetweenUnits);
std::string FormatCashNumber(std::int32_t cashNumber, std::string_view separator);

}  // namespace Quorvane::Common::GUITools
