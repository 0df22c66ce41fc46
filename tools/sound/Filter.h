#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <numbers>

#include "Tone.h"

constexpr float pi = std::numbers::pi_v<float>;

// A first-order low pass: soft, and never rings.
class OnePole {
public:
    explicit OnePole(float hz) : step_(1 - std::exp(-2 * pi * hz / sampleRate)) {}
    float operator()(float in) { return state_ += step_ * (in - state_); }

private:
    float step_, state_ = 0;
};

// A second-order filter that gives low, band and high pass at once and stays stable while its cutoff moves.
class Filter {
public:
    explicit Filter(float hz, float resonance = 0.7f) : damping_(1 / resonance) { tune(hz); }

    void tune(float hz) { g_ = std::tan(pi * std::min(hz, 0.45f * sampleRate) / sampleRate); }

    Filter& operator()(float in) {
        high = (in - (damping_ + g_) * a_ - b_) / (1 + g_ * (g_ + damping_));
        band = g_ * high + a_;
        a_ = g_ * high + band;
        low = g_ * band + b_;
        b_ = g_ * band + low;
        return *this;
    }

    float low = 0, band = 0, high = 0;

private:
    float g_ = 0, damping_, a_ = 0, b_ = 0;
};

// The same numbers on every machine, so that generated sounds are reproducible.
class Noise {
public:
    explicit Noise(std::uint32_t seed) : state_(seed * 2654435761u + 12345u) {}

    float operator()() {  // -1 to 1
        state_ ^= state_ << 13;
        state_ ^= state_ >> 17;
        state_ ^= state_ << 5;
        return float(std::int32_t(state_)) / 2147483648.f;
    }

private:
    std::uint32_t state_;
};
