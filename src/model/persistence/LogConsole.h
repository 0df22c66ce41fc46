#pragma once

#include <string>

namespace Quorvane::KVT {

// What happens to saved games and settings, for the log and for the consoles of developers.
void LogConsole(const std::string& message, bool isError = false);

}  // namespace Quorvane::KVT
