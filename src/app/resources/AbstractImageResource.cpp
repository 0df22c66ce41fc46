/*
 * Puts a loaded picture into the component that draws it, or takes it out again, for three kinds
 * of holder. Each asks for its target at the moment of the call and does nothing, or gives null,
 * when there is none. IsLoaded and UnloadResource of the base class rest on these getters and
 * setters.
 */
#include "app/resources/AbstractImageResource.h"

namespace Quorvane::KVT {

// --- of the interface

void ImageResource::DebugShowErrorIfInvalid() {
    if (!Cached(image)) log_.Error("image == null");
    if (resourceKey.empty()) log_.Error("resourceKey == null or empty");
}
void ImageResource::SetLoadedResource(const engine::Picture* asset) {
    if (Cached(image)) image->picture = asset;
}
const engine::Picture* ImageResource::GetResource() { return Cached(image) ? image->picture : nullptr; }

// --- of the world

void SpriteRendererResource::DebugShowErrorIfInvalid() {
    if (!Cached(spriteRenderer)) log_.Error("spriteRenderer == null");
    if (resourceKey.empty()) log_.Error("resourceKey == null or empty on gO: " + object().name);
}
void SpriteRendererResource::SetLoadedResource(const engine::Picture* asset) {
    if (Cached(spriteRenderer)) spriteRenderer->picture = asset;
}
const engine::Picture* SpriteRendererResource::GetResource() {
    return Cached(spriteRenderer) ? spriteRenderer->picture : nullptr;
}

// --- of a part

engine::Sprite* MaterialResource::Material() {
    // The first sprite whose object's name contains materialName wins: "Desk" would also match
    // "DeskLamp", so the order of the sprites matters when names overlap.
    for (engine::Sprite* part : (meshRenderer ? *meshRenderer : object()).all<engine::Sprite>())
        if (part->object().name.find(materialName) != std::string::npos) return part;
    return nullptr;
}
void MaterialResource::DebugShowErrorIfInvalid() {
    const std::string place = " on gO: " + object().name;
    // Any sprite will do for this check; a materialName that matches none shows up as null from
    // GetResource instead.
    if (!(meshRenderer ? *meshRenderer : object()).find<engine::Sprite>()) log_.Error("meshRenderer == null");
    if (materialName.empty()) log_.Error("materialName == null or empty" + place);
    if (resourceKey.empty()) log_.Error("resourceKey == null or empty" + place);
}
void MaterialResource::SetLoadedResource(const engine::Picture* asset) {
    if (engine::Sprite* material = Material()) material->picture = asset;
}
const engine::Picture* MaterialResource::GetResource() {
    const engine::Sprite* material = Material();
    return material ? material->picture : nullptr;
}

}  // namespace Quorvane::KVT
