#pragma once

#include <string>
#include <string_view>
#include <vector>

namespace Quorvane::KVT {

// Maps the game's achievement ids to those of the games service and back.
class AchievementMapping {
public:
    static constexpr std::string_view idInvalidNative = "invalid_native_id", invalidId = "invalid_id";

    struct MappingEntry {
        std::string id, nativeId;
    };
    std::vector<MappingEntry> idToNativeIdMapping;

    std::string GetNativeId(std::string_view id) const;
    std::string GetIdFromNativeId(std::string_view nativeId) const;
    void SetMapping(std::string_view id, std::string_view nativeId);
    void Clear() { idToNativeIdMapping.clear(); }
};

}  // namespace Quorvane::KVT
