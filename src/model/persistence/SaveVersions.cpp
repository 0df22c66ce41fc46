#include "model/persistence/SaveVersions.h"

#include <algorithm>

namespace Quorvane::KVT {

std::optional<SaveVersion> SaveVersion::read(std::string text) {
    auto origin = SaveOrigin::read(text);
    return origin ? std::optional(SaveVersion{std::move(text), std::move(*origin)}) : std::nullopt;
}

static bool isDeleted(const SaveOrigin& origin, const DeletedSaves& deleted) {
    const auto clock = deleted.find(origin.uid);
    return clock != deleted.end() && includes(clock->second, origin.lastSaves);
}

bool mayReplace(const SaveVersion& old, const SaveVersions& stored, const DeletedSaves& deleted) {
    return isDeleted(old.origin, deleted) || std::ranges::any_of(stored, [&](const SaveVersion& each) {
               return each.origin.continues(old.origin);
           });
}

SaveDecision decide(std::string uid, const SaveVersions& versions, const DeletedSaves& deleted) {
    SaveVersions newest;
    for (const SaveVersion& version : versions) {
        if (mayReplace(version, newest, deleted)) continue;
        std::erase_if(newest, [&](const auto& each) { return version.origin.continues(each.origin); });
        newest.push_back(version);
    }
    const auto last = std::ranges::max_element(newest, {}, [&](const auto& each) {
        return std::pair(each.origin.uid == uid, each.origin.summary.saveTime);
    });
    if (last != newest.end()) uid = last->origin.uid;

    SaveDecision decision;
    for (const SaveVersion& version : newest)
        (version.origin.uid == uid ? decision.own : decision.others).push_back(version);
    return decision;
}

}  // namespace Quorvane::KVT
