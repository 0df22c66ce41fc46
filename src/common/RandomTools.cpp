#include "common/RandomTools.h"

#include <random>

#include "engine/core/Random.h"

namespace Quorvane::Common::RandomTools {

static std::mt19937& source() {
    static std::mt19937 random(std::random_device{}());
    return random;
}

void SetSeed(std::uint32_t seed) { source().seed(seed); }

std::size_t Index(std::size_t count) { return source()() % count; }

int RangeNotSameTwice(int minInclusive, int maxExclusive, int last) {
    int drawn = engine::randomRange(minInclusive, maxExclusive);
    while (drawn == last && maxExclusive - minInclusive > 1)
        drawn = engine::randomRange(minInclusive, maxExclusive);
    return drawn;
}

bool ThrowCoin(float probability) { return probability > 0 && engine::randomValue() <= probability; }

}  // namespace Quorvane::Common::RandomTools
