/*
 * Loads pictures by key, keeps them in loadedResourcesMap_ and releases them again, with an event
 * before and after each. Loading is a routine that may take several frames, so callers wait for
 * OnAfterLoadResources or the callback, not for the return of ensureResources. Unloading is done
 * within the call.
 */
#include "app/resources/ResourceManager.h"

#include "app/GameConfig.h"
#include "common/extensions/CommonExtensions.h"
#include "engine/core/Engine.h"
#include "engine/draw/Pictures.h"
#include "engine/ui/Interface.h"

namespace Quorvane::KVT {
namespace {

// How large the office's pictures are drawn on this screen.
float pixelsPerUnit() { return engine::interface().screen.size.y / GameConfig::defaultContentHeight; }

}  // namespace

void ResourceManager::ensureResources(Keys keys, std::function<void()> callback) {
    if (keys.empty()) return Common::CommonExtensions::InvokeSafe(callback);
    OnBeforeLoadResources(keys);
    // Both are moved into the routine, since it can outlive the caller's own.
    engine::routines().start(LoadResourcesCoroutine(std::move(keys), std::move(callback)));
}

engine::Routine ResourceManager::LoadResourcesCoroutine(Keys keys, std::function<void()> callback) {
    for (const std::string& key : keys) {
        if (loadedResourcesMap_.contains(key)) {
            log_.Error("Resource with key " + key +
                       " is already in loadedResourcesMap. Skipping, not loading it twice.");
            continue;
        }
        const engine::Picture* picture = pictures_->find(key);
        // A key that fails is skipped and the rest go on. OnAfterLoadResources still names it, and
        // GetLoadedResource then gives null for it.
        if (!picture) {
            log_.Error("Failed to load resource " + key);
            continue;
        }
        // One picture after the other: the next is not begun until this one is ready, and only
        // then does this one enter the map.
        const auto done = pictures_->prepare({picture}, pixelsPerUnit());
        while (!*done) co_await engine::nextFrame();
        loadedResourcesMap_[key] = picture;
    }
    OnAfterLoadResources(keys);
    Common::CommonExtensions::InvokeSafe(callback);
}

void ResourceManager::removeResources(const Keys& keys) {
    if (keys.empty()) return;
    // Comes before the release, so that those who show a picture can let go of it first.
    OnBeforeUnloadResources(keys);
    for (const std::string& key : keys) {
        const auto found = loadedResourcesMap_.find(key);
        if (found != loadedResourcesMap_.end()) {
            UnloadResources({found->second});
            loadedResourcesMap_.erase(found);
        } else if (gameConfig_->isVerboseResourceManager) {
            log_.Error("Object with key " + key + " is not in the loadedResourcesMap. Cannot unload.");
        }
    }
    OnAfterUnloadResources(keys);
}

void ResourceManager::UnloadResources(const std::vector<const engine::Picture*>& assets) {
    for (const engine::Picture* asset : assets)
        if (asset) asset->release();
}

const engine::Picture* ResourceManager::GetLoadedResource(std::string_view key) const {
    const auto found = loadedResourcesMap_.find(key);
    if (found != loadedResourcesMap_.end()) return found->second;
    log_.Error("Failed to find loaded resource with key " + std::string(key) + " in loadedResourcesMap");
    return nullptr;
}

}  // namespace Quorvane::KVT
