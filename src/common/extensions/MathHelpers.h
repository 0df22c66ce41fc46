#pragma once

#include <vector>

#include "engine/core/Math.h"

namespace Quorvane::Common::MathHelpers {

// The upper bound is tested first, which matters when the bounds have crossed.
constexpr double Clamp(double number, double min, double max) {
    return number > max ? max : number < min ? min : number;
}
constexpr double Clamp01(double number) { return Clamp(number, 0, 1); }
constexpr bool IsEven(int number) { return (number & 1) == 0; }
constexpr float MapTo(float value, float from1, float to1, float from2, float to2) {
    return (value - from1) / (to1 - from1) * (to2 - from2) + from2;
}

float MedianSlow(std::vector<float> numbers);  // of at least one

// The end point, or as far towards it as the distance allows.
engine::Vec2 GetConstrainedPosition(engine::Vec2 midPoint, engine::Vec2 endPoint, float maxDistance);
engine::Vec2 ClosestPointOnLine(engine::Vec2 a, engine::Vec2 b, engine::Vec2 point);  // between a and b

}  // namespace Quorvane::Common::MathHelpers
