#pragma once

#include <string_view>
#include <type_traits>

#include "engine/core/Engine.h"
#include "engine/scene/ComponentTypes.h"

namespace Quorvane::Common {

// Registers the components that the build has found in a folder: scene files may name them, and other classes
// may inject the one that the scenes hold.
struct AddComponents {
    engine::Services& services;
    engine::ComponentTypes& types;

    template <class T>
    static T* findInScenes() {
        return engine::sceneRoot().find<T>();
    }
    template <class T>
    void operator()(std::string_view name) const {
        if constexpr (std::is_default_constructible_v<T>) {  // not the bases of others
            types.add<T>(name);
            services.borrow<T, findInScenes<T>>(name);
        }
    }
};

}  // namespace Quorvane::Common
