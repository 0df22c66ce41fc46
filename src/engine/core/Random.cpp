#include "engine/core/Random.h"

#include <cstdio>
#include <random>

namespace engine {
namespace {

std::mt19937& numbers() {
    static std::mt19937 source(std::random_device{}());
    return source;
}

// A seed of 32 bits would soon let two machines draw the same identifiers.
std::mt19937_64 randomlySeeded() {
    std::random_device device;
    std::seed_seq seeds{device(), device(), device(), device(), device(), device(), device(), device()};
    return std::mt19937_64(seeds);
}

std::mt19937_64& identifiers() {
    static std::mt19937_64 source = randomlySeeded();
    return source;
}

}  // namespace

float randomValue() { return float(numbers()()) / float(std::mt19937::max()); }

int randomRange(int min, int end) {
    return end > min ? min + int(numbers()() % std::uint32_t(end - min)) : min;
}

std::string randomId() {
    const std::uint64_t high = (identifiers()() & ~0xF000ull) | 0x4000ull;
    const std::uint64_t low = (identifiers()() & ~(3ull << 62)) | 2ull << 62;
    char text[37];
    std::snprintf(text, sizeof text, "%08x-%04x-%04x-%04x-%012llx", unsigned(high >> 32),
                  unsigned(high >> 16 & 0xFFFF), unsigned(high & 0xFFFF), unsigned(low >> 48),
                  static_cast<unsigned long long>(low & 0xFFFFFFFFFFFF));
    return text;
}

void seedRandom(std::uint32_t seed) {
    numbers().seed(seed);
    identifiers().seed(seed);
}

}  // namespace engine
