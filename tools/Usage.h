#pragma once

#include <algorithm>
#include <string_view>

// Whether --help stands anywhere among a program's arguments. Then it tells its usage and does nothing else.
inline bool isHelpAsked(int count, char** arguments) {
    return std::any_of(arguments + 1, arguments + count,
                       [](std::string_view argument) { return argument == "--help"; });
}
