#pragma once

#include <algorithm>
#include <string_view>

#include "app/GameStates.h"

namespace Quorvane::KVT {

// Screens that nobody has built yet. Commands and menu pages that lead to them stay hidden; whoever builds
// one deletes its line.
inline constexpr std::string_view unfinishedScreens[] = {
    "",  // an array cannot be empty
};

inline bool isScreenFinished(std::string_view state) {
    return std::ranges::find(unfinishedScreens, state) == std::end(unfinishedScreens);
}

}  // namespace Quorvane::KVT
