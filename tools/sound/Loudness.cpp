#include "Loudness.h"

#include <ebur128.h>

#include <algorithm>
#include <cmath>
#include <functional>
#include <memory>

namespace {

constexpr double quietest = -120;  // used for silence, which the meter gives as minus infinity

using Meter = std::unique_ptr<ebur128_state, void (*)(ebur128_state*)>;

// Feeds the sound to a meter in tenths of a second, followed by silence for as long as one block lasts.
Meter measure(const Samples& stereo, const std::function<void(ebur128_state*)>& afterEachTenth) {
    constexpr size_t tenth = sampleRate / 10;
    Meter meter(ebur128_init(2, sampleRate, EBUR128_MODE_I),
                [](ebur128_state* state) { ebur128_destroy(&state); });
    Samples padded = stereo;
    padded.resize((stereo.size() / 2 / tenth + 4) * 2 * tenth);
    for (size_t at = 0; at < padded.size(); at += 2 * tenth) {
        ebur128_add_frames_float(meter.get(), &padded[at], tenth);
        afterEachTenth(meter.get());
    }
    return meter;
}

}  // namespace

float loudness(const Samples& stereo) {
    double whole = quietest;
    ebur128_loudness_global(measure(stereo, [](ebur128_state*) {}).get(), &whole);
    return float(std::max(whole, quietest));
}

float loudestMoment(const Samples& stereo) {
    double loudest = quietest;
    measure(stereo, [&](ebur128_state* meter) {
        double now = quietest;
        ebur128_loudness_momentary(meter, &now);
        loudest = std::max(loudest, now);
    });
    return float(loudest);
}

float peak(const Samples& stereo) {
    float most = 0;
    for (const float sample : stereo) most = std::max(most, std::abs(sample));
    return most;
}

float decibels(float gain) { return 20 * std::log10(std::max(gain, 1e-6f)); }
float gainOf(float decibels) { return std::pow(10.f, decibels / 20); }
