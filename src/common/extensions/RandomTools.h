#pragma once

#include <algorithm>
#include <cstddef>
#include <cstdint>
#include <type_traits>
#include <utility>
#include <vector>

#include "common/util/CustomRandom.h"
#include "engine/core/Random.h"
#include "engine/data/Reflect.h"

// The shared generator for random numbers that no save keeps. Equal seeds and equal calls give equal results.
namespace Quorvane::Common::RandomTools {

inline CustomRandom Random;

inline void SetSeed(std::uint32_t seed) { Random.SetSeed(seed); }
inline std::size_t Index(std::size_t count) { return std::size_t(Random.Range(0, int(count))); }

template <class T>
T GetRandomElement(const std::vector<T>& list) {
    return list.empty() ? T{} : list[Index(list.size())];
}
template <class T>
T GetRandomElement(std::vector<T> list, const std::type_identity_t<T>& excludedElement) {
    if (const auto found = std::ranges::find(list, excludedElement); found != list.end()) list.erase(found);
    return GetRandomElement(list);
}

// The element at the index, or the default.
template <class T>
T GetElementSafe(const std::vector<T>& list, int index) {
    return index >= 0 && std::size_t(index) < list.size() ? list[std::size_t(index)] : T{};
}

template <class T>
void Shuffle(std::vector<T>& list) {
    for (std::size_t n = list.size(); n > 1; --n) std::swap(list[Index(n)], list[n - 1]);
}

// These draw from the engine's generator instead.
int RangeNotSameTwice(int minInclusive, int maxExclusive, int last);
bool ThrowCoin(float probability);
template <engine::NamedEnum T>
T GetRandomEnum() {
    constexpr auto all = enumNames(T{});
    return all.values[engine::randomRange(0, int(all.names.size()))];
}

}  // namespace Quorvane::Common::RandomTools
