/*
 * Fills one shared converter set with the member names to omit; the constructor runs once, on the
 * first Instance() call, and callers get const access only.
 */
#include "common/util/BehaviourContractResolver.h"

namespace Quorvane::Common {

BehaviourContractResolver::BehaviourContractResolver() {
    leaveOut({"object", "name", "transform", "rect", "blueprint", "parent", "world", "children", "components",
              "siblingIndex", "enabled", "isEnabled", "isActive", "isActiveSelf", "isActiveAndEnabled",
              "isDestroyed", "worldPosition", "worldScale"});
}

const BehaviourContractResolver& BehaviourContractResolver::Instance() {
    static const BehaviourContractResolver resolver;
    return resolver;
}

}  // namespace Quorvane::Common
