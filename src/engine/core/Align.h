#pragma once

#include "engine/core/Math.h"
#include "engine/data/Reflect.h"

namespace engine {

enum class Align {
    UpperLeft,
    UpperCenter,
    UpperRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    LowerLeft,
    LowerCenter,
    LowerRight
};
ENUM_NAMES(Align, UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft,
           LowerCenter, LowerRight);

constexpr Align mirrored(Align align) { return Align(int(align) / 3 * 3 + 2 - int(align) % 3); }

// 0 to 1, from the bottom left corner.
constexpr Vec2 fractionOf(Align align) { return {float(int(align) % 3) / 2, 1 - float(int(align) / 3) / 2}; }

}  // namespace engine
