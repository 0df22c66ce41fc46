#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>

#include "engine/data/Reflect.h"

// Points, rectangles and colours. Y grows upwards everywhere; the screen's origin is its bottom left corner.
namespace engine {

struct Vec2 {
    float x = 0, y = 0;

    constexpr Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
    constexpr Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
    constexpr Vec2 operator-() const { return {-x, -y}; }
    constexpr Vec2 operator*(Vec2 o) const { return {x * o.x, y * o.y}; }
    constexpr Vec2 operator*(float f) const { return {x * f, y * f}; }
    constexpr Vec2 operator/(Vec2 o) const { return {x / o.x, y / o.y}; }
    constexpr Vec2 operator/(float f) const { return {x / f, y / f}; }
    constexpr Vec2& operator+=(Vec2 o) { return *this = *this + o; }
    constexpr Vec2& operator-=(Vec2 o) { return *this = *this - o; }
    constexpr bool operator==(const Vec2&) const = default;
    float length() const { return std::hypot(x, y); }
};

struct Rect {
    float x = 0, y = 0, width = 0, height = 0;  // x, y: bottom left corner

    constexpr float right() const { return x + width; }
    constexpr float top() const { return y + height; }
    constexpr Vec2 position() const { return {x, y}; }
    constexpr Vec2 size() const { return {width, height}; }
    constexpr Vec2 center() const { return {x + width / 2, y + height / 2}; }
    // Half open, so that neighbours never share a point.
    constexpr bool contains(Vec2 p) const { return p.x >= x && p.x < right() && p.y >= y && p.y < top(); }
    constexpr bool operator==(const Rect&) const = default;

    constexpr Rect intersect(const Rect& o) const {
        const float left = std::max(x, o.x), bottom = std::max(y, o.y);
        return {left, bottom, std::max(0.f, std::min(right(), o.right()) - left),
                std::max(0.f, std::min(top(), o.top()) - bottom)};
    }
};

// Space on the four sides of a box.
struct Edges {
    float left = 0, top = 0, right = 0, bottom = 0;
    constexpr bool operator==(const Edges&) const = default;
};

// Straight (not premultiplied) colour, each part 0 to 1.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;
    REFLECT(Color, r, g, b, a);

    static constexpr Color fromHex(std::uint32_t rgb, float alpha = 1) {
        return {float(rgb >> 16 & 255) / 255, float(rgb >> 8 & 255) / 255, float(rgb & 255) / 255, alpha};
    }
    constexpr Color withAlpha(float alpha) const { return {r, g, b, alpha}; }
    constexpr Color operator*(Color o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
    constexpr bool operator==(const Color&) const = default;
};

template <class T>
constexpr T lerp(T from, T to, float t) {
    return from + (to - from) * t;
}
constexpr Color lerp(Color from, Color to, float t) {
    return {lerp(from.r, to.r, t), lerp(from.g, to.g, t), lerp(from.b, to.b, t), lerp(from.a, to.a, t)};
}

// Axis 0 is x, axis 1 is y.
inline float& along(Vec2& v, int axis) { return axis ? v.y : v.x; }
inline float along(const Vec2& v, int axis) { return axis ? v.y : v.x; }

}  // namespace engine
