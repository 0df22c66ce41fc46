#include "engine/core/Random.h"

#include <random>

namespace engine {

static std::mt19937& generator() {
    static std::mt19937 source(std::random_device{}());
    return source;
}

float randomValue() { return float(generator()()) / float(std::mt19937::max()); }

int randomRange(int min, int end) {
    return end > min ? min + int(generator()() % std::uint32_t(end - min)) : min;
}

void seedRandom(std::uint32_t seed) { generator().seed(seed); }

}  // namespace engine
