#include "model/persistence/SaveVersions.h"

#include <algorithm>
#include <iterator>

#include "model/persistence/SaveSlots.h"

namespace Quorvane::KVT {

bool isDeleted(const SaveOrigin& state, const DeletedSaves& deleted) {
    const auto clock = deleted.find(state.uid);
    return clock != deleted.end() && includes(clock->second, state.lastSaves);
}

std::string_view kindOf(std::string_view name) {
    name = name.substr(0, name.find('_'));
    if (name == SaveSlots::automatic) return latest;
    const std::size_t level = name.find('L');
    return level == name.npos ? byHand : name.substr(level);
}

bool isSnapshot(std::string_view name) { return kindOf(name) != byHand && kindOf(name) != latest; }

bool isNeeded(const SaveVersion& old, const SaveVersions& others, const DeletedSaves& deleted) {
    return !isDeleted(old.origin, deleted) && std::ranges::none_of(others, [&](const SaveVersion& other) {
        return kindOf(other.name) == kindOf(old.name) && other.origin.continues(old.origin);
    });
}

bool isGone(const SaveVersion& version, const SaveVersions& all, const DeletedSaves& deleted) {
    const auto isLeft = [&](const SaveVersion& other) {
        return other.origin.uid == version.origin.uid && !isSnapshot(other.name) &&
               !isDeleted(other.origin, deleted);
    };
    return isDeleted(version.origin, deleted) &&
           !(isSnapshot(version.name) && std::ranges::any_of(all, isLeft));
}

SaveVersions newestOf(const SaveVersions& versions) {
    SaveVersions newest;
    for (const SaveVersion& version : versions) {
        const auto isContinuedBy = [&](const SaveVersion& other) {
            return other.origin.continues(version.origin);
        };
        if (std::ranges::any_of(newest, isContinuedBy)) continue;
        std::erase_if(newest, [&](const auto& other) { return version.origin.continues(other.origin); });
        newest.push_back(version);
    }
    return newest;
}

static SaveGameData::Time timeOf(const SaveVersion& version) { return version.origin.summary.saveTime; }

const SaveVersion& lastSaved(const SaveVersions& versions) {
    return *std::ranges::max_element(versions, {}, timeOf);
}

// The one whose latest state lies there.
static std::string companyAtHomeIn(const std::string& slot, const SaveVersions& all) {
    for (const std::string& name : {SaveSlots::latestOf(slot), slot})
        for (const SaveVersion& version : all)
            if (version.isHere() && version.name == name) return version.origin.uid;
    return {};
}

std::vector<SavedCompany> companiesIn(const SaveVersions& all, const DeletedSaves& deleted,
                                      const ShownSlots& shown) {
    std::map<std::string, SaveVersions> states;
    for (const SaveVersion& version : all)
        if (!isSnapshot(version.name) && !isDeleted(version.origin, deleted))
            states[version.origin.uid].push_back(version);
    std::vector<SavedCompany> companies;
    for (const auto& [uid, versions] : states) companies.push_back({uid, "", newestOf(versions)});
    std::ranges::stable_sort(companies, std::ranges::greater(),
                             [](const SavedCompany& company) { return timeOf(lastSaved(company.states)); });

    // What can be played needs a slot more than a damaged text does.
    const auto isDamaged = [](const SavedCompany& company) {
        return !company.states.front().origin.summary.isReadable;
    };
    while (companies.size() > SaveSlots::playerSlots.size()) {
        const auto damaged = std::ranges::find_if(companies, isDamaged);
        if (damaged == companies.end()) break;
        companies.erase(damaged);
    }

    std::vector<std::string> free(SaveSlots::playerSlots.begin(), SaveSlots::playerSlots.end());
    const auto give = [&](SavedCompany& company, const std::string& slot) {
        if (company.slot.empty() && std::erase(free, slot)) company.slot = slot;
    };
    for (const std::string slot : SaveSlots::playerSlots) {
        const auto owner = std::ranges::find(companies, companyAtHomeIn(slot, all), &SavedCompany::uid);
        if (owner != companies.end()) give(*owner, slot);
    }
    for (SavedCompany& company : companies)
        if (const auto place = shown.find(company.uid); place != shown.end()) give(company, place->second);
    for (SavedCompany& company : companies) {
        give(company, lastSaved(company.states).origin.slot);
        if (!free.empty()) give(company, std::string(free.front()));
    }
    return companies;
}

}  // namespace Quorvane::KVT
