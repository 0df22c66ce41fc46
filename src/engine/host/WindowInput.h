#pragma once

#include "engine/core/Math.h"

namespace engine {

class Input;

// Drains SDL's events since the last call: mouse, fingers, keys, typed text. Returns false when the
// window wants to close.
bool readWindowEvents(Input& input, Vec2 screenSize);

}  // namespace engine
