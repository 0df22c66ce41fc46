#pragma once

#include "engine/core/Object.h"
#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

// Lets its object roll upwards without end, like credits; a finger can pull it.
class AutoScrollVertical : public engine::Component {
public:
    float scrollSpeedFactor = 1;       // units a second
    float scrollSpeedFactorTouch = 1;  // of the finger's way

    REFLECT(AutoScrollVertical, scrollSpeedFactor, scrollSpeedFactorTouch);

    void ResetPositionToStart();

    void awake() override;
    void enabled() override { wasTouchingLastFrame_ = false; }
    void update() override;

private:
    engine::Vec2 positionOnAwake_, touchLastFrame_;
    bool isAwake_ = false, wasTouchingLastFrame_ = false;
};

}  // namespace Quorvane::KVT
