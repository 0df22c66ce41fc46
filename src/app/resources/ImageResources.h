/*
 * Connects the loading and unloading of pictures with the components that show them, by a map from
 * key to holders that is built once, in awake.
 */
#pragma once

#include <map>
#include <string>
#include <vector>

#include "app/resources/ResourceManager.h"
#include "common/logging/Logger.h"
#include "common/panels/CachedComponentsBehaviour.h"

namespace Quorvane::KVT {

class AbstractImageResource;
class GameController;

// Passes loaded pictures to every AbstractImageResource below this object.
class ImageResources final : public Common::CachedComponentsBehaviour {
public:
    void awake() override;
    void start() override;

private:
    void CollectHolders();
    void ResourceManagerOnAfterLoadResources(const ResourceManager::Keys& keys);
    void ResourceManagerOnBeforeUnloadResources(const ResourceManager::Keys& keys);
    template <class Call>
    void ForEachHolder(const std::string& key, Call call) const;

    static inline const Common::Logger log_{"Quorvane.KVT.ImageResources"};
    engine::Inject<GameController> gameController_;
    engine::Inject<ResourceManager> resourceManager_;
    // One key can have several holders; ForEachHolder skips a Ref that is empty.
    std::map<std::string, std::vector<engine::Ref<AbstractImageResource>>> imageResourceMap_;
    // One line for each holder that already had a picture in awake; start adds the text to the
    // controller's list.
    std::string resourcesLoadedOnStart_;
};

}  // namespace Quorvane::KVT
