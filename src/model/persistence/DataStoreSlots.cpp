#include <algorithm>
#include <memory>
#include <utility>

#include "app/GameController.h"
#include "app/Sound.h"
#include "common/extensions/CommonExtensions.h"
#include "common/extensions/StringExtensions.h"
#include "engine/data/Json.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SaveOrigin.h"
#include "model/persistence/SaveSlots.h"
#include "model/ports/ISaveViews.h"

namespace Quorvane::KVT {

using Common::CommonExtensions::InvokeSafeNoWarning;
using Common::StringExtensions::trueOrFalse;

static constexpr std::string_view knowledge = "knowledge";

// Until the cloud has confirmed the last text of a slot, a mark on the disk keeps its older copy from being
// taken for the newer one, even in later runs. For a deleted game the mark is its summary, since what another
// machine saves there later is a new game.
static std::string unsentKey(const std::string& slot) { return "unsent_" + slot; }

void DataStore::markUnsent(const std::string& slot, const std::string& text) {
    std::string mark = "True";
    if (text.empty()) {
        mark = getValue(slot).value_or("");
        const auto deleted = SaveOrigin::read(tryLocalSlot(slot).value_or(""));
        if (mark.empty() && deleted) mark = engine::toJson(deleted->summary);
        if (mark.empty()) return;  // the slot is free already
    } else if (isUnsent(slot)) {
        return;
    }
    engine::guarded("a slot is not marked", [&] { localSt_.setValue(unsentKey(slot), mark); });
}

DataStore::Text DataStore::markOf(const std::string& slot) const {
    Text mark;
    engine::guarded("a slot's mark", [&] { mark = localSt_.getValue(unsentKey(slot)); });
    return mark;
}

// Copies of what the player has elsewhere, too: nobody chooses between them.
static bool isMereCopy(const std::string& slot) { return slot == knowledge || slot == SaveSlots::automatic; }

// Each machine goes on from its own automatic save. Another one's could belong to any company, and would
// replace what was played here without a question.
bool DataStore::hasOwnCopy(std::string_view slot) const {
    return slot == SaveSlots::automatic && SaveOrigin::read(tryLocalSlot(SaveSlots::automatic).value_or(""));
}

DataStore::Text DataStore::getLocalSlot(const std::string& slot) const {
    return localSt_.getValue(DataStoreLocal::slotKey(slot));
}

SaveGameData::Time DataStore::getLocalSlotTime(const std::string& slot) const {
    return localSt_.lastWriteTime(DataStoreLocal::slotKey(slot));
}

DataStore::Text DataStore::tryLocalSlot(const std::string& slot) const {
    Text found;
    localSt_.loadSlotAsync(slot, [&](const Text& text) { found = text; }, {});
    return found;
}

void DataStore::saveToSlotAsync(const std::string& slot, const std::string& text, Callback callback,
                                ErrorCallback errorCloudSave, ErrorCallback error) {
    const auto kept = std::make_shared<const std::string>(text);  // all callbacks share the one copy
    const int save = ++saves_[slot];
    markUnsent(slot, text);
    LogConsole("Saving to slot async. Slot: " + slot);
    const auto succeed = [=, this] {
        if (saves_[slot] == save) engine::guarded("a slot's mark", [&] { localSt_.remove(unsentKey(slot)); });
        InvokeSafeNoWarning(callback);
    };
    const auto saveToCloud = [=, this](const std::string& localError) {
        --pendingSaves_;
        const auto fail = [=, this](const std::string& message) {
            const std::string problem = "Could not save to cloud. Slot: " + slot + ". Error: " + message;
            LogConsole(problem, true);
            if (!localError.empty() && error) return error(localError);
            InvokeSafeNoWarning(errorCloudSave, problem);
        };
        const auto isGivenUp = std::exchange(settled_[slot], {});
        const bool replacesAll = isMereCopy(slot);
        const auto replaces = [=](const std::string& old) {
            const auto includesOld = [&](const auto& each) { return each(old); };
            return replacesAll || std::ranges::any_of(isGivenUp, includesOld) || continuesSave(*kept, old);
        };
        cloudStore_.saveBeside(DataStoreLocal::slotKey(slot), *kept, replaces, succeed, fail);
    };
    ++pendingSaves_;
    localSt_.saveToSlotAsync(
        slot, text, [=] { saveToCloud(""); }, saveToCloud);
}

void DataStore::loadSlotAsync(const std::string& slot, SlotCallback callback, ErrorCallback error,
                              MismatchResolution autoResolution, bool isShareUpload) {
    const Request request{slot, std::move(callback), std::move(error)};
    if (!isRelease()) logConflictCheck(slot);
    const Text listed = getValue(slot);
    const bool isUnquestioned = isMereCopy(slot) || listed.value_or("").empty();
    const bool isOurs =
        isUnquestioned && listed == getLocalValue(slot) && isUnsent(slot) && tryLocalSlot(slot);
    if (isOurs || hasOwnCopy(slot)) return LoadFromLocal(request, MismatchResolution::None);
    const auto take = [=, this](const Texts& texts, bool knowsOurs) {
        const std::string local = tryLocalSlot(slot).value_or("");
        const std::string& ours = local.empty() ? texts.front() : local;
        const auto theirs =
            std::ranges::find_if(texts, [&](const std::string& text) { return text != ours; });
        if (autoResolution == MismatchResolution::None || theirs == texts.end())
            return choose(request, newestOf(slot, texts, knowsOurs), isShareUpload);
        request.callback(autoResolution == MismatchResolution::UseLocal ? ours : *theirs, autoResolution);
    };
    const auto fail = [=, this](const std::string& message) {
        LogConsole("Could not load from cloud. " + message, true);
        const bool isDecided = autoResolution != MismatchResolution::None;
        LoadFromLocal(request, isDecided ? MismatchResolution::UseLocal : MismatchResolution::None);
    };
    LogConsole("Loading from cloud async. Slot: " + slot);
    cloudStore_.readAll(DataStoreLocal::slotKey(slot), take, fail);
}

void DataStore::logConflictCheck(const std::string& slot) const {
    const auto entry = [&](const SaveDataGeneral* table) {
        const std::string* value = table ? table->find(slot) : nullptr;
        return value ? *value : std::string();
    };
    LogConsole(std::string("Checking mismatch. isKnowledge: ") + trueOrFalse(slot == knowledge) +
               ", general!=null: True, cloudG!=null: " + trueOrFalse(cloudG_.has_value()));
    LogConsole("general[slot]: " + entry(&general_));
    LogConsole("cloudG[slot]: " + entry(cloudG_ ? &*cloudG_ : nullptr));
}

// Each text of the cloud is the last one of a machine that nobody has continued yet. Ours comes first.
DataStore::Texts DataStore::newestOf(const std::string& slot, Texts texts, bool knowsOurs) const {
    const std::string local = tryLocalSlot(slot).value_or("");
    if (SaveOrigin::read(local) && (isUnsent(slot) || !knowsOurs)) {
        std::erase_if(texts, [&](const std::string& text) { return continuesSave(local, text); });
        const auto continuesOurs = [&](const std::string& text) { return continuesSave(text, local); };
        if (std::ranges::none_of(texts, continuesOurs)) texts.push_back(local);
    }
    const auto ours = std::ranges::find(texts, local);
    if (ours != texts.end()) std::rotate(texts.begin(), ours, ours + 1);
    return texts;
}

// Neither what the player saved nor the company's latest state.
static bool isSnapshot(const std::string& slot) {
    const std::string owner(SaveSlots::ownerOf(slot));
    return slot != owner && slot != SaveSlots::latestOf(owner);
}

// What led to these texts can go with them. Another machine may have played on meanwhile, and that stays.
static DataStore::IsGivenUp leadsTo(const std::vector<std::string>& texts) {
    return [=](const std::string& old) {
        return std::ranges::any_of(texts, [&](const std::string& text) { return continuesSave(text, old); });
    };
}

// Two machines founded companies in the same slot before they knew of each other, or another machine gave our
// company up.
DataStore::Texts DataStore::withoutForeign(const std::string& slot, const Texts& texts) {
    const std::string owner(SaveSlots::ownerOf(slot));
    const std::string uid = saveSlots_->companyIn(owner).value_or("");
    const auto isForeign = [&](const std::string& text) {
        const auto origin = SaveOrigin::read(text);
        return !uid.empty() && origin && origin->uid != uid;
    };
    if (std::ranges::all_of(texts, isForeign)) {
        const bool isOursReplaced = SaveOrigin::read(tryLocalSlot(slot).value_or("")).has_value();
        if (isOursReplaced && !isSnapshot(slot)) forgetSlot(owner);
        return texts;
    }
    Texts own, moved;
    for (const std::string& text : texts) {
        const bool goes = isForeign(text) && (isSnapshot(slot) || saveSlots_->giveFreeSlot(text));
        (goes ? moved : own).push_back(text);
    }
    if (!isSnapshot(slot) && std::ranges::any_of(texts, isForeign)) separated_.insert(owner);
    if (!moved.empty()) settle(slot, leadsTo(moved));
    return own;
}

void DataStore::forgetSlot(const std::string& slot) {
    for (int level = -1; level <= SaveSlots::officeLevels; ++level) {
        const std::string name = level < 0 ? slot : SaveSlots::snapshotOf(slot, level);
        for (const std::string& key : {DataStoreLocal::slotKey(name), unsentKey(name)})
            if (localSt_.getValue(key)) localSt_.remove(key);
    }
}

void DataStore::choose(const Request& request, const Texts& newest, bool isShareUpload) {
    if (isMereCopy(request.slot)) return request.callback(newest.front(), MismatchResolution::None);
    const Texts own = withoutForeign(request.slot, newest);
    if (own.size() > 1) return showSaveGameMismatch(request, own[0], own[1], isShareUpload);
    request.callback(own.front(), MismatchResolution::None);
}

void DataStore::showSaveGameMismatch(const Request& request, const std::string& ours,
                                     const std::string& theirs, bool isShareUpload) {
    // A company that found no free slot waits in the cloud, whichever of the two is played.
    const auto uidOf = [](const std::string& text) {
        return SaveOrigin::read(text).value_or(SaveOrigin()).uid;
    };
    const bool isOneCompany = uidOf(ours) == uidOf(theirs);
    const auto offer = [=, this](const std::string& text, MismatchResolution used) {
        return [=, this] {
            sound_->click();
            if (!isShareUpload && isOneCompany) settle(request.slot, leadsTo({ours, theirs}));
            request.callback(text, used);
        };
    };
    const auto summaryOf = [&](const std::string& text) {
        const SaveOrigin origin = SaveOrigin::read(text).value_or(SaveOrigin());
        SaveGameData summary = origin.summary;
        if (const auto listed = SaveGameData::parse(getValue(request.slot).value_or(""));
            listed && origin.lastSaves.empty())
            summary.saveTime = listed->saveTime;  // a save of an earlier version tells no time
        summary.slot = request.slot;
        return summary;
    };
    const auto dismissed = [request] { InvokeSafeNoWarning(request.error, choiceDismissed); };
    saveViews_->showSaveGameMismatch(summaryOf(theirs), summaryOf(ours),
                                     offer(theirs, MismatchResolution::UseCloud),
                                     offer(ours, MismatchResolution::UseLocal), dismissed, isShareUpload);
}

void DataStore::LoadFromLocal(const Request& request, MismatchResolution used) const {
    localSt_.loadSlotAsync(
        request.slot, [&](const Text& text) { request.callback(text, used); }, request.error);
}

}  // namespace Quorvane::KVT
