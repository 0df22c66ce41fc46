#pragma once

#include <cstdint>
#include <random>

namespace Quorvane::Common {

// An independent random generator. Equal seeds give equal sequences; without one, each starts differently.
class CustomRandom {
public:
    CustomRandom() : customRandom_(std::random_device{}()) {}
    explicit CustomRandom(std::uint32_t seed) : customRandom_(seed) {}

    void SetSeed(std::uint32_t seed) { customRandom_.seed(seed); }
    float Value() { return float(Draw()); }  // 0 to 1
    float Range(float min, float max) { return float(Draw() * double(max - min) + double(min)); }
    int Range(int min, int max);  // min to max - 1, or min if they are equal

private:
    double Draw() { return customRandom_() / 4294967296.0; }

    std::mt19937 customRandom_;
};

}  // namespace Quorvane::Common
