#pragma once

#include <vector>

#include "engine/core/Math.h"
#include "engine/core/Object.h"

namespace Quorvane::KVT {

class MovingSprite;

// Goes its way again and again, like a car outside or the light between two clouds.
class Wanderer : public engine::Component {
public:
    engine::Ref<MovingSprite> sprite;
    std::vector<engine::Vec2> way;  // with the same time for each part
    float seconds = 0, rest = 0;    // under way; out of sight before it comes again
    float fade = 0;                 // seconds in which it appears, and vanishes at the end
    float time = 0;                 // since it last set out

    void update() override;
};

}  // namespace Quorvane::KVT
