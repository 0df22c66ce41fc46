#pragma once

#include <cstdint>
#include <string>

namespace Quorvane::Common {

namespace DeviceHelpers {

std::string DeviceId();     // tells installations apart without saying which machine it is
std::int64_t LocalTicks();  // the local time in steps of 100 nanoseconds since the year 1

}  // namespace DeviceHelpers

// A name for this installation, made once and kept in a file of the player's.
namespace LocationController {

std::string GetLocationId();

}  // namespace LocationController

}  // namespace Quorvane::Common
