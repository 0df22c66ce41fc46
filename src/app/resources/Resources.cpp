#include "app/resources/Resources.h"

#include <algorithm>

#include "app/resources/ResourceKeys.h"
#include "engine/draw/Picture.h"

namespace Quorvane::KVT {

Resources::Resources() {
    const std::string player = std::string(ResourceKeys::baseFolder) + "player/";
    for (int i = 1; i <= 12; ++i) {
        const std::string number = std::to_string(i);
        AddMissingResource("PreviewBody" + number, player + "body" + number + ".png");
        AddMissingResource("PreviewHead" + number, player + "head" + number + ".png");
    }
    const std::string largestOffice = std::string(ResourceKeys::baseFolder) + "levels/level4";
    for (char part = 'a'; part <= 'j'; ++part)
        AddMissingResource(std::string("Level4Custom") + char(part - 'a' + 'A'),
                           largestOffice + part + ".png");
}

void Resources::AddMissingResource(const std::string& fieldName, std::string_view key) {
    if (std::ranges::find(resources, fieldName, &ResourceType::fieldName) == resources.end())
        resources.push_back({fieldName, std::string(key)});
}

ResourceType* Resources::Item(std::string_view key) {
    auto found = std::ranges::find(resources, key, &ResourceType::key);
    if (found == resources.end()) found = std::ranges::find(resources, key, &ResourceType::fieldName);
    return found == resources.end() ? nullptr : &*found;
}

ResourceType& Resources::Add(std::string_view key) {
    const auto found = std::ranges::find(resources, key, &ResourceType::key);
    return found != resources.end() ? *found : resources.emplace_back(ResourceType{"", std::string(key)});
}

std::string Resources::FindResourceKeyForSprite(const engine::Picture& sprite) const {
    const auto found = std::ranges::find(resources, &sprite, &ResourceType::sprite);
    if (found != resources.end()) return found->key;
    log_.Error("Failed to find resource for sprite " + sprite.key());
    return {};
}

const engine::Picture* Resources::FindResourceForResourceKey(std::string_view key) const {
    const auto found = std::ranges::find(resources, key, &ResourceType::key);
    if (found != resources.end()) return found->sprite ? found->sprite : found->texture;
    log_.Error("Failed to find resource for resourceKey " + std::string(key));
    return nullptr;
}

std::string Resources::FindResourceKeyForFieldName(std::string_view fieldName) const {
    const auto found = std::ranges::find(resources, fieldName, &ResourceType::fieldName);
    if (found != resources.end()) return found->key;
    log_.Error("Failed to find resource for fieldName " + std::string(fieldName));
    return {};
}

}  // namespace Quorvane::KVT
