#include "model/MersenneTwister.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <stdexcept>

#include "common/logging/Logger.h"
#include "model/Date.h"

namespace Quorvane::KVT {
namespace {

// A seed sequence that hands a prepared state to the standard generator unchanged.
struct TwisterState {
    using result_type = std::uint32_t;
    std::array<result_type, std::mt19937::state_size> words;

    void generate(auto first, auto) const { std::ranges::copy(words, first); }
};

}  // namespace

MersenneTwister::MersenneTwister() : MersenneTwister(std::llround(Date::now())) {}

MersenneTwister::MersenneTwister(std::int64_t seed) : generator_(std::uint32_t(seed)) {
    static const Common::Logger log("Quorvane.KVT.MersenneTwister");
    if (seed >= 0) return;
    log.Error("number to convert < 0. Random will not work as expected. number: " + std::to_string(seed));
    throw std::invalid_argument("a seed cannot be negative");
}

// The array seeding of MT19937, which the standard library lacks.
void MersenneTwister::init_by_array(const std::vector<std::uint64_t>& key) {
    TwisterState state{{19650218}};
    auto& words = state.words;
    const auto spread = [](std::uint32_t word) { return word ^ (word >> 30); };
    for (std::uint32_t n = 1; n < words.size(); ++n) words[n] = 1812433253 * spread(words[n - 1]) + n;

    std::uint32_t i = 1;
    const auto mix = [&](std::uint32_t factor, std::uint32_t offset) {
        words[i] = (words[i] ^ (spread(words[i - 1]) * factor)) + offset;
        if (++i < words.size()) return;
        words.front() = words.back();
        i = 1;
    };
    for (std::size_t step = 0, j = 0; step < std::max(words.size(), key.size()); ++step) {
        mix(1664525, std::uint32_t(key.at(j) + j));
        j = (j + 1) % key.size();
    }
    for (std::size_t step = 1; step < words.size(); ++step) mix(1566083941, -i);
    words.front() = 0x80000000;
    generator_.seed(state);
}

}  // namespace Quorvane::KVT
