#pragma once

#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>

#include "engine/core/Engine.h"
#include "engine/scene/ComponentTypes.h"

namespace Quorvane::Common {

// A component of which the scenes hold one. Scene files may name it, and other classes inject it.
template <class T>
void addSceneService(engine::Services& services, engine::ComponentTypes& types, std::string_view name) {
    types.add<T>(name);
    services.single<T>(name, [name = std::string(name)] {
        T* component = engine::sceneRoot().find<T>();
        if (!component) throw std::logic_error("no loaded scene has a " + name);
        return std::shared_ptr<T>(std::shared_ptr<void>(), component);  // the scene owns it
    });
}

}  // namespace Quorvane::Common
