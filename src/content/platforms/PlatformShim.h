#pragma once

#include <string>

namespace Quorvane::KVT::PlatformShim {

inline constexpr bool ISLOWRES = false, ISWIN8 = false;

std::string getUserName();  // the default name of the player's character

}  // namespace Quorvane::KVT::PlatformShim
