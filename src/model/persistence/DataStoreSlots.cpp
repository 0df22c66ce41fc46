#include <algorithm>
#include <memory>
#include <ranges>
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
        const auto deleted = originOf(slot);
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
    return slot == SaveSlots::automatic && originOf(SaveSlots::automatic);
}

DataStore::Text DataStore::getLocalSlot(const std::string& slot) const {
    return localSt_.getValue(DataStoreLocal::slotKey(slot));
}

SaveGameData::Time DataStore::getLocalSlotTime(const std::string& slot) const {
    return localSt_.lastWriteTime(DataStoreLocal::slotKey(slot));
}

bool DataStore::hasLocalText(const std::string& slot) const try {
    return !getLocalSlot(slot).value_or("").empty();
} catch (const std::exception&) {
    return true;
}

DataStore::Text DataStore::tryLocalSlot(const std::string& slot) const {
    Text found;
    localSt_.loadSlotAsync(slot, [&](const Text& text) { found = text; }, {});
    return found;
}

void DataStore::saveHere(const std::string& slot, const std::string& text,
                         std::function<void(const std::string& problem)> done) {
    const auto origin = SaveOrigin::read(text);
    ++saves_[slot];
    try {
        keepBeside(slot, origin);
    } catch (const std::exception& problem) {  // the slot still holds what it held
        return done(problem.what());
    }
    markUnsent(slot, text);
    origins_[slot] = origin;
    LogConsole("Saving to slot async. Slot: " + slot);
    const auto finish = [=, this](const std::string& problem) {
        --pendingSaves_;
        if (!problem.empty()) {
            origins_.erase(slot);  // the old text stays
        } else {
            addDeleted(std::exchange(deletable_[slot], {}));
            engine::guarded("a state beside another one", [&] { clearBeside(slot); });
        }
        done(problem);
    };
    ++pendingSaves_;
    localSt_.saveToSlotAsync(
        slot, text, [=] { finish(""); }, finish);
}

void DataStore::saveToSlotAsync(const std::string& slot, const std::string& text, Callback callback,
                                ErrorCallback errorCloudSave, ErrorCallback error) {
    const auto kept = std::make_shared<const std::string>(text);  // all callbacks share the one copy
    saveHere(slot, text, [=, this](const std::string& localError) {
        sendToCloud(slot, *kept, callback, [=](const std::string& problem) {
            if (!localError.empty() && error) return error(localError);
            InvokeSafeNoWarning(errorCloudSave, problem);
        });
    });
}

void DataStore::sendToCloud(const std::string& slot, const std::string& text, Callback callback,
                            ErrorCallback error) {
    const auto succeed = [=, this, save = saves_[slot]] {
        if (saves_[slot] == save) engine::guarded("a slot's mark", [&] { localSt_.remove(unsentKey(slot)); });
        InvokeSafeNoWarning(callback);
    };
    const auto fail = [=, this](const std::string& message) {
        const std::string problem = "Could not save to cloud. Slot: " + slot + ". Error: " + message;
        LogConsole(problem, true);
        InvokeSafeNoWarning(error, problem);
    };
    const auto replaces = [=, this, origin = SaveOrigin::read(text)](const std::string& old) {
        const auto state = SaveOrigin::read(old);
        return isMereCopy(slot) || !state || unplayable_.contains(old) || isReplaced(*state, origin, slot);
    };
    cloudStore_.saveBeside(DataStoreLocal::slotKey(slot), text, replaces, succeed, fail);
}

// What was played while the cloud could not be reached.
void DataStore::sendUnsent() {
    for (const char* slot : SaveSlots::playerSlots)
        for (const std::string& name : SaveSlots::textsOf(slot))
            if (isUnsent(name)) sendAgain(name);
}

void DataStore::sendAgain(const std::string& name) {
    const auto origin = originOf(name);
    if (!origin || isDeleted(*origin, deletedSaves())) return;
    const auto finish = [=, this] { saveSummary(name, origin->summary, true, {}, true); };
    sendToCloud(name, tryLocalSlot(name).value_or(""), finish, {});
}

// The summary follows the text, so that it never describes a game that was not written.
void DataStore::saveGame(const std::string& slot, const std::string& text,
                         std::optional<SaveGameData> summary, Callback callback, ErrorCallback error,
                         bool isCommitted) {
    const auto finish = [=, this](bool isInCloud) {
        saveSummary(slot, summary, isCommitted, callback, isInCloud);
    };
    saveToSlotAsync(
        slot, text, [=] { finish(true); }, [=](const std::string&) { finish(false); }, error);
}

void DataStore::saveSummary(const std::string& slot, std::optional<SaveGameData> summary, bool isCommitted,
                            Callback callback, bool isInCloud) {
    if (summary) summary->slot = slot;
    if (summary || getValue(slot)) setValue(slot, summary ? engine::toJson(*summary) : "", isInCloud);
    if (!isCommitted) return InvokeSafeNoWarning(callback);
    commit(callback, isInCloud);
}

void DataStore::loadSlotAsync(const std::string& slot, SlotCallback callback, ErrorCallback error,
                              MismatchResolution autoResolution, bool isShareUpload) {
    const Request request{slot, std::move(callback), std::move(error)};
    if (!isRelease()) logConflictCheck(slot);
    if (hasOwnCopy(slot) || (slot == knowledge && isUnsent(slot)))
        return LoadFromLocal(request, MismatchResolution::None);
    const auto take = [=, this](const Texts& texts) {
        const std::string local = tryLocalSlot(slot).value_or("");
        const std::string& ours = local.empty() ? texts.front() : local;
        const auto theirs =
            std::ranges::find_if(texts, [&](const std::string& text) { return text != ours; });
        if (autoResolution != MismatchResolution::None) {
            if (theirs == texts.end()) return request.callback(ours, MismatchResolution::None);
            const bool isOurs = autoResolution == MismatchResolution::UseLocal;
            return request.callback(isOurs ? ours : *theirs, autoResolution);
        }
        if (slot == SaveSlots::automatic && local.empty())
            return offerCopy(request, texts.front(), isShareUpload);
        offer(request, texts, isShareUpload);
    };
    const auto fail = [=, this](const std::string& message) {
        LogConsole("Could not load from cloud. " + message, true);
        if (autoResolution == MismatchResolution::None) return offer(request, {}, isShareUpload);
        LoadFromLocal(request, MismatchResolution::UseLocal);
    };
    LogConsole("Loading from cloud async. Slot: " + slot);
    readCloud(slot, take, fail);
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

// --- what there is

void DataStore::readCloud(const std::string& slot, std::function<void(const Texts&)> take,
                          ErrorCallback fail) {
    const auto note = [=, this](const Texts& texts) {
        auto& known = inCloud_[slot] = {};
        for (const std::string& text : texts)
            if (auto origin = SaveOrigin::read(text)) known.push_back(std::move(*origin));
        take(texts);
    };
    cloudStore_.readAll(DataStoreLocal::slotKey(slot), note, std::move(fail));
}

SaveVersions DataStore::versionsOf(const std::string& slot, const Texts& cloud) const {
    SaveVersions versions;
    const auto add = [&](const std::string& text) {
        if (unplayable_.contains(text)) return;
        if (auto version = SaveVersion::read(text)) versions.push_back(std::move(*version));
    };
    std::ranges::for_each(textsHere(slot), add);
    std::ranges::for_each(cloud, add);
    return versions;
}

static std::string besideKey(const std::string& slot, std::size_t index) {
    return DataStoreLocal::slotKey(slot) + "_" + std::to_string(index);
}

// The slot's text, then those that lie beside it.
DataStore::Texts DataStore::textsHere(const std::string& slot) const {
    Texts texts{tryLocalSlot(slot).value_or("")};
    engine::guarded("a state beside another one", [&] {
        while (auto text = localSt_.getValue(besideKey(slot, texts.size())))
            texts.push_back(std::move(*text));
    });
    return texts;
}

bool DataStore::isHere(const std::string& slot, const SaveVersion& version) const {
    return std::ranges::count(textsHere(slot), version.text) > 0;
}

// Whether the next state, if any, continues the old one, or the player has deleted that.
bool DataStore::isReplaced(const SaveOrigin& old, const std::optional<SaveOrigin>& next,
                           const std::string& slot) const {
    const auto deletable = deletable_.find(std::string(SaveSlots::ownerOf(slot)));
    return (next && next->continues(old)) || isDeleted(old, deletedSaves()) ||
           (deletable != deletable_.end() && isDeleted(old, deletable->second));
}

// Whether the old state may go from this machine once the next one is stored in this slot. In the cloud, a
// copy in another slot of ours is not enough: two machines that each rely on the other's would remove both.
bool DataStore::isSafe(const SaveOrigin& old, const std::optional<SaveOrigin>& next,
                       const std::string& slot) const {
    return isReplaced(old, next, slot) || isPlayedElsewhere(old, slot);
}

// What nobody has gone on from, and nobody has deleted, stays. The next load offers it.
void DataStore::keepBeside(const std::string& slot, const std::optional<SaveOrigin>& next) {
    const auto old = slot == knowledge ? std::nullopt : originOf(slot);
    if (!old || isSafe(*old, next, slot)) return;
    const std::string text = tryLocalSlot(slot).value_or("");
    if (unplayable_.contains(text)) return;
    // The automatic save may have belonged to another company, which has a slot.
    const bool isElsewhere = slot == SaveSlots::automatic && !old->slot.empty();
    putBeside(isElsewhere ? SaveSlots::latestOf(old->slot) : slot, {text, *old});
}

// It takes the place of what it continues.
void DataStore::putBeside(const std::string& slot, const SaveVersion& version) {
    const Texts texts = textsHere(slot);
    std::size_t place = texts.size();
    for (std::size_t i = texts.size() - 1; i > 0; --i) {
        const auto known = SaveOrigin::read(texts[i]);
        if (known && known->continues(version.origin)) return;
        if (known && version.origin.continues(*known)) place = i;
    }
    localSt_.setValue(besideKey(slot, place), version.text);
}

// Once the disk has the slot's new text. Nearly always nothing lies beside it, and reading all would copy it.
void DataStore::clearBeside(const std::string& slot) {
    if (!localSt_.getValue(besideKey(slot, 1))) return;
    const Texts texts = textsHere(slot);
    Texts kept(texts.begin(), texts.begin() + 1);
    for (const std::string& text : texts | std::views::drop(1))
        if (const auto old = SaveOrigin::read(text); old && !isSafe(*old, originOf(slot), slot))
            kept.push_back(text);
    for (std::size_t i = 1; i < kept.size(); ++i)
        if (kept[i] != texts[i]) localSt_.setValue(besideKey(slot, i), kept[i]);
    for (std::size_t i = kept.size(); i < texts.size(); ++i) localSt_.remove(besideKey(slot, i));
}

void DataStore::removeTexts(const std::string& slot) {
    for (const std::string& name : SaveSlots::textsOf(slot)) {
        origins_.erase(name);
        for (const std::string& key : {DataStoreLocal::slotKey(name), unsentKey(name)})
            if (localSt_.getValue(key)) localSt_.remove(key);
    }
}

// --- loading

void DataStore::offer(const Request& request, const Texts& cloud, bool isShareUpload) {
    const SaveVersions versions = versionsOf(request.slot, cloud);
    if (isMereCopy(request.slot) || versions.empty())
        return cloud.empty() ? LoadFromLocal(request, MismatchResolution::None)
                             : request.callback(cloud.front(), MismatchResolution::None);
    const SaveVersions choices = choicesIn(request.slot, versions, request.company);
    if (choices.empty()) return LoadFromLocal(request, MismatchResolution::None);
    if (choices.size() > 1) return showSaveGameMismatch(request, choices[0], choices[1], isShareUpload);
    if (!isShareUpload) passOver(choices[0].origin);
    request.callback(choices[0].text, MismatchResolution::None);
}

SaveVersions DataStore::choicesIn(const std::string& slot, const SaveVersions& versions,
                                  const std::string& uid) const {
    const std::string owner(SaveSlots::ownerOf(slot));
    auto [choices, others] =
        decide(uid.empty() ? companyIn(owner).value_or("") : uid, versions, deletedSaves());
    // One that found no free slot can be played from here, unless another machine has it.
    if (slot == owner || slot == SaveSlots::latestOf(owner))
        std::ranges::copy_if(others, std::back_inserter(choices), [&](const SaveVersion& other) {
            return isHere(slot, other) && !isPlayedElsewhere(other.origin, owner);
        });
    return choices;
}

void DataStore::findChoices(const std::string& slot, std::function<void(const SaveVersions&)> take) {
    const auto decideOn = [=, this](const Texts& texts) { take(choicesIn(slot, versionsOf(slot, texts))); };
    readCloud(slot, decideOn, [=](const std::string&) { decideOn({}); });
}

// Another machine's automatic save. Its company may have been played on since.
void DataStore::offerCopy(const Request& request, const std::string& copy, bool isShareUpload) {
    const auto origin = SaveOrigin::read(copy);
    if (!origin || origin->slot.empty()) return request.callback(copy, MismatchResolution::None);
    const std::string latest = SaveSlots::latestOf(origin->slot);
    const auto take = [=, this](Texts texts) {
        texts.push_back(copy);
        offer({latest, request.callback, request.error, origin->uid}, texts, isShareUpload);
    };
    readCloud(latest, take, [=](const std::string&) { take({}); });
}

void DataStore::showSaveGameMismatch(const Request& request, const SaveVersion& ours,
                                     const SaveVersion& theirs, bool isShareUpload) {
    const auto choose = [=, this](const SaveVersion& version, MismatchResolution used) {
        return [=, this] {
            sound_->click();
            if (!isShareUpload) passOver(ours.origin), passOver(theirs.origin);
            request.callback(version.text, used);
        };
    };
    const auto summaryOf = [&](const SaveVersion& version) {
        SaveGameData summary = version.origin.summary;
        if (const auto listed = SaveGameData::parse(getValue(request.slot).value_or(""));
            listed && !version.origin.isDated())
            summary.saveTime = listed->saveTime;  // a save of an earlier version tells no time
        summary.slot = request.slot;
        summary.isInCloud = !isHere(request.slot, version);
        return summary;
    };
    const auto dismissed = [request] { InvokeSafeNoWarning(request.error, choiceDismissed); };
    saveViews_->showSaveGameMismatch(summaryOf(theirs), summaryOf(ours),
                                     choose(theirs, MismatchResolution::UseCloud),
                                     choose(ours, MismatchResolution::UseLocal), dismissed, isShareUpload);
}

void DataStore::LoadFromLocal(const Request& request, MismatchResolution used) const {
    localSt_.loadSlotAsync(
        request.slot, [&](const Text& text) { request.callback(text, used); }, request.error);
}

}  // namespace Quorvane::KVT
