#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"

namespace engine {
class Picture;
}

namespace Quorvane::KVT {

struct ResourceType {
    std::string fieldName, key;
    const engine::Picture* sprite = nullptr;
    const engine::Picture* texture = nullptr;  // of an office
};

// Finds the keys of pictures by names such as "PreviewBody3", and the pictures that belong to them.
class Resources {
public:
    Resources();

    std::vector<ResourceType> resources;

    ResourceType* Item(std::string_view key);  // by its key, else by its name
    ResourceType& Add(std::string_view key);   // the one that is there, or a new one
    void Clear() { resources.clear(); }

    // On a miss these log an error and return an empty result.
    std::string FindResourceKeyForSprite(const engine::Picture& sprite) const;
    const engine::Picture* FindResourceForResourceKey(std::string_view key) const;
    std::string FindResourceKeyForFieldName(std::string_view fieldName) const;

private:
    void AddMissingResource(const std::string& fieldName, std::string_view key);

    static inline const Common::Logger log_{"Quorvane.KVT.Resources"};
};

}  // namespace Quorvane::KVT
