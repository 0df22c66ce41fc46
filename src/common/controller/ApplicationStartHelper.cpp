#include "common/controller/ApplicationStartHelper.h"

#include "common/logging/Logger.h"
#include "engine/core/Engine.h"
#include "engine/scene/Scenes.h"
#include "engine/services/Device.h"

namespace Quorvane::Common {

static const Logger log("Quorvane.Common.ApplicationStartHelper");

void ApplicationStartHelper::start() {
    if (std::exchange(isInitialized_, true)) return;
    engine::Device::showPointer(showCursor, lockCursor);
    if (templatesToInstantiate.empty()) log.Error(Logger::Channel4, "Cannot instantiate prefabs - null");
    for (const std::string& name : templatesToInstantiate)
        engine::scenes().make(name, engine::Engine::current().world.root());
}

}  // namespace Quorvane::Common
