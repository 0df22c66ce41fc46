#pragma once

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <type_traits>
#include <utility>
#include <vector>

// The shared source for chances that no save keeps. Equal seeds and equal calls give equal results.
namespace Quorvane::Common::RandomTools {

void SetSeed(std::uint32_t seed);
std::size_t Index(std::size_t count);  // 0 to count - 1

template <class T>
T GetRandomElement(const std::vector<T>& list) {
    return list.empty() ? T{} : list[Index(list.size())];
}
template <class T>
T GetRandomElement(std::vector<T> list, const std::type_identity_t<T>& excludedElement) {
    if (const auto found = std::ranges::find(list, excludedElement); found != list.end()) list.erase(found);
    return GetRandomElement(list);
}

template <class T>
void Shuffle(std::vector<T>& list) {
    for (std::size_t n = list.size(); n > 1; --n) std::swap(list[Index(n)], list[n - 1]);
}

// These draw from the engine's source instead.
int RangeNotSameTwice(int minInclusive, int maxExclusive, int last);
bool ThrowCoin(float probability);

}  // namespace Quorvane::Common::RandomTools
