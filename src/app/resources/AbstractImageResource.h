#pragma once

#include <string>

#include "common/logging/Logger.h"
#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/ui/Graphics.h"
#include "engine/world/WorldView.h"

namespace Quorvane::KVT {

// Shows one of the large pictures on the screen, by its resource key. ImageResources fills it when the
// ResourceManager has loaded the picture, and empties it before the picture goes.
class AbstractImageResource : public Common::CachedComponentsBehaviour {
public:
    std::string resourceKey = "./images/";
    REFLECT(AbstractImageResource, resourceKey);

    const std::string& ResourceKey() const { return resourceKey; }

    bool IsLoaded() { return GetResource(); }
    virtual void DebugShowErrorIfInvalid() = 0;
    void UnloadResource() { SetLoadedResource(nullptr); }
    virtual void SetLoadedResource(const engine::Picture* asset) = 0;
    virtual const engine::Picture* GetResource() = 0;
};

class ImageResource final : public AbstractImageResource {
public:
    engine::Ref<engine::Image> image;  // if none is named, the first here or below
    REFLECT_DERIVED(ImageResource, AbstractImageResource, image);

    void DebugShowErrorIfInvalid() override;
    void SetLoadedResource(const engine::Picture* asset) override;
    const engine::Picture* GetResource() override;

private:
    static inline const Common::Logger log_{"Quorvane.KVT.ImageResource"};
};

class SpriteRendererResource final : public AbstractImageResource {
public:
    engine::Ref<engine::Sprite> spriteRenderer;  // if none is named, the first here or below
    REFLECT_DERIVED(SpriteRendererResource, AbstractImageResource, spriteRenderer);

    void DebugShowErrorIfInvalid() override;
    void SetLoadedResource(const engine::Picture* asset) override;
    const engine::Picture* GetResource() override;

private:
    static inline const Common::Logger log_{"Quorvane.KVT.SpriteRendererResource"};
};

// One part of a thing that is made of several sprites, found by its name.
class MaterialResource final : public AbstractImageResource {
public:
    engine::Ref<engine::Object> meshRenderer;  // the parent of the sprites; if none is named, this object
    std::string materialName;                  // what the sprite's name contains
    REFLECT_DERIVED(MaterialResource, AbstractImageResource, meshRenderer, materialName);

    void DebugShowErrorIfInvalid() override;
    void SetLoadedResource(const engine::Picture* asset) override;
    const engine::Picture* GetResource() override;

private:
    engine::Sprite* Material();

    static inline const Common::Logger log_{"Quorvane.KVT.MaterialResource"};
};

}  // namespace Quorvane::KVT
