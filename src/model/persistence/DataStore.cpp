#include "model/persistence/DataStore.h"

#include <algorithm>
#include <charconv>
#include <memory>
#include <utility>

#include "app/GameController.h"
#include "common/extensions/CommonExtensions.h"
#include "common/extensions/StringExtensions.h"
#include "engine/core/Log.h"
#include "engine/data/Json.h"
#include "engine/data/ParseText.h"
#include "model/persistence/LogConsole.h"
#include "model/persistence/SaveSlots.h"
#include "model/persistence/backends/DataStoreAndroid.h"
#include "model/persistence/backends/DataStoreEditorCloudMockup.h"

namespace Quorvane::KVT {

using Common::CommonExtensions::InvokeSafe;
using Common::CommonExtensions::InvokeSafeNoWarning;

DataStore::DataStore() : cloudStore_(std::make_unique<DataStoreAndroid>()) {
    readGeneral();
    recoverValues();
    readSaves();
}

void DataStore::readGeneral() {
    const std::string text = localSt_.getValue(generalKey).value_or("");
    if (!text.empty()) try {
            general_ = engine::fromJson<SaveDataGeneral>(text);
            return;
        } catch (const engine::JsonError& e) {
            LogConsole(std::string("The table is damaged and made anew. ") + e.what(), true);
            localSt_.setAside(generalKey, text);
        }
    general_ = {1, {}};
    writeGeneral();
}

// Every value also has a file of its own, written at once, while the table waits for a commit. So what
// changed after the last commit is still there, and so is everything when the table's file is damaged.
void DataStore::recoverValues() {
    static constexpr std::string_view others[] = {generalKey, "slot_", "unsent_", CloudCopies::nameKey,
                                                  DataStoreEditorCloudMockup::keyPrefix};
    for (const std::string& key : localSt_.keys())
        if (std::ranges::none_of(others, [&](auto start) { return key.starts_with(start); }))
            recoverValue(key);
}

template <class Record>
static bool isReadable(const std::string& text) try {
    engine::fromJson<Record>(text);
    return true;
} catch (const engine::JsonError&) {
    return false;
}

void DataStore::recoverValue(const std::string& key) try {
    const Text value = localSt_.getValue(key), known = getValue(key);
    if (!value || value == known) return;
    const bool isDamaged = value->empty() || (key == settingsKey && !isReadable<SettingsType>(*value)) ||
                           (key == deletedKey && !isReadable<DeletedSaves>(*value));
    if (known && isDamaged) {
        LogConsole("The file of \"" + key + "\" is damaged; the table's value stays.", true);
        localSt_.setAside(key, *value);
        return localSt_.setValue(key, *known);
    }
    general_.set(key, *value);
    isDirty_ = true;
} catch (const std::exception& e) {
    LogConsole("Caught exception while trying to get value for " + key + ". Exception: " + e.what(), true);
}

// Earlier versions listed the saved games in the table.
void DataStore::readSaves() {
    if (const Text text = getValue(deletedKey))
        engine::guarded("the list of deleted saves",
                        [&] { deleted_ = engine::fromJson<DeletedSaves>(*text); });
    texts_.readOrigins([this](const std::string& name) {
        const auto listed = SaveGameData::parse(getValue(name).value_or(""));
        return listed ? listed->saveTime : SaveGameData::Time();
    });
    listSaves();
}

void DataStore::writeGeneral() try {
    localSt_.setValue(generalKey, engine::toJson(general_));
    isDirty_ = false;
} catch (const std::exception& e) {
    LogConsole(std::string("Could not save settings to cloud. Slot: general. Exception: ") + e.what(), true);
}

// The value stays in the table. An outdated file would be mistaken for the newer value at the next start.
void DataStore::writeValue(const std::string& key, const std::string& value) try {
    localSt_.setValue(key, value);
} catch (const std::exception& e) {
    log_.Warn("Could not save " + key + ". Exception: " + e.what());
    engine::guarded("an old value stays", [&] { localSt_.remove(key); });
}

// --- the table

DataStore::Text DataStore::getValue(std::string_view key) const {
    const std::string* const value = general_.find(key);
    return value ? Text(*value) : std::nullopt;
}

float DataStore::getValueAsFloat(std::string_view key, float defaultValue) const {
    engine::parseText(getValue(key).value_or(""), defaultValue);
    return defaultValue;
}

void DataStore::setValue(const std::string& key, const std::string& value) {
    general_.set(key, value);
    isDirty_ = true;
    writeValue(key, value);
}

void DataStore::setValue(const std::string& key, int value) { setValue(key, std::to_string(value)); }
void DataStore::setValue(const std::string& key, bool value) {
    setValue(key, Common::StringExtensions::trueOrFalse(value));
}
void DataStore::setValue(const std::string& key, float value) {
    char text[32];  // the shortest text of the float; as a double, 33.3 would get a dozen more digits
    setValue(key, std::string(text, std::to_chars(text, std::end(text), value).ptr));
}

void DataStore::commit(Callback callback, bool toCloud) {
    if (isDirty_) writeGeneral();
    if (!toCloud) return InvokeSafe(callback);
    const auto finish = [=, this](const std::string& problem) {
        if (!problem.empty()) LogConsole("Could not save settings to cloud. Slot: general. " + problem, true);
        InvokeSafe(callback);
    };
    copies_.visit({{}, finish});
}

// An earlier version lists its games by these summaries, in case the player goes back to one.
void DataStore::listSave(const std::string& name) {
    if (!SaveSlots::isGame(name) || name.find('_') != name.npos) return;
    if (texts_.isDamaged(name)) return;  // nothing is known of it
    const auto origin = texts_.originOf(name);
    SaveGameData summary = origin ? origin->summary : SaveGameData();
    summary.slot = name;
    const std::string text = origin ? engine::toJson(summary) : "";
    if (getValue(name).value_or("") != text) setValue(name, text);
}

void DataStore::listSaves() {
    listSave(SaveSlots::automatic);
    for (const std::string slot : SaveSlots::playerSlots) {
        listSave(slot);
        for (int level = 0; level <= SaveSlots::officeLevels; ++level)
            listSave(SaveSlots::snapshotOf(slot, level));
    }
}

void DataStore::DebugModifyGeneral(const std::string& slot, std::chrono::seconds timeSpan) {
    auto summary = SaveGameData::parse(getValue(slot).value_or(""));
    if (!summary) return;
    summary->setSaveTime(summary->saveTime + timeSpan);
    general_.data[slot] = engine::toJson(*summary);
}

// --- the cloud

void DataStore::init(Callback complete) {
    LogConsole("Initializing cloud store");
    cloudStore_.Initialize(
        [=, this] {
            copies_.visit({complete, {}});
        },
        [complete](const std::string&) { InvokeSafeNoWarning(complete); });
}

void DataStore::visit(Callback complete) {
    constexpr float longestVisit = 3;  // real seconds
    const auto waiting = std::make_shared<Callback>(std::move(complete));
    const auto finish = [waiting] { InvokeSafeNoWarning(std::exchange(*waiting, {})); };
    if (GameController::Instance()) GameController::InvokeDelayedBySecondsRealTime(finish, longestVisit);
    copies_.visit({finish, {}});
}

CloudCopies::Progress DataStore::progress() const {
    return {settings, getValue(languageKey).value_or(""), deleted_};
}

// What the player has achieved is united. What he has chosen on a machine stays there; one where nobody has
// played yet begins with it.
void DataStore::takeProgress(const CloudCopies::Progress& theirs) {
    settings.addProgressOf(theirs.settings);
    if (texts_.versions().empty()) {
        settings.addChoicesOf(theirs.settings);
        const bool isNew = !localSt_.getValue(CloudCopies::nameKey);  // else the player may have chosen one
        if (isNew && !theirs.language.empty()) setValue(languageKey, theirs.language);
    }
    if (getValue(settingsKey) != engine::toJson(settings)) saveSettings();
    const DeletedSaves known = deleted_;
    for (const auto& [uid, clock] : theirs.deletedSaves) merge(deleted_[uid], clock);
    if (deleted_ != known) setValue(deletedKey, engine::toJson(deleted_));
}

// --- the settings

void DataStore::initSettings() {
    settings = {};
    const std::string text = getValue(settingsKey).value_or("");
    if (!text.empty()) try {
            settings = engine::fromJson<SettingsType>(text);
        } catch (const engine::JsonError& e) {
            LogConsole(std::string("The settings are damaged and made anew. ") + e.what(), true);
            localSt_.setAside(settingsKey, text);
        }
}

void DataStore::saveSettings() { setValue(settingsKey, engine::toJson(settings)); }

AchievementsType& DataStore::getAchievements() {
    if (!settings.achievements) settings.achievements.emplace();
    return *settings.achievements;
}

TutorialSettings& DataStore::getTutorialSettings() {
    if (!settings.tutorialSettings) settings.tutorialSettings.emplace();
    return *settings.tutorialSettings;
}

void DataStore::setScore(const std::string& id, const std::string& companyName, double score) {
    if (settings.keepBestScore(id, {companyName, score})) saveSettings();
}

std::vector<HighscoreData> DataStore::getHighScoreList() const {
    std::vector<HighscoreData> list;
    for (const auto& [id, entry] : settings.highScore) list.push_back(entry);
    return list;
}

}  // namespace Quorvane::KVT
