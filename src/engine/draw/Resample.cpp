#include "engine/draw/Resample.h"

#include <algorithm>
#include <vector>

namespace engine {
namespace {

using Pixel [[gnu::vector_size(16)]] = float;  // blue, green, red, alpha; one machine register

Pixel unpack(std::uint32_t pixel) {
    return Pixel{float(pixel & 255), float(pixel >> 8 & 255), float(pixel >> 16 & 255), float(pixel >> 24)};
}

// The curve overshoots at sharp edges; no colour may exceed its alpha.
std::uint32_t pack(Pixel pixel) {
    const auto alpha = std::uint32_t(std::clamp(pixel[3] + .5f, 0.f, 255.f));
    std::uint32_t result = alpha << 24;
    for (int i = 0; i < 3; ++i)
        result |= std::min(std::uint32_t(std::max(pixel[i] + .5f, 0.f)), alpha) << 8 * i;
    return result;
}

float cubic(float x) {
    x = std::abs(x);
    if (x < 1) return (1.5f * x - 2.5f) * x * x + 1;
    return x < 2 ? ((-.5f * x + 2.5f) * x - 4) * x + 2 : 0;
}

// For each result pixel along one side, what it takes from which source pixels.
class Weights {
public:
    Weights(float start, float length, int sourceCount, int count) {
        const float step = length / float(count), reach = std::max(step, 1.f);
        taps_ = int(std::ceil(4 * reach)) + 1;
        for (int i = 0; i < count; ++i) {
            const float middle = start + (float(i) + .5f) * step - .5f;
            const int first = int(std::ceil(middle - 2 * reach));
            float sum = 0;
            for (int tap = 0; tap < taps_; ++tap) {
                sources_.push_back(std::clamp(first + tap, 0, sourceCount - 1));
                weights_.push_back(cubic((float(first + tap) - middle) / reach));
                sum += weights_.back();
            }
            for (int tap = 0; tap < taps_; ++tap) weights_[std::size_t(i * taps_ + tap)] /= sum;
        }
    }

    int taps() const { return taps_; }
    const int* sources(int i) const { return &sources_[std::size_t(i * taps_)]; }
    const float* weights(int i) const { return &weights_[std::size_t(i * taps_)]; }

private:
    int taps_;
    std::vector<int> sources_;
    std::vector<float> weights_;
};

// Source rows, already resampled across, kept as long as the rows below need them.
class Rows {
public:
    Rows(const Bitmap& from, const Weights& across, int width, int kept)
        : from_(from),
          across_(across),
          width_(width),
          numbers_(kept, -1),
          pixels_(std::size_t(kept) * width),
          source_(from.width()) {}

    const Pixel* get(int number) {
        const std::size_t slot = std::size_t(number) % numbers_.size();
        Pixel* row = &pixels_[slot * width_];
        if (numbers_[slot] == number) return row;
        numbers_[slot] = number;
        std::ranges::transform(from_.row(number), source_.begin(), unpack);
        for (int x = 0; x < width_; ++x) {
            const int* sources = across_.sources(x);
            const float* weights = across_.weights(x);
            Pixel sum{};
            for (int tap = 0; tap < across_.taps(); ++tap) sum += source_[sources[tap]] * weights[tap];
            row[x] = sum;
        }
        return row;
    }

private:
    const Bitmap& from_;
    const Weights& across_;
    const int width_;
    std::vector<int> numbers_;
    std::vector<Pixel> pixels_, source_;
};

}  // namespace

Bitmap resample(const Bitmap& from, const Rect& part, int width, int height) {
    const Weights across(part.x, part.width, from.width(), width),
        down(part.y, part.height, from.height(), height);
    Rows rows(from, across, width, down.taps());
    Bitmap result(width, height);
    std::vector<Pixel> sums(width);
    for (int y = 0; y < height; ++y) {
        std::ranges::fill(sums, Pixel{});
        for (int tap = 0; tap < down.taps(); ++tap) {
            const float weight = down.weights(y)[tap];
            if (weight == 0) continue;
            const Pixel* row = rows.get(down.sources(y)[tap]);
            for (int x = 0; x < width; ++x) sums[x] += row[x] * weight;
        }
        std::ranges::transform(sums, result.row(y).begin(), pack);
    }
    cairo_surface_mark_dirty(result.surface());
    return result;
}

}  // namespace engine
