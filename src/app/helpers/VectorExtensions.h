#pragma once

#include <algorithm>
#include <vector>

#include "engine/core/Math.h"

namespace Quorvane::KVT::VectorExtensions {

// The smallest and the largest of each coordinate; the list must not be empty.
inline engine::Vec2 Min(const std::vector<engine::Vec2>& vects) {
    engine::Vec2 least = vects.at(0);
    for (const engine::Vec2 v : vects) least = {std::min(least.x, v.x), std::min(least.y, v.y)};
    return least;
}
inline engine::Vec2 Max(const std::vector<engine::Vec2>& vects) {
    engine::Vec2 most = vects.at(0);
    for (const engine::Vec2 v : vects) most = {std::max(most.x, v.x), std::max(most.y, v.y)};
    return most;
}

// How far along the way from a to b the value lies: 0 at a, 1 at b, more beyond it.
inline float InverseLerp(engine::Vec2 a, engine::Vec2 b, engine::Vec2 value) {
    const auto dot = [](engine::Vec2 v, engine::Vec2 w) { return v.x * w.x + v.y * w.y; };
    return dot(b - a, value - a) / dot(b - a, b - a);
}

}  // namespace Quorvane::KVT::VectorExtensions
