/*
 * Draws from the engine's generator, with guards for the edge cases of a range and a probability.
 */
#include "common/extensions/RandomTools.h"

namespace Quorvane::Common::RandomTools {

int RangeNotSameTwice(int minInclusive, int maxExclusive, int last) {
    int drawn = engine::randomRange(minInclusive, maxExclusive);
    // A range of one value, such as 3 to 4, could never yield another, so it is not redrawn.
    while (drawn == last && maxExclusive - minInclusive > 1)
        drawn = engine::randomRange(minInclusive, maxExclusive);
    return drawn;
}

// Without the first test a draw of exactly 0 would succeed at probability 0.
bool ThrowCoin(float probability) { return probability > 0 && engine::randomValue() <= probability; }

}  // namespace Quorvane::Common::RandomTools
