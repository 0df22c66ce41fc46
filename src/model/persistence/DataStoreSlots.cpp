#include <algorithm>
#include <iterator>
#include <utility>

#include "app/Sound.h"
#include "common/extensions/CommonExtensions.h"
#include "engine/core/Log.h"
#include "engine/data/Json.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/LogConsole.h"
#include "model/persistence/SaveSlots.h"
#include "model/ports/ISaveViews.h"

// Saving a slot's text here, and loading it from wherever its company was played last.
namespace Quorvane::KVT {

using Common::CommonExtensions::InvokeSafeNoWarning;

// --- saving

void DataStore::saveHere(const std::string& slot, const std::string& text, SavedTexts::Done done) {
    LogConsole("Saving to slot async. Slot: " + slot);
    ++pendingSaves_;
    texts_.save(slot, text, [=, this](const std::string& problem) {
        --pendingSaves_;
        listSave(slot);
        done(problem);
    });
}

void DataStore::saveToSlotAsync(const std::string& slot, const std::string& text, Callback callback,
                                ErrorCallback errorCloudSave, ErrorCallback error) {
    const auto fail = [=, this](const std::string& message) {
        const std::string problem = "Could not save to cloud. Slot: " + slot + ". Error: " + message;
        LogConsole(problem, true);
        InvokeSafeNoWarning(errorCloudSave, problem);
    };
    const auto finish = [=](const std::string& problem) {
        problem.empty() ? InvokeSafeNoWarning(callback) : fail(problem);
    };
    saveHere(slot, text, [=, this](const std::string& problem) {
        if (problem.empty()) return copies_.visit({{}, finish});
        error ? error(problem) : fail(problem);
    });
}

void DataStore::setAside(const std::string& slot, const std::string& text) {
    localSt_.setAside(DataStoreLocal::slotKey(slot), text);
    // Who now goes on from an older state doesn't replace this one. A whole copy may be elsewhere.
    if (const auto origin = SaveOrigin::read(text)) passedOver_.erase(origin->uid);
    if (!texts_.noteDamage(text)) copies_.noteDamage(text);
}

// --- what there is

SaveVersions DataStore::versions() const {
    SaveVersions all = texts_.versions();
    std::ranges::copy(copies_.versions(), std::back_inserter(all));
    return all;
}

std::vector<SavedCompany> DataStore::companies() const {
    return companiesIn(versions(), deleted_, shownSlots_);
}

// Those saved last need the slots. The others have them only until the next list.
std::vector<SavedCompany> DataStore::showCompanies() {
    for (const SavedCompany& company : companiesIn(versions(), deleted_))
        if (company.slot.empty()) shownSlots_.erase(company.uid);
    auto companies = this->companies();
    shownSlots_.clear();
    for (const SavedCompany& company : companies) shownSlots_[company.uid] = company.slot;
    return companies;
}

SaveVersions DataStore::choicesIn(const std::string& slot) const {
    const SaveVersions all = versions();
    SaveVersions found;
    const auto find = [&](auto test) { std::ranges::copy_if(all, std::back_inserter(found), test); };
    if (slot == SaveSlots::automatic) {
        find([&](const SaveVersion& version) {
            return version.isHere() && version.name == slot && !isDeleted(version.origin, deleted_);
        });
        return found;
    }
    const auto companies = this->companies();
    const auto company = std::ranges::find(companies, SaveSlots::ownerOf(slot), &SavedCompany::slot);
    if (company == companies.end()) return {};
    if (kindOf(slot) == latest) return company->states;
    find([&](const SaveVersion& version) {
        return version.origin.uid == company->uid && kindOf(version.name) == kindOf(slot) &&
               !(kindOf(slot) == byHand && isDeleted(version.origin, deleted_));
    });
    return found.empty() && kindOf(slot) == byHand ? company->states : newestOf(found);
}

void DataStore::moveIn(const std::string& slot) {
    const auto missing = [this](const std::string& name) -> std::optional<SaveVersion> {
        const SaveVersions found = choicesIn(name);
        if (found.size() != 1 || found[0].isHere()) return std::nullopt;
        return found[0];
    };
    for (const std::string& name : {slot, slot + "L1", slot + "L2", slot + "L3", slot + "L4"}) {
        const auto version = missing(name);
        if (!version) continue;
        const auto keep = [=, this](const Text& text) {
            const auto wanted = missing(name);  // the slot may have another company by now
            if (wanted && wanted->origin.isSameState(version->origin))
                saveHere(name, *text, [](const std::string&) {});
        };
        read(*version, keep, {});
    }
}

SaveClock DataStore::passedOver(const std::string& uid) const {
    const auto clock = passedOver_.find(uid);
    return clock == passedOver_.end() ? SaveClock() : clock->second;
}

// --- deleting

void DataStore::giveUp(const SaveGameData& shown) {
    if (!shown.isReadable) {
        for (const std::string& name : {shown.slot, SaveSlots::latestOf(shown.slot)})
            if (!texts_.originOf(name)) texts_.remove(name);  // else another company has taken its place
        return listSaves();
    }
    merge(deleted_[shown.uid], shown.lastSaves);
    setValue(deletedKey, engine::toJson(deleted_));
    const SaveVersions all = versions();
    for (const SaveVersion& version : texts_.versions())
        if (version.origin.uid == shown.uid && isGone(version, all, deleted_)) texts_.remove(version.name);
    listSaves();
}

void DataStore::removeSlot(const std::string& slot) {
    texts_.remove(slot);
    listSaves();
}

// --- loading

void DataStore::read(const SaveVersion& version, std::function<void(const Text&)> take,
                     const ErrorCallback& error) {
    if (version.isHere()) return localSt_.loadSlotAsync(version.name, std::move(take), error);
    copies_.read(version, std::move(take),
                 [error](const std::string&) { InvokeSafeNoWarning(error, cloudMissing); });
}

void DataStore::readEverywhere(const std::string& slot,
                               std::function<void(const std::vector<std::string>&)> take) {
    std::vector<std::string> here;
    localSt_.loadSlotAsync(slot, [&](const Text& text) { here.push_back(text.value_or("")); }, {});
    copies_.readEverywhere(slot, [=](const ICloudDataStore::Texts& others) {
        std::vector<std::string> all = here;
        for (const auto& [path, text] : others) all.push_back(text);
        std::erase(all, "");
        take(all);
    });
}

void DataStore::loadSlotAsync(const std::string& slot, SlotCallback callback, ErrorCallback error,
                              MismatchResolution autoResolution, bool isShareUpload) {
    using enum MismatchResolution;
    const SaveVersions choices = choicesIn(slot);
    const auto load = [=, this](const SaveVersion& version, MismatchResolution used,
                                const SaveVersions& seen) {
        const auto take = [=, this](const Text& text) {
            if (!isShareUpload)
                for (const SaveVersion& each : seen) passOver(each.origin.uid, each.origin.lastSaves);
            callback(text, used);
        };
        read(version, take, error);
    };
    // There may be a text that can't be read, which says so, or that of another company, which is not meant.
    if (choices.empty()) return texts_.originOf(slot) ? callback({}, None) : load({{}, slot}, None, {});
    if (choices.size() == 1) return load(choices[0], None, choices);
    // Of several others it is the one saved last, which the player may have seen on the tile.
    const SaveVersions others(choices.begin() + 1, choices.end());
    const SaveVersion &ours = choices[0], &theirs = lastSaved(others);
    if (autoResolution != None) return load(autoResolution == UseLocal ? ours : theirs, autoResolution, {});
    const auto choose = [&](const SaveVersion& version, MismatchResolution used) {
        return [=, this] {
            sound_->click();
            load(version, used, {ours, theirs});
        };
    };
    const auto summaryOf = [&](const SaveVersion& version) {
        SaveGameData summary = version.origin.summary;
        summary.slot = slot;
        summary.isInCloud = !version.isHere();
        return summary;
    };
    const auto dismissed = [error] { InvokeSafeNoWarning(error, choiceDismissed); };
    saveViews_->showSaveGameMismatch(summaryOf(theirs), summaryOf(ours), choose(theirs, UseCloud),
                                     choose(ours, UseLocal), dismissed, isShareUpload);
}

}  // namespace Quorvane::KVT
