#include "common/panels/CachedComponentsBehaviour.h"

#include <cmath>
#include <numbers>

namespace Quorvane::Common {

static constexpr float degreesPerRadian = 180 / std::numbers::pi_v<float>;

float CachedComponentsBehaviour::Rotation() const {
    float degrees = 0;
    for (const engine::Object* above = &object(); above; above = above->parent())
        degrees += above->transform.rotation;
    return degrees;
}

engine::Vec2 CachedComponentsBehaviour::Right() const {
    const float angle = Rotation() / degreesPerRadian;
    return {std::cos(angle), std::sin(angle)};
}

void CachedComponentsBehaviour::SetRight(engine::Vec2 direction) {
    SetRotation(std::atan2(direction.y, direction.x) * degreesPerRadian);
}

}  // namespace Quorvane::Common
