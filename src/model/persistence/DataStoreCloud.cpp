#include <algorithm>

#include "common/extensions/CommonExtensions.h"
#include "engine/data/Json.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SaveSlots.h"

// The cloud's copy of the table, which other machines change too. What the player has achieved is merged key
// by key, so that no machine erases another's slots, scores or achievements. What he has chosen on a machine
// stays there; one where nobody has played yet begins with it.
namespace Quorvane::KVT {

using Common::CommonExtensions::InvokeSafe;
using Common::CommonExtensions::InvokeSafeNoWarning;

// --- reading

void DataStore::init(Callback complete) {
    LogConsole("Initializing cloud store");
    const auto goOn = [this, complete] {
        sendUnsent();
        for (const std::string slot : SaveSlots::playerSlots)
            separateCompanies(slot, slot == SaveSlots::playerSlots.back() ? complete : Callback());
    };
    const auto take = [this, goOn](const std::string& text) {
        takeCloudTable(text);
        goOn();
    };
    const auto giveUp = [this, goOn](const std::string& message) {
        LogConsole("Could not load settings from cloud. Exception: " + message, true);
        goOn();  // another machine may have saved a company, but no table so far
    };
    cloudStore_.Initialize([=, this] { cloudStore_.readTextFromFile(generalKey, take, giveUp); },
                           [complete](const std::string&) { InvokeSafeNoWarning(complete); });
}

void DataStore::takeCloudTable(const std::string& text) try {
    if (text.empty())
        LogConsole("Cloud data is null", true);
    else
        adoptCloudTable(engine::fromJson<SaveDataGeneral>(text));
    LogConsole("Cloud data read successfully");
} catch (const engine::JsonError& e) {
    LogConsole(std::string("Could not load settings from cloud. Exception: ") + e.what(), true);
}

void DataStore::adoptCloudTable(SaveDataGeneral cloud) {
    cloudG_ = std::move(cloud);
    if (cloudG_->version != 0 && cloudG_->version != general_.version) {
        writeGeneral();
        if (isCloudNewer()) isDirty_ = false;
    }
    addSettingsOf(*cloudG_);
    addDeletedOf(*cloudG_);
    copySaveGame(SaveSlots::automatic);
    for (const char* slot : SaveSlots::playerSlots) copySaveGame(slot);
}

// A deleted slot has an empty entry, which is not replaced. A summary that was only copied goes when the slot
// is deleted elsewhere, or the lists would offer a game that is stored nowhere.
void DataStore::copySaveGame(const std::string& name) {
    for (const std::string& key : SaveSlots::textsOf(name)) {
        const std::string* value = cloudG_->find(key);
        if (!value) continue;
        const bool isKnown = general_.find(key) != nullptr;
        const bool isGone = isKnown && value->empty() && !uncommitted_.contains(key) && !hasLocalText(key);
        if (isGone || (!isKnown && !value->empty())) general_.data[key] = *value;
    }
}

// Every Setting does: what is too loud or too much on one machine may be right on another.
bool DataStore::staysOnMachine(std::string_view key) {
    return !SaveSlots::hasSummary(key) && key != settingsKey && key != "language" && key != deletedKey;
}

bool DataStore::isCloudNewer() const {
    return cloudG_ && cloudG_->version != 0 && general_.version < cloudG_->version;
}

void DataStore::addSettingsOf(const SaveDataGeneral& table) {
    const std::string* const text = table.find(settingsKey);
    const auto other = text ? SettingsType::parse(*text) : std::nullopt;
    if (!other) return;
    settings.addProgressOf(*other);
    const bool isNewHere = std::ranges::none_of(general_.data, [](const auto& value) {
        return SaveSlots::hasSummary(value.first) && !value.second.empty();
    });
    if (isNewHere) settings.addChoicesOf(*other);
}

// Of the company that lies in this slot here. Another machine may have given the slot to another one, or not
// know yet that a company was deleted.
DataStore::Text DataStore::summaryOf(const std::string& slot) const {
    const auto here = latestIn(std::string(SaveSlots::ownerOf(slot)));
    const auto isValid = [&](const std::string* text) {
        const auto shown = text ? SaveGameData::parse(*text) : std::nullopt;
        if (!shown || shown->uid.empty()) return text != nullptr;
        return here ? shown->uid == here->uid : !isDeleted(*shown, deletedSaves());
    };
    const std::string* const ours = general_.find(slot);
    const std::string* const newer = cloudG_ ? newerSummary(slot, *cloudG_) : ours;
    const std::string* const own = isValid(newer) ? newer : ours;
    return isValid(own) ? Text(*own) : std::nullopt;
}

// An empty summary marks a deleted slot. Once the cloud knows of the deletion, a summary there is a new game.
const std::string* DataStore::newerSummary(const std::string& slot, const SaveDataGeneral& cloud) const {
    const std::string *const ours = general_.find(slot), *const theirs = cloud.find(slot);
    const auto theirGame = theirs ? SaveGameData::parse(*theirs) : std::nullopt;
    if (!theirGame) return ours;
    if (ours && ours->empty()) {
        const Text mark = markOf(slot);
        const auto deleted = SaveGameData::parse(mark.value_or(""));
        const bool isPending = uncommitted_.contains(slot) || mark;
        return isPending && !(deleted && deleted->saveTime < theirGame->saveTime) ? ours : theirs;
    }
    const auto ourGame = ours ? SaveGameData::parse(*ours) : std::nullopt;
    return ourGame && ourGame->saveTime >= theirGame->saveTime ? ours : theirs;
}

// --- writing

void DataStore::commit(Callback callback, bool toCloud) {
    if (!isDirty_) return InvokeSafe(callback);
    writeGeneral();
    if (!toCloud) return InvokeSafe(callback);
    LogConsole("Committing to cloud. Slot: general");
    cloudStore_.readTextFromFile(
        generalKey, [=, this](const std::string& text) { commitToCloud(text, callback); },
        [=, this](const std::string&) { commitToCloud("", callback); });  // also when there is no table yet
}

void DataStore::commitToCloud(const std::string& cloudText, const Callback& callback) {
    const SaveDataGeneral merged = mergeWith(cloudText);
    const auto succeed = [=, this] {
        confirmCommit(merged);
        LogConsole("Committing to cloud success, Slot: general");
        InvokeSafe(callback);
    };
    const auto fail = [=, this](const std::string& message) {
        LogConsole("Could not save settings to cloud. Slot: general. " + message, true);
        InvokeSafe(callback);
    };
    cloudStore_.saveTextToFile(generalKey, engine::toJson(merged), succeed, fail);
}

SaveDataGeneral DataStore::mergeWith(const std::string& cloudText) {
    SaveDataGeneral cloud;
    try {
        if (!cloudText.empty()) cloud = engine::fromJson<SaveDataGeneral>(cloudText);
    } catch (const engine::JsonError& e) {
        LogConsole(std::string("Could not load settings from cloud. Exception: ") + e.what(), true);
    }
    if (cloud.find(settingsKey)) {
        addSettingsOf(cloud);
        if (getLocalValue(settingsKey) != engine::toJson(settings)) saveSettings();
    }
    addDeletedOf(cloud);
    SaveDataGeneral merged{general_.version, cloud.data};
    for (const auto& [key, value] : general_.data)
        if (SaveSlots::hasSummary(key) ? isOurSummaryDue(key, cloud) : !staysOnMachine(key))
            merged.data[key] = value;
    return merged;
}

// The cloud's summary of a slot describes the cloud's text, not one that only this machine has.
bool DataStore::isOurSummaryDue(const std::string& slot, const SaveDataGeneral& cloud) const {
    if (isUnsent(slot)) return false;
    const std::string* const theirs = cloud.find(slot);
    const bool isDeletedElsewhere = theirs && theirs->empty() && !uncommitted_.contains(slot);
    return !isDeletedElsewhere && newerSummary(slot, cloud) != theirs;
}

void DataStore::confirmCommit(const SaveDataGeneral& sent) {
    if (general_.version == sent.version) isDirty_ = false;
    if (!cloudG_) cloudG_.emplace();
    for (const auto& [key, value] : sent.data) {
        const bool isTheirsLater = newerSummary(key, sent) != general_.find(key);
        if (getLocalValue(key) == value || isTheirsLater) uncommitted_.erase(key);
        if (SaveSlots::hasSummary(key) && !uncommitted_.contains(key)) cloudG_->data[key] = value;
    }
}

}  // namespace Quorvane::KVT
