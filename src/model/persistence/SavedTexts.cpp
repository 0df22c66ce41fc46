#include "model/persistence/SavedTexts.h"

#include <algorithm>
#include <iterator>
#include <vector>

#include "app/helpers/KVTExtensions.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "model/persistence/SaveSlots.h"

namespace Quorvane::KVT {

static constexpr std::string_view prefix = "slot_";
static std::string besideOf(const std::string& name, int index) { return name + "_" + std::to_string(index); }

static std::optional<SaveOrigin> originIn(const std::string& text, const std::string& name) {
    auto origin = SaveOrigin::read(text);
    const bool isWhole = origin && (!origin->uid.empty() || !SaveSlots::isGame(name));
    return isWhole ? origin : std::nullopt;
}

// --- what there is

void SavedTexts::readOrigins(const std::function<SaveGameData::Time(const std::string&)>& listedTime) {
    std::vector<SaveOrigin*> undated;
    for (const std::string& key : files_.keys()) {
        if (!key.starts_with(prefix)) continue;
        const std::string name = key.substr(prefix.size());
        origins_[name];
        engine::guarded("a saved game", [&] { note(name, read(name)); });
        if (!SaveSlots::isGame(name) || !originOf(name) || originOf(name)->isDated()) continue;
        auto& origin = origins_[name];
        const auto listed = listedTime(name.substr(0, name.find('_')));
        origin->summary.setSaveTime(listed > SaveGameData::Time() ? listed : files_.lastWriteTime(key));
        undated.push_back(&*origin);
    }
    // Without notes of its saves, a later text counts as the continuation of the earlier ones.
    std::ranges::sort(undated, {}, [](const SaveOrigin* origin) { return origin->summary.saveTime; });
    std::map<std::string, SaveClock> clocks;
    for (SaveOrigin* const origin : undated) {
        merge(clocks[origin->uid], origin->lastSaves);
        origin->lastSaves = clocks[origin->uid];
    }
    separateCopies();
}

// People back up a game by copying its file into a free slot. A company has one slot, so the copy becomes a
// company of its own.
void SavedTexts::separateCopies() {
    const auto latestIn = [this](const std::string& slot) {
        const auto origin = originOf(SaveSlots::latestOf(slot));
        return origin ? origin : originOf(slot);
    };
    const auto isCopy = [&](const std::string& slot, const std::string& other) {
        const auto here = latestIn(slot), there = latestIn(other);
        if (slot == other || !here || !there || !there->continues(*here) || isDeleted(*here, deleted_))
            return false;
        return !here->continues(*there) || here->slot == other || (there->slot != slot && other < slot);
    };
    for (const std::string slot : SaveSlots::playerSlots)
        for (const std::string other : SaveSlots::playerSlots)
            if (isCopy(slot, other))
                engine::guarded("a copied game", [&] { separate(slot, latestIn(slot)->uid); });
}

void SavedTexts::separate(const std::string& slot, const std::string& uid) {
    const std::string ownUid = engine::randomId();
    const std::string old = R"("uid":")" + uid + '"', own = R"("uid":")" + ownUid + '"';
    for (auto& [name, origin] : origins_) {
        if (!origin || origin->uid != uid || SaveSlots::ownerOf(name) != slot) continue;
        std::string text = read(name).value();
        for (std::size_t at = 0; (at = text.find(old, at)) != text.npos; at += own.size())
            text.replace(at, old.size(), own);
        files_.setValue(DataStoreLocal::slotKey(name), text);
        origin->uid = origin->summary.uid = ownUid;
    }
}

void SavedTexts::note(const std::string& name, const Text& text) {
    origins_.erase(name);
    if (!text.value_or("").empty()) origins_[name] = originIn(*text, name);
}

SavedTexts::Text SavedTexts::read(const std::string& name) const {
    return files_.getValue(DataStoreLocal::slotKey(name));
}

std::optional<SaveOrigin> SavedTexts::originOf(const std::string& name) const {
    const auto known = origins_.find(name);
    return known != origins_.end() ? known->second : std::nullopt;
}

SavedTexts::Origins SavedTexts::toShare(const SaveVersions& elsewhere) const {
    SaveVersions all = versionsBut("");
    std::ranges::copy(elsewhere, std::back_inserter(all));
    const auto isCopy = [this](const std::string& name, const SaveOrigin& origin) {
        return name == SaveSlots::automatic && !isNeeded({origin, name}, versionsBut(name), deleted_);
    };
    Origins shared;
    for (const auto& [name, origin] : origins_)
        if (origin && !isCopy(name, *origin) && !isGone({*origin, name}, all, deleted_))
            shared.emplace(name, *origin);
    return shared;
}

SaveVersions SavedTexts::versions() const {
    SaveVersions versions = versionsBut("");
    for (const std::string slot : SaveSlots::playerSlots) {
        const bool isReadable = originOf(slot) || originOf(SaveSlots::latestOf(slot));
        if (isReadable || !(has(slot) || has(SaveSlots::latestOf(slot)))) continue;
        SaveVersion damaged{{"damaged " + slot, slot, {}, {}}, has(slot) ? slot : SaveSlots::latestOf(slot)};
        damaged.origin.lastSaves["damaged"] = 0;
        damaged.origin.summary.companyName = KVTExtensions::localize("Damaged game");
        damaged.origin.summary.level = 1;
        damaged.origin.summary.isReadable = false;
        damaged.origin.summary.setSaveTime(files_.lastWriteTime(DataStoreLocal::slotKey(damaged.name)));
        versions.push_back(damaged);
    }
    return versions;
}

bool SavedTexts::lacks(const SaveVersion& version) const {
    return SaveSlots::isGame(version.name) && isNeeded(version, versionsBut(""), deleted_);
}

SaveVersions SavedTexts::versionsBut(const std::string& name) const {
    SaveVersions versions;
    for (const auto& [other, origin] : origins_)
        if (origin && !origin->uid.empty() && other != name) versions.push_back({*origin, other});
    return versions;
}

// --- writing

void SavedTexts::save(const std::string& name, const std::string& text, Done done) {
    try {
        keepIfNeeded(name, originIn(text, name));
    } catch (const std::exception& problem) {  // the old text stays
        return done(problem.what());
    }
    if (isDamaged(name))
        engine::guarded("a damaged text",
                        [&] { files_.setAside(DataStoreLocal::slotKey(name), read(name).value_or("")); });
    note(name, text);
    const auto fail = [=, this](const std::string& problem) {
        engine::guarded("a saved game", [&] { note(name, read(name)); });
        done(problem);
    };
    const auto succeed = [=, this] {
        engine::guarded("a state beside another one", [&] { clearBeside(name); });
        done("");
    };
    files_.saveToSlotAsync(name, text, succeed, fail);
}

void SavedTexts::keepIfNeeded(const std::string& name, const std::optional<SaveOrigin>& next) {
    const auto old = originOf(name);
    if (!old || old->uid.empty()) return;
    SaveVersions others = versionsBut(name);
    if (next) others.push_back({*next, name});
    if (isNeeded({*old, name}, others, deleted_)) keep(name, read(name).value());
}

void SavedTexts::keep(const std::string& name, const std::string& text) {
    int index = 1;
    while (has(besideOf(name, index))) ++index;
    files_.setValue(DataStoreLocal::slotKey(besideOf(name, index)), text);
    note(besideOf(name, index), text);
}

// Once the disk has the new text.
void SavedTexts::clearBeside(const std::string& name) {
    for (const SaveVersion& beside : versionsBut(name))
        if (beside.name.starts_with(name + "_") && !isNeeded(beside, versionsBut(beside.name), deleted_))
            remove(beside.name);
}

// Another text of the same state may be whole.
bool SavedTexts::noteDamage(const std::string& text) {
    const auto damaged = SaveOrigin::read(text);
    bool isHere = false;
    for (auto& [name, origin] : origins_)
        if (origin && damaged && origin->isSameState(*damaged) && read(name) == text) {
            origin.reset();
            isHere = true;
        }
    return isHere;
}

void SavedTexts::remove(const std::string& name) {
    if (!has(name)) return;
    keepIfNeeded(name, {});
    files_.remove(DataStoreLocal::slotKey(name));
    origins_.erase(name);
}

}  // namespace Quorvane::KVT
