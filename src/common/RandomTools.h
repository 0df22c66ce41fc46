#pragma once

#include <cstddef>
#include <cstdint>
#include <vector>

// The shared source for chances that no save keeps. Equal seeds and equal calls give equal results.
namespace Quorvane::Common::RandomTools {

void SetSeed(std::uint32_t seed);
std::size_t Index(std::size_t count);  // 0 to count - 1

template <class T>
T GetRandomElement(const std::vector<T>& list) {
    return list.empty() ? T{} : list[Index(list.size())];
}

}  // namespace Quorvane::Common::RandomTools
