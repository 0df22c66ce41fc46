/*
 * Sets the pointer mode, then builds the listed scenes under the scene root.
 */
#include "common/controller/ApplicationStartHelper.h"

#include "engine/core/Engine.h"
#include "engine/scene/Scenes.h"
#include "engine/services/Device.h"

namespace Quorvane::Common {

void ApplicationStartHelper::start() {
    // The flag is set before any work, so a start without a list also counts as the one run.
    if (std::exchange(isInitialized_, true)) return;
    engine::Device::showPointer(showCursor, lockCursor);
    if (!templatesToInstantiate) return log_.Error(Logger::Channel4, "Cannot instantiate prefabs - null");
    for (const std::string& name : *templatesToInstantiate) engine::scenes().make(name, engine::sceneRoot());
}

}  // namespace Quorvane::Common
