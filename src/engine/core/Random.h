#pragma once

#include <cstdint>

// Random numbers that no saved game depends on. Seed them to repeat a run.
namespace engine {

float randomValue();                // 0 to 1, both included
int randomRange(int min, int end);  // min to end - 1
void seedRandom(std::uint32_t seed);

}  // namespace engine
