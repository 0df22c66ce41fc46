#pragma once

#include <concepts>
#include <cstdint>
#include <random>
#include <vector>

namespace Quorvane::KVT {

// The game's seeded generator. Equal seeds give equal sequences on every machine.
class MersenneTwister {
public:
    MersenneTwister();                            // seeded from the clock
    explicit MersenneTwister(std::int64_t seed);  // throws std::invalid_argument if negative
    explicit MersenneTwister(std::unsigned_integral auto s) { init_genrand(s); }
    explicit MersenneTwister(const std::vector<std::uint64_t>& key) { init_by_array(key); }

    void init_genrand(std::uint64_t s) { generator_.seed(std::uint32_t(s)); }
    void init_by_array(const std::vector<std::uint64_t>& key);  // throws std::out_of_range for an empty key

    std::uint32_t genrand_uint32() { return std::uint32_t(generator_()); }
    double random() { return genrand_uint32() * 0x1p-32; }                    // from 0 to below 1
    double genrand_real1() { return genrand_uint32() * (1 / 4294967295.0); }  // from 0 to 1
    int genrand_N(int n) { return int(n * 0x1p-32 * genrand_uint32()); }      // from 0 to below n
    double randomSign() { return random() < 0.5 ? -1 : 1; }
    void discard(std::uint64_t draws) { generator_.discard(draws); }

private:
    // std::mt19937 with numbers of 32 bits: that one takes twice the room and time, and many are made.
    std::mersenne_twister_engine<std::uint32_t, 32, 624, 397, 31, 0x9908b0df, 11, 0xffffffff, 7, 0x9d2c5680,
                                 15, 0xefc60000, 18, 1812433253>
        generator_;
};

}  // namespace Quorvane::KVT
