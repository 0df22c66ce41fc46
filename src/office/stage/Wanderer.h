#pragma once

#include <vector>

#include "engine/core/Math.h"
#include "engine/core/Object.h"

namespace Quorvane::KVT {

class MovingSprite;

// Moves a sprite along a path, repeatedly, like a car outside or the light between two clouds.
class Wanderer : public engine::Component {
public:
    engine::Ref<MovingSprite> sprite;
    std::vector<engine::Vec2> way;  // each segment takes the same time
    float seconds = 0, rest = 0;    // of one pass; hidden between two passes
    float fade = 0;                 // seconds of fading in, and of fading out
    float time = 0;                 // since the current pass began

    void update() override;
};

}  // namespace Quorvane::KVT
