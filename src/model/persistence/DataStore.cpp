#include "model/persistence/DataStore.h"

#include <algorithm>

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/helpers/KVTExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "engine/data/Json.h"
#include "engine/data/ParseText.h"
#include "model/persistence/DataStoreAndroid.h"

namespace Quorvane::KVT {

using Common::CommonExtensions::InvokeSafe;
using Common::CommonExtensions::InvokeSafeNoWarning;

static constexpr const char *general = "general", *settingsKey = "settings";

const std::string* DataStore::SaveDataGeneral::find(std::string_view key) const {
    const auto found = data.find(key);
    return found == data.end() ? nullptr : &found->second;
}

void DataStore::SaveDataGeneral::set(std::string_view key, const std::string& value) {
    data[key] = value;
    ++version;
}

DataStore::DataStore() : cloudStore_(std::make_unique<DataStoreAndroid>()) {
    readGeneral();
    recoverValues();
}

void DataStore::readGeneral() {
    const std::string text = localSt_.getValue(general).value_or("");
    if (!text.empty()) try {
            general_ = engine::fromJson<SaveDataGeneral>(text);
            return;
        } catch (const engine::JsonError& e) {
            LogConsole(std::string("The table is damaged and made anew. ") + e.what(), true);
            localSt_.setAside(general, text);
        }
    general_ = {1, {}};
    writeGeneral();
}

// Every value also has a file of its own, written at once, while the table waits for a commit. So what
// changed after the last commit is still there, and so is everything when the table's file is damaged.
void DataStore::recoverValues() {
    static constexpr std::string_view others[] = {general, "slot_", "unsent_", "debug_cloud_"};
    for (const std::string& key : localSt_.keys()) {
        if (std::ranges::any_of(others, [&](auto prefix) { return key.starts_with(prefix); })) continue;
        engine::guarded("a stored value is lost", [&] {
            const Text value = localSt_.getValue(key);
            const std::string* known = general_.find(key);
            if (!value || (known && *known == *value)) return;
            general_.set(key, *value);
            isDirty_ = true;
        });
    }
}

bool DataStore::writeGeneral() {
    return engine::guarded("the table is not stored",
                           [&] { localSt_.setValue(general, engine::toJson(general_)); });
}

// --- the table

bool DataStore::isCloudNewer() const {
    return cloudG_ && cloudG_->version != 0 && general_.version < cloudG_->version;
}

DataStore::Text DataStore::getValue(std::string_view key) const {
    const std::string* value = isCloudNewer() ? cloudG_->find(key) : nullptr;
    if (!value) value = general_.find(key);
    return value ? Text(*value) : std::nullopt;
}

float DataStore::getValueAsFloat(std::string_view key, float defaultValue) const {
    engine::parseText(getValue(key).value_or(""), defaultValue);
    return defaultValue;
}

void DataStore::setValue(const std::string& key, const std::string& value, bool updateCachedCloudMetadata) {
    general_.set(key, value);
    if (cloudG_ && updateCachedCloudMetadata) cloudG_->set(key, value);
    isDirty_ = true;
    // An outdated file would later pass for the newer value.
    if (!engine::guarded("a value is not stored", [&] { localSt_.setValue(key, value); }))
        engine::guarded("an old value stays", [&] { localSt_.remove(key); });
}

void DataStore::setValue(const std::string& key, int value) { setValue(key, std::to_string(value)); }
void DataStore::setValue(const std::string& key, float value) { setValue(key, KVTExtensions::textOf(value)); }
void DataStore::setValue(const std::string& key, bool value) { setValue(key, value ? "True" : "False"); }

void DataStore::commit(Callback callback, bool toCloud) {
    if (!isDirty_) return InvokeSafe(callback);
    writeGeneral();
    if (!toCloud) return InvokeSafe(callback);
    commitToCloud(std::move(callback));
}

void DataStore::commitToCloud(Callback callback) {
    LogConsole("Committing to cloud. Slot: general");
    const auto succeed = [this, callback, version = general_.version] {
        if (general_.version == version) isDirty_ = false;
        LogConsole("Committing to cloud success, Slot: general");
        InvokeSafe(callback);
    };
    const auto fail = [this, callback](const std::string& message) {
        LogConsole("Could not save settings to cloud. Slot: general. " + message, true);
        InvokeSafe(callback);
    };
    cloudStore_->saveTextToFile(general, engine::toJson(general_), succeed, fail);
}

// --- the cloud's table

void DataStore::init(Callback complete) {
    LogConsole("Initializing cloud store");
    const auto take = [this, complete](const std::string& text) {
        takeCloudTable(text);
        InvokeSafeNoWarning(complete);
    };
    const auto giveUp = [this, complete](const std::string& message) {
        InvokeSafeNoWarning(complete);
        LogConsole("Could not load settings from cloud. Exception: " + message, true);
    };
    cloudStore_->Initialize([=, this] { cloudStore_->readTextFromFile(general, take, giveUp); },
                            [complete](const std::string&) { InvokeSafeNoWarning(complete); });
}

void DataStore::takeCloudTable(const std::string& text) try {
    cloudG_ = engine::fromJson<SaveDataGeneral>(text);
    if (cloudG_->version != 0 && cloudG_->version != general_.version) {
        writeGeneral();
        if (isCloudNewer()) isDirty_ = false;
        initSettings();
    }
    for (const char* slot : {"auto", "1", "2", "3", "4", "5"}) copySaveGame(slot);
    LogConsole("Cloud data read successfully");
} catch (const engine::JsonError& e) {
    LogConsole(std::string("Could not load settings from cloud. Exception: ") + e.what(), true);
}

// A deleted slot has an empty entry and stays deleted.
void DataStore::copySaveGame(const std::string& name) {
    for (const char* snapshot : {"", "L1", "L2", "L3", "L4", "L5"}) {
        const std::string key = name + snapshot;
        const std::string* value = cloudG_->find(key);
        if (value && !value->empty() && !general_.find(key)) general_.data[key] = *value;
    }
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
    const auto known = settings.highScore.find(id);
    if (known != settings.highScore.end() && known->second.score > score) return;
    settings.highScore[id] = {companyName, score};
    saveSettings();
}

std::vector<HighscoreData> DataStore::getHighScoreList() const {
    std::vector<HighscoreData> list;
    for (const auto& [id, entry] : settings.highScore) list.push_back(entry);
    return list;
}

// --- reports

bool DataStore::isRelease() const { return !GameController::Instance() || gameConfig_->isRelease; }

void DataStore::LogConsole(const std::string& message, bool isError) const {
    isError ? log_.Error(message) : log_.Info(message);
    GameController* const controller = GameController::Instance();
    if (controller && isError) controller->LogInMemoryConsole(message);
    if (!isRelease()) controller->LogEventsConsole(message);
}

}  // namespace Quorvane::KVT
