/*
 * Turns office numbers into the file paths under which pictures are held. Two tables' worth of
 * names, large pictures and computers, are kept per office, and the static key functions put
 * folder and extension around each name. getLevelResources walks the offices and collects the keys
 * of those asked for.
 */
#include "app/ResourceKeys.h"

#include <algorithm>

namespace Quorvane::KVT {
namespace {

std::string keyOf(std::string_view folder, std::string_view file) {
    return "./images/" + std::string(folder) + "/" + std::string(file) + ".png";
}

struct LevelFiles {
    std::vector<std::string_view> levels, superb;
};
// The index is the office number less one, so a further office needs a row here and a higher upper
// bound in both the check and the loop of getLevelResources.
const LevelFiles levelFiles[] = {
    {{"level1"}, {}},
    {{"level2a", "level2b", "level2c"}, {"level2C1", "level2C2", "level2C2Keyboard", "level2C3", "level2C4"}},
    {{"level3a", "level3b", "level3c"}, {"level3C1", "level3C2", "level3C2Keyboard", "level3C3", "level3C4"}},
    {{"level4a", "level4b", "level4c", "level4d", "level4e", "level4f", "level4g", "level4h", "level4i",
      "level4j"},
     {"level4C1", "level4C2", "level4C2Keyboard"}},
};

}  // namespace

std::string ResourceKeys::LevelKey(std::string_view file) { return keyOf("levels", file); }
std::string ResourceKeys::SuperbKey(std::string_view file) { return keyOf("superb", file); }
std::string ResourceKeys::PreviewKey(std::string_view part) { return keyOf("player", part); }

ResourceKeys::Keys ResourceKeys::getLevelResources(const std::vector<int>& levels) const {
    if (levels.empty())
        log_.Error(
            "arguments.Count == 0. You should not invoke this method without any arguments as this doesn't "
            "make sense.");
    if (std::ranges::any_of(levels, [](int level) { return level < 1 || level > 4; }))
        log_.Error("Invalid id given in arguments. All arguments must be between (and including) 1 and 4");
    Keys keys;
    // Walking the offices rather than the arguments gives a fixed order and drops duplicates: {2,
    // 1, 2} yields the one key of office 1, then the three large pictures and five computers of
    // office 2. Numbers outside 1 to 4 never reach the table.
    for (int level = 1; level <= 4; ++level) {
        if (std::ranges::find(levels, level) == levels.end()) continue;
        for (const auto file : levelFiles[level - 1].levels) keys.push_back(LevelKey(file));
        for (const auto file : levelFiles[level - 1].superb) keys.push_back(SuperbKey(file));
    }
    return keys;
}

}  // namespace Quorvane::KVT
