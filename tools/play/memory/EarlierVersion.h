#pragma once

#include <filesystem>
#include <string>

namespace elephant {

// A version of the game that notes no saves. It continues the newest of the automatic save and what the
// player saved by hand, plays on for some weeks and saves as usual. `bout` is what it adds to the company's
// memory. The result is the text that it saves; empty if there is nothing to continue.
//
// Nothing runs here: its files are written as it would leave them.
std::string playEarlierVersion(const std::filesystem::path& dataFolder, int bout, double now);

}  // namespace elephant
