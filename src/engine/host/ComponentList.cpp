#include "engine/host/ComponentList.h"

#include <type_traits>

#include "engine/scene/ComponentTypes.h"
#include "registry/engine.h"

namespace engine {

void listComponents(ComponentTypes& types) {
    registry::engine([&]<class T>(std::string_view name) {
        if constexpr (std::is_default_constructible_v<T>) types.add<T>(name);
    });
}

}  // namespace engine
