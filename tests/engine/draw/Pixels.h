#pragma once

#include <ostream>

#include "engine/draw/Renderer.h"

namespace engine {

// What was drawn at a place counted from the lower left corner, as 0xRRGGBB.
inline std::uint32_t pixelAt(const Bitmap& shown, int x, int y) {
    return shown.row(shown.height() - 1 - y)[std::size_t(x)] & 0xffffff;
}

// The box around everything that differs from black.
inline Rect inkOf(const Bitmap& shown) {
    int left = shown.width(), right = 0, bottom = shown.height(), top = 0;
    for (int y = 0; y < shown.height(); ++y)
        for (int x = 0; x < shown.width(); ++x)
            if (pixelAt(shown, x, y) != 0) {
                left = std::min(left, x), right = std::max(right, x + 1);
                bottom = std::min(bottom, y), top = std::max(top, y + 1);
            }
    return right == 0 ? Rect{} : Rect{float(left), float(bottom), float(right - left), float(top - bottom)};
}

inline void PrintTo(const Rect& r, std::ostream* out) {
    *out << '{' << r.x << ", " << r.y << ", " << r.width << ", " << r.height << '}';
}

}  // namespace engine
