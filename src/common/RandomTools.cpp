#include "common/RandomTools.h"

#include <random>

namespace Quorvane::Common::RandomTools {

static std::mt19937& source() {
    static std::mt19937 random(std::random_device{}());
    return random;
}

void SetSeed(std::uint32_t seed) { source().seed(seed); }

std::size_t Index(std::size_t count) { return source()() % count; }

}  // namespace Quorvane::Common::RandomTools
