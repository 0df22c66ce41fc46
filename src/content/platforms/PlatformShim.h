#pragma once

#include <string>

namespace Quorvane::KVT::PlatformShim {

inline constexpr bool ISLOWRES = false, ISWIN8 = false;

std::string getUserName();  // what the player's character is called until it has a name

}  // namespace Quorvane::KVT::PlatformShim
