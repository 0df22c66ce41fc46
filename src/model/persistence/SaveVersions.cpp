#include "model/persistence/SaveVersions.h"

#include <algorithm>

namespace Quorvane::KVT {

std::optional<SaveVersion> SaveVersion::read(std::string text) {
    auto origin = SaveOrigin::read(text);
    return origin ? std::optional(SaveVersion{std::move(text), std::move(*origin)}) : std::nullopt;
}

bool isDeleted(const SaveOrigin& state, const DeletedSaves& deleted) {
    const auto clock = deleted.find(state.uid);
    return clock != deleted.end() && includes(clock->second, state.lastSaves);
}

bool isDeleted(const SaveGameData& summary, const DeletedSaves& deleted) {
    const auto clock = deleted.find(summary.uid);
    return clock != deleted.end() && std::ranges::any_of(clock->second, [&](const auto& save) {
               return SaveGameData::timeOf(save.second) >= summary.saveTime;
           });
}

SaveDecision decide(std::string uid, const SaveVersions& versions, const DeletedSaves& deleted) {
    SaveVersions newest;
    for (const SaveVersion& version : versions) {
        const auto continues = [](const SaveVersion& next, const SaveVersion& old) {
            return next.origin.continues(old.origin);
        };
        const bool isOld =
            std::ranges::any_of(newest, [&](const auto& each) { return continues(each, version); });
        if (isOld || isDeleted(version.origin, deleted)) continue;
        std::erase_if(newest, [&](const auto& each) { return continues(version, each); });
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
