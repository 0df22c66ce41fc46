#pragma once

#include <cstdint>
#include <string>

// Identifiers, and random numbers that no saved game depends on. Seed them to repeat a run.
namespace engine {

float randomValue();                // 0 to 1, both included
int randomRange(int min, int end);  // min to end - 1
std::string randomId();             // unique among all machines (a version 4 GUID in lower case)
void seedRandom(std::uint32_t seed);

}  // namespace engine
