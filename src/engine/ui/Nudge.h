#pragma once

#include "engine/core/Math.h"
#include "engine/core/Object.h"

namespace engine {

// Shifts a box from where the layout puts it, without disturbing its neighbours or its anchored position.
// It is the only way to move a member of a row or grid, which are placed anew in every frame.
struct Nudge : Component {
    Vec2 offset;
};

}  // namespace engine
