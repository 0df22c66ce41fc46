#include "engine/draw/Blur.h"

#include <algorithm>
#include <array>
#include <vector>

#include "engine/draw/Resample.h"

namespace engine {
namespace {

// The mean of each pixel's surroundings along one line; beyond the ends the last pixel repeats.
void average(const std::uint32_t* from, std::uint32_t* to, int count, int step, int radius) {
    const auto at = [&](int i) { return from[std::clamp(i, 0, count - 1)]; };
    std::array<std::uint32_t, 4> sums{};
    const auto add = [&](std::uint32_t pixel, std::uint32_t sign) {
        for (int c = 0; c < 4; ++c) sums[c] += sign * (pixel >> 8 * c & 255);
    };
    for (int i = -radius; i <= radius; ++i) add(at(i), 1);
    const std::uint32_t size = 2 * radius + 1, factor = (1u << 16) / size, half = 1u << 15;
    for (int i = 0; i < count; ++i) {
        std::uint32_t pixel = 0;
        for (int c = 0; c < 4; ++c) pixel |= std::min(255u, (sums[c] * factor + half) >> 16) << 8 * c;
        to[std::ptrdiff_t(i) * step] = pixel;
        add(at(i + radius + 1), 1);
        add(at(i - radius), -1u);
    }
}

// Also transposes the picture, so that both directions run along rows.
void averageRows(const std::vector<std::uint32_t>& from, std::vector<std::uint32_t>& to, int width,
                 int height, int radius) {
    for (int y = 0; y < height; ++y) average(&from[std::size_t(y) * width], &to[y], width, height, radius);
}

}  // namespace

void blur(Bitmap& bitmap, float sigma) {
    // Three box filters come close to the bell curve.
    const int radius = int(std::lround((std::sqrt(4 * sigma * sigma + 1) - 1) / 2));
    if (radius < 1) return;
    const int width = bitmap.width(), height = bitmap.height();
    std::vector<std::uint32_t> pixels(std::size_t(width) * height), turned(pixels.size());
    for (int y = 0; y < height; ++y) std::ranges::copy(bitmap.row(y), &pixels[std::size_t(y) * width]);
    for (int i = 0; i < 3; ++i) {
        averageRows(pixels, turned, width, height, radius);
        averageRows(turned, pixels, height, width, radius);
    }
    for (int y = 0; y < height; ++y)
        std::copy_n(&pixels[std::size_t(y) * width], width, bitmap.row(y).begin());
    cairo_surface_mark_dirty(bitmap.surface());
}

Texture blurredBackdrop(Renderer& renderer, const std::function<void()>& drawing, float strength) {
    const int width = int(renderer.size().x), height = int(renderer.size().y);
    const float unit = float(height) / 750;  // sizes are given for the reference height
    const float sigma = 7 * strength * unit;
    const int coarser = strength >= 0.5f ? 4 : sigma > 1.8f ? 2 : 1;  // fewer pixels are blurred faster
    Bitmap shown;
    renderer.drawInto(renderer.createTarget(width, height), [&] {
        drawing();
        shown = renderer.read();
    });
    Bitmap small = resample(shown, {0, 0, float(width), float(height)}, width / coarser, height / coarser);
    blur(small, sigma / float(coarser));
    const Pen pen(small);
    cairo_set_source_rgba(pen, .169, .106, .271, .46 * strength);
    cairo_paint(pen);
    return renderer.upload(
        resample(small, {0, 0, float(small.width()), float(small.height())}, width, height));
}

}  // namespace engine
