#include "app/AchievementMapping.h"

#include <algorithm>

namespace Quorvane::KVT {

std::string AchievementMapping::GetNativeId(std::string_view id) const {
    const auto found = std::ranges::find(idToNativeIdMapping, id, &MappingEntry::id);
    return found == idToNativeIdMapping.end() ? std::string(idInvalidNative) : found->nativeId;
}

std::string AchievementMapping::GetIdFromNativeId(std::string_view nativeId) const {
    const auto found = std::ranges::find(idToNativeIdMapping, nativeId, &MappingEntry::nativeId);
    return found == idToNativeIdMapping.end() ? std::string(invalidId) : found->id;
}

void AchievementMapping::SetMapping(std::string_view id, std::string_view nativeId) {
    const auto found = std::ranges::find(idToNativeIdMapping, id, &MappingEntry::id);
    if (found == idToNativeIdMapping.end())
        idToNativeIdMapping.push_back({std::string(id), std::string(nativeId)});
    else
        found->nativeId = nativeId;
}

}  // namespace Quorvane::KVT
