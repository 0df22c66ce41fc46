/*
 * Keeps the picture holders below this object in step with the ResourceManager. awake files them
 * by key and then listens: after a load, the holders of a loaded key get its picture, and before
 * an unload they are emptied. Holders found with a picture at the beginning are emptied as well,
 * and their names go to the GameController in start.
 */
#include "app/resources/ImageResources.h"

#include "app/GameController.h"
#include "app/resources/AbstractImageResource.h"
#include "engine/draw/Picture.h"

namespace Quorvane::KVT {

void ImageResources::awake() {
    CollectHolders();
    resourceManager_->OnAfterLoadResources.add<&ImageResources::ResourceManagerOnAfterLoadResources>(this);
    resourceManager_->OnBeforeUnloadResources.add<&ImageResources::ResourceManagerOnBeforeUnloadResources>(
        this);
}

void ImageResources::start() { gameController_->DebugLoadedResourceList += resourcesLoadedOnStart_; }

// Nothing may show a picture that the manager did not load.
void ImageResources::CollectHolders() {
    for (AbstractImageResource* holder : object().all<AbstractImageResource>()) {
        holder->DebugShowErrorIfInvalid();
        // Several holders may share one key. It is read once, here, so a holder whose resourceKey
        // changes later stays filed under the old one.
        imageResourceMap_[holder->ResourceKey()].push_back(holder);
        if (!holder->IsLoaded()) continue;
        log_.Warn("imageResource.IsLoaded == true. Make sure this is false for builds when the game starts.");
        // Reads the key from the picture, so this has to come before UnloadResource.
        resourcesLoadedOnStart_ += "imageResource.IsLoaded == true for resource on gameObject " +
                                   holder->object().name + " - " + holder->GetResource()->key() + "\n";
        holder->UnloadResource();
    }
}

template <class Call>
void ImageResources::ForEachHolder(const std::string& key, Call call) const {
    const auto found = imageResourceMap_.find(key);
    if (found == imageResourceMap_.end()) return;
    for (const auto& holder : found->second)
        if (holder) call(*holder);
}

void ImageResources::ResourceManagerOnAfterLoadResources(const ResourceManager::Keys& keys) {
    for (const std::string& key : keys) {
        // Keys without a holder are passed over. For a key that failed to load the asset is null,
        // which empties its holders.
        if (!imageResourceMap_.contains(key)) continue;
        const engine::Picture* asset = resourceManager_->GetLoadedResource(key);
        ForEachHolder(key, [&](AbstractImageResource& holder) { holder.SetLoadedResource(asset); });
    }
}
void ImageResources::ResourceManagerOnBeforeUnloadResources(const ResourceManager::Keys& keys) {
    for (const std::string& key : keys)
        ForEachHolder(key, [](AbstractImageResource& holder) { holder.UnloadResource(); });
}

}  // namespace Quorvane::KVT
