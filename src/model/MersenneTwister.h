#pragma once

#include <cstdint>
#include <random>

namespace Quorvane::KVT {

// The game's seeded generator. Equal seeds give equal sequences on every machine.
class MersenneTwister {
public:
    MersenneTwister();                            // seeded from the clock
    explicit MersenneTwister(std::int64_t seed);  // throws std::invalid_argument for a negative one

    std::uint32_t genrand_uint32() { return std::uint32_t(generator_()); }
    double random() { return genrand_uint32() * 0x1p-32; }  // from 0 to below 1
    double randomSign() { return random() < 0.5 ? -1 : 1; }
    void discard(std::uint64_t draws) { generator_.discard(draws); }

private:
    std::mt19937 generator_;
};

}  // namespace Quorvane::KVT
