#include "engine/draw/Sharpen.h"

#include <algorithm>
#include <cmath>
#include <vector>

namespace engine {
namespace {

using Bytes = std::vector<std::uint8_t>;

std::uint8_t smaller(std::uint8_t a, std::uint8_t b) { return std::min(a, b); }
std::uint8_t larger(std::uint8_t a, std::uint8_t b) { return std::max(a, b); }

// The smallest or largest value around each byte. At the left and right edge, where rows meet, this takes in
// a few pixels too many.
template <std::uint8_t pick(std::uint8_t, std::uint8_t)>
Bytes around(Bytes from, int width, int radius) {
    for (const int step : {4, 4 * width}) {
        Bytes to = from;
        for (int i = 1; i <= radius; ++i) {
            const std::ptrdiff_t offset = std::ptrdiff_t(i) * step;
            std::transform(from.begin(), from.end() - offset, to.begin() + offset, to.begin() + offset, pick);
            std::transform(from.begin() + offset, from.end(), to.begin(), to.begin(), pick);
        }
        from = std::move(to);
    }
    return from;
}

}  // namespace

// Colours move away from the middle of those around them, but never beyond: edges get steeper without a
// bright or dark seam.
void sharpen(Bitmap& bitmap, const PixelRect& part, float enlargement) {
    const int radius = int(std::lround(enlargement));
    const Bitmap cut = bitmap.cut(part);
    std::uint8_t* pixels = cairo_image_surface_get_data(cut.surface());
    const Bytes before(pixels, pixels + std::size_t(4) * part.width * part.height);
    const Bytes low = around<smaller>(before, part.width, radius);
    const Bytes high = around<larger>(before, part.width, radius);
    for (std::size_t i = 0; i < before.size(); ++i)
        pixels[i] =
            std::uint8_t(std::clamp(2 * before[i] - (low[i] + high[i]) / 2, int(low[i]), int(high[i])));
    cairo_surface_mark_dirty(cut.surface());
    const Pen pen(bitmap);
    cairo_set_operator(pen, CAIRO_OPERATOR_SOURCE);
    cairo_set_source_surface(pen, cut.surface(), part.x, part.y);
    cairo_rectangle(pen, part.x, part.y, part.width, part.height);
    cairo_fill(pen);
}

}  // namespace engine
