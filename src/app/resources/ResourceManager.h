#pragma once

#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Event.h"
#include "engine/core/Routine.h"
#include "engine/core/Services.h"

namespace engine {
class Picture;
class Pictures;
}  // namespace engine

namespace Quorvane::KVT {

class GameConfig;

// Holds the large pictures while they are needed, by their ResourceKeys. Requests are not queued: two may run
// side by side.
class ResourceManager : public engine::Tracked {
public:
    using Keys = std::vector<std::string>;

    // Each carries the keys of the whole request.
    engine::Event<const Keys&> OnBeforeLoadResources, OnAfterLoadResources, OnBeforeUnloadResources,
        OnAfterUnloadResources;

    void ensureResources(Keys keys, std::function<void()> callback);  // calls back when all are there
    void removeResources(const Keys& keys);
    static void UnloadResources(const std::vector<const engine::Picture*>& assets);  // skips nulls
    const engine::Picture* GetLoadedResource(std::string_view key) const;

private:
    engine::Routine LoadResourcesCoroutine(Keys keys, std::function<void()> callback);

    static inline const Common::Logger log_{"Quorvane.KVT.ResourceManager"};
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<engine::Pictures> pictures_;
    std::map<std::string, const engine::Picture*, std::less<>> loadedResourcesMap_;
};

}  // namespace Quorvane::KVT
