#include "Loudness.h"

#include <algorithm>
#include <cmath>

#include "Filter.h"

namespace {

struct Biquad {
    double b0, b1, b2, a1, a2, z1 = 0, z2 = 0;

    double operator()(double in) {
        const double out = b0 * in + z1;
        z1 = b1 * in - a1 * out + z2;
        z2 = b2 * in - a2 * out;
        return out;
    }
};

// The head's lift of the high tones, and the ear's weakness for the low ones.
Biquad shelf() {
    const double k = std::tan(double(pi) * 1681.97445 / sampleRate), q = 0.70717524,
                 high = std::pow(10, 3.99984385 / 20);
    const double band = std::pow(high, 0.49966677), a0 = 1 + k / q + k * k;
    return {(high + band * k / q + k * k) / a0, 2 * (k * k - high) / a0, (high - band * k / q + k * k) / a0,
            2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0};
}
Biquad highPass() {
    const double k = std::tan(double(pi) * 38.13547 / sampleRate), q = 0.50032704, a0 = 1 + k / q + k * k;
    return {1, -2, 1, 2 * (k * k - 1) / a0, (1 - k / q + k * k) / a0};
}

double lufs(double power) { return -0.691 + 10 * std::log10(std::max(power, 1e-12)); }

// Power of overlapping blocks of 0.4 s, one each 0.1 s; the sound counts as surrounded by silence.
std::vector<double> blocks(const Samples& stereo) {
    constexpr size_t tenth = sampleRate / 10;
    std::vector<double> tenths(stereo.size() / 2 / tenth + 1);
    for (size_t side = 0; side < 2; ++side) {
        Biquad head = shelf(), ear = highPass();
        for (size_t i = 0; i < stereo.size() / 2; ++i) {
            const double weighted = ear(head(stereo[2 * i + side]));
            tenths[i / tenth] += weighted * weighted / tenth;
        }
    }
    std::vector<double> powers;
    for (size_t i = 0; i < tenths.size(); ++i) {
        double sum = 0;
        for (size_t j = i; j < std::min(i + 4, tenths.size()); ++j) sum += tenths[j];
        powers.push_back(sum / 4);
    }
    return powers;
}

double meanAbove(const std::vector<double>& powers, double limit) {
    double sum = 0, count = 0;
    for (const double power : powers)
        if (lufs(power) > limit) sum += power, ++count;
    return count > 0 ? sum / count : 0;
}

}  // namespace

float loudness(const Samples& stereo) {
    const auto powers = blocks(stereo);
    return float(lufs(meanAbove(powers, lufs(meanAbove(powers, -70)) - 10)));
}

float loudestMoment(const Samples& stereo) { return float(lufs(std::ranges::max(blocks(stereo)))); }

float peak(const Samples& stereo) {
    float most = 0;
    for (const float sample : stereo) most = std::max(most, std::abs(sample));
    return most;
}

float decibels(float gain) { return 20 * std::log10(std::max(gain, 1e-6f)); }
float gainOf(float decibels) { return std::pow(10.f, decibels / 20); }
