#include "model/MersenneTwister.h"

#include <cmath>
#include <stdexcept>

#include "common/logging/Logger.h"
#include "model/Date.h"

namespace Quorvane::KVT {

MersenneTwister::MersenneTwister() : MersenneTwister(std::llround(Date::now())) {}

MersenneTwister::MersenneTwister(std::int64_t seed) : generator_(std::uint32_t(seed)) {
    static const Common::Logger log("Quorvane.KVT.MersenneTwister");
    if (seed >= 0) return;
    log.Error("number to convert < 0. Random will not work as expected. number: " + std::to_string(seed));
    throw std::invalid_argument("a seed cannot be negative");
}

}  // namespace Quorvane::KVT
