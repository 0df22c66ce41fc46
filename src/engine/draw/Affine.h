#pragma once

#include "engine/core/Math.h"

namespace engine {

// Carries local points onto the screen: where the unit steps and the zero point end up.
struct Affine {
    Vec2 x{1, 0}, y{0, 1}, origin;

    static constexpr Affine scaling(float factor) { return {{factor, 0}, {0, factor}, {}}; }
    static constexpr Affine moving(Vec2 by) { return {{1, 0}, {0, 1}, by}; }
    // First scaled, then turned counter-clockwise, then moved.
    static Affine placing(Vec2 position, Vec2 scale, float degrees) {
        const float angle = degrees * 3.14159265f / 180, c = std::cos(angle), s = std::sin(angle);
        return degrees == 0 ? Affine{{scale.x, 0}, {0, scale.y}, position}
                            : Affine{{c * scale.x, s * scale.x}, {-s * scale.y, c * scale.y}, position};
    }

    constexpr Vec2 operator()(Vec2 p) const { return x * p.x + y * p.y + origin; }
    constexpr Affine operator*(const Affine& inner) const {
        return {x * inner.x.x + y * inner.x.y, x * inner.y.x + y * inner.y.y, (*this)(inner.origin)};
    }
    constexpr bool isUpright() const { return x.y == 0 && y.x == 0 && x.x >= 0 && y.y >= 0; }
    Vec2 scale() const { return {x.length(), y.length()}; }
    constexpr bool operator==(const Affine&) const = default;
};

}  // namespace engine
