#include <algorithm>

#include "common/extensions/CommonExtensions.h"
#include "engine/data/Json.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SaveSlots.h"

// Which company lies in which slot, which the player deleted, and what happens when machines disagree about
// that.
namespace Quorvane::KVT {

using Common::CommonExtensions::InvokeSafeNoWarning;

std::optional<SaveOrigin> DataStore::originOf(const std::string& name) const {
    const auto [known, isNew] = origins_.try_emplace(name);
    if (isNew) known->second = SaveOrigin::read(tryLocalSlot(name).value_or(""));
    return known->second;
}

std::optional<SaveOrigin> DataStore::latestIn(const std::string& slot) const {
    auto latest = originOf(SaveSlots::latestOf(slot));
    return latest ? latest : originOf(slot);
}

static std::string findSlot(auto test) {
    const auto found = std::ranges::find_if(SaveSlots::playerSlots, test);
    return found == SaveSlots::playerSlots.end() ? std::string() : std::string(*found);
}

std::string DataStore::homeOf(const std::string& uid) const {
    return findSlot([&](const char* slot) {
        const auto latest = latestIn(slot);
        return latest && latest->uid == uid;
    });
}

// Machines may keep a company in different slots. One that is at home in another slot here doesn't count.
std::optional<std::string> DataStore::companyIn(const std::string& slot) const {
    if (const auto latest = latestIn(slot)) return latest->uid;
    const auto isUsed = [this](const std::string& name) {
        const auto summary = SaveGameData::parse(getValue(name).value_or(""));
        return hasLocalText(name) || (summary && (summary->uid.empty() || homeOf(summary->uid).empty()));
    };
    return isUsed(SaveSlots::latestOf(slot)) || isUsed(slot) ? std::optional<std::string>("") : std::nullopt;
}

bool DataStore::isPlayedElsewhere(const SaveOrigin& state, const std::string& slot) const {
    return std::ranges::any_of(SaveSlots::playerSlots, [&](const char* each) {
        const auto latest = each == SaveSlots::ownerOf(slot) ? std::nullopt : latestIn(each);
        return latest && latest->continues(state);
    });
}

SaveClock DataStore::passedOver(const std::string& uid) const {
    const auto clock = passedOver_.find(uid);
    return clock == passedOver_.end() ? SaveClock() : clock->second;
}

// --- deleting

DeletedSaves DataStore::deletedOf(const SaveDataGeneral& table) try {
    const std::string* const text = table.find(deletedKey);
    return text ? engine::fromJson<DeletedSaves>(*text) : DeletedSaves();
} catch (const engine::JsonError&) {
    return {};  // a deleted company may come back
}

void DataStore::addDeleted(const DeletedSaves& more) {
    const DeletedSaves known = deletedSaves();
    DeletedSaves all = known;
    for (const auto& [uid, clock] : more) merge(all[uid], clock);
    if (all != known) setValue(deletedKey, engine::toJson(all));
}

void DataStore::allowDeletion(const std::string& slot, const std::string& uid) {
    for (const std::string& name : SaveSlots::textsOf(slot)) {
        std::vector<SaveOrigin> known = inCloud_[name];
        for (const SaveVersion& here : versionsOf(name, {})) known.push_back(here.origin);
        for (const SaveOrigin& state : known)
            if (uid.empty() || state.uid == uid) merge(deletable_[slot][state.uid], state.lastSaves);
    }
}

// --- several companies in one slot

// Two machines founded companies there before they knew of each other, or another machine deleted ours.
void DataStore::separateCompanies(const std::string& slot, const Callback& complete) {
    const auto separate = [this](const std::string& name, const Callback& next) {
        const auto take = [=, this](const Texts& texts) {
            giveOwnSlots(name, texts);
            InvokeSafeNoWarning(next);
        };
        readCloud(name, take, [=](const std::string&) { take({}); });  // also when there is none
    };
    const bool hasMore = isNews(slot);
    separate(SaveSlots::latestOf(slot), hasMore ? Callback() : complete);
    if (hasMore) separate(slot, complete);
}

// What the player saved by hand is in the table. Of the latest states, that has only one for each slot.
bool DataStore::isNews(const std::string& slot) const {
    const std::string* const theirs = cloudG_ ? cloudG_->find(slot) : nullptr;
    const bool isKnown = hasLocalText(slot) || inCloud_.contains(slot);
    return theirs && !theirs->empty() && !(isKnown && getLocalValue(slot) == *theirs);
}

void DataStore::giveOwnSlots(const std::string& name, const Texts& cloud) {
    const std::string slot(SaveSlots::ownerOf(name));
    const auto company = companyIn(slot);  // none: the slot is free here
    const auto [own, others] = decide(company.value_or(""), versionsOf(name, cloud), deletedSaves());
    auto ours = latestIn(slot);
    if (ours && isDeleted(*ours, deletedSaves())) {  // on another machine
        removeTexts(slot);
        if (cloudG_) copySaveGame(slot);
        ours.reset();
    }
    // Alone there, a company can be played from the cloud.
    const bool isAlone = company && !ours && others.empty();
    for (const SaveVersion& version : own)
        if (!ours || version.origin.uid != ours->uid) takeIn(version, isAlone ? "" : slot);
    for (const SaveVersion& version : others) takeIn(version, slot);
    // Another folder may have been in its place when ours was sent.
    const auto here = originOf(name);
    const auto hasOurs = [&](const SaveOrigin& state) { return state.continues(*here); };
    if (here && std::ranges::none_of(inCloud_[name], hasOurs)) sendAgain(name);
}

// A company keeps the slot that it has here. Another one gets this slot, if nobody is in it, or a free one.
void DataStore::takeIn(const SaveVersion& version, const std::string& slot) {
    const std::string home = homeOf(version.origin.uid);
    if (!home.empty()) return addTo(home, version);
    if (slot.empty()) return;
    const std::string free =
        latestIn(slot) ? findSlot([&](const char* each) { return !companyIn(each); }) : slot;
    if (!free.empty()) saveGame(SaveSlots::latestOf(free), version.text, version.origin.summary, {}, {});
}

// The next load asks if it doesn't continue what is there.
void DataStore::addTo(const std::string& slot, const SaveVersion& version) {
    const std::string latest = SaveSlots::latestOf(slot);
    const auto known = latestIn(slot);
    if (known->continues(version.origin)) return;
    if (version.origin.continues(*known))
        saveGame(latest, version.text, version.origin.summary, {}, {});
    else
        engine::guarded("a state beside another one", [&] { putBeside(latest, version); });
}

}  // namespace Quorvane::KVT
