#include "events/Tutorial.h"

#include "app/helpers/KVTExtensions.h"

namespace Quorvane::KVT {

std::string Tutorial::getClickVerb() { return KVTExtensions::localize("tap", "verb"); }

}  // namespace Quorvane::KVT
