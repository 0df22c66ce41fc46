#include "content/platforms/PlatformShim.h"

#include "app/helpers/KVTExtensions.h"

namespace Quorvane::KVT {

std::string PlatformShim::getUserName() { return KVTExtensions::localize("Player"); }

}  // namespace Quorvane::KVT
