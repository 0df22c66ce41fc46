/*
 * Collects the picture keys of the offices asked for, from one fixed table. Wrong arguments are
 * logged as errors but do not stop the call.
 */
#include "app/resources/ResourceKeys.h"

#include <algorithm>

namespace Quorvane::KVT {

const std::vector<std::string_view>& ResourceKeys::KeysOfLevel(int level) {
    static const std::vector<std::string_view> keys[] = {
        {Level1Custom},
        {Level2CustomA, Level2CustomB, Level2CustomC, Level2C1, Level2C2, Level2C2Keyboard, Level2C3,
         Level2C4},
        {Level3CustomA, Level3CustomB, Level3CustomC, Level3C1, Level3C2, Level3C2Keyboard, Level3C3,
         Level3C4},
        {Level4CustomA, Level4CustomB, Level4CustomC, Level4CustomD, Level4CustomE, Level4CustomF,
         Level4CustomG, Level4CustomH, Level4CustomI, Level4CustomJ, Level4C1, Level4C2, Level4C2Keyboard},
    };
    // Office 1 is at index 0.
    return keys[level - 1];
}

ResourceKeys::Keys ResourceKeys::getLevelResources(const std::vector<int>& levels) const {
    if (levels.empty())
        log_.Error(
            "arguments.Count == 0. You should not invoke this method without any arguments as this doesn't "
            "make sense.");
    if (std::ranges::any_of(levels, [](int level) { return level < 1 || level > 4; }))
        log_.Error("Invalid id given in arguments. All arguments must be between (and including) 1 and 4");
    Keys keys;
    // Going through the offices rather than the arguments sorts them, drops duplicates and passes
    // over invalid ids: {3, 1, 3, 7} gives the one key of office 1, then the eight of office 3.
    for (int level = 1; level <= 4; ++level)
        if (std::ranges::find(levels, level) != levels.end())
            keys.insert(keys.end(), KeysOfLevel(level).begin(), KeysOfLevel(level).end());
    return keys;
}

}  // namespace Quorvane::KVT
