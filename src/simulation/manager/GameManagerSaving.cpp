#include <algorithm>
#include <chrono>

#include "app/Analytics.h"
#include "app/GameController.h"
#include "app/helpers/KVTExtensions.h"
#include "common/extensions/CommonExtensions.h"
#include "content/Knowledge.h"
#include "content/missions/Missions.h"
#include "content/research/Research.h"
#include "engine/data/Json.h"
#include "engine/services/Device.h"
#include "model/Company.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SaveData.h"
#include "model/persistence/SaveText.h"
#include "model/persistence/Serializers.h"
#include "model/ports/ISaveViews.h"
#include "simulation/KVT.h"
#include "simulation/manager/GameManager.h"

// Writing the running game into a slot, and the list of the slots.
namespace Quorvane::KVT {

using Common::CommonExtensions::InvokeSafe;
using Common::CommonExtensions::InvokeSafeNoWarning;
using KVTExtensions::map;

static constexpr const char* autoSlot = "auto";

bool GameManager::IsValidCompany() const { return company && !company->slot.empty(); }

// The text
// ----------------------------------------------------------------------------------------------------------

SaveData GameManager::getCurrentGamePersistableData() {
    SaveData data;
    data.version = SaveData::currentVersion;
    if (!company) return data;
    data.slot = company->slot;
    data.playerPause = playerPause_;
    data.systemPause = systemPause_;
    data.timeModifier = timeModifier_;
    data.oldTimeModifier = oldTimeModifier_;
    data.gameTime = gameTime;
    data.state = state;
    data.currentResearches = currentResearches;
    data.currentEngineDev = currentEngineDev;
    data.currentHwProject = currentHwProject;
    data.currentRnDProject = currentRnDProject;
    data.currentContract = currentContract;
    data.uiSettings = uiSettings;
    data.flags = flags;
    data.spawnedPoints = spawnedPoints;
    data.company = company->save();
    data.missionXP = map(missions_->getAllMissions(), [](const auto& mission) {
        return SaveParts::MissionXP{mission->id, mission->percentage, mission->experience};
    });
    for (const Item& item : research_->getAllItems())
        if (item->experience > 0) data.featureXP.push_back(FeatureSerializer::save(*item));
    data.currentFeature = currentFeature;
    data.plannedFeatures =
        map(plannedFeatures, [](const Item& item) { return CompanyFeatureSerializer::save(*item); });
    return data;
}

std::string GameManager::GetCurrentGamePersistableDataString(const SaveData& data) const try {
    return toSaveText(data);
} catch (const std::exception& error) {
    log_.Error(std::string("Caught exception when trying to serialize save data. Exception: ") +
               error.what());
    throw;
}

void GameManager::CopyCurrentGamePersistableDataToClipboard() {
    const std::string text = GetCurrentGamePersistableDataString(getCurrentGamePersistableData());
    engine::service<engine::Device>().setClipboard(
        text + "\n-----------\nConsole Dump:\n" + gameController_->consoleInMemory +
        "\n-----------\nDevice Info:\n" + engine::Device::model() + "\n" + engine::Device::system());
}

// Saving
// --------------------------------------------------------------------------------------------------------

void GameManager::save(const std::string& slot, Callback callback, ErrorCallback error, bool commit,
                       bool saveKnowledge) {
    if (!company) return InvokeSafe(callback);
    const auto saveGame = [=, this] { saveAction(slot, callback, error, commit); };
    if (saveKnowledge)
        knowledge_->savePlayerKnowledge(saveGame);
    else
        saveGame();
}

void GameManager::saveAction(const std::string& slot, const Callback& callback, const ErrorCallback& error,
                             bool commit) {
    std::string text;
    try {
        const SaveData data = getCurrentGamePersistableData();
        kvt_->fire(*this, KVT::eventKeys::saves::saving, *company, data);
        text = GetCurrentGamePersistableDataString(data);
    } catch (const std::exception& problem) {
        return InvokeSafeNoWarning(error, problem.what());
    }
    // The summary tells of the game as it was written, however long the cloud takes.
    const SaveGameData summary = summarise(slot);
    const auto finish = [=, this](bool isInCloud) {
        saveActionMetaData(summary, commit, callback, isInCloud);
    };
    dataStore_->saveToSlotAsync(
        slot, text, [=] { finish(true); }, [=](const std::string&) { finish(false); },
        [=](const std::string& message) {
            log_.Error("Could not save the game. Message: " + message);
            InvokeSafeNoWarning(error, message);
        });
}

SaveGameData GameManager::summarise(const std::string& slot) const {
    const double now = Date::now();
    SaveGameData summary;
    summary.slot = slot;
    summary.companyName = company->name;
    summary.cash = company->cash;
    summary.fans = company->fans;
    summary.currentWeek = company->currentWeek;
    summary.saveTime += std::chrono::milliseconds(std::int64_t(now));
    summary.saveTimeIso = engine::dateTimeText(now);
    summary.level = company->currentLevel;
    summary.pirateMode = company->flags.pirateMode;
    return summary;
}

void GameManager::saveActionMetaData(const SaveGameData& summary, bool commit, const Callback& callback,
                                     bool updateCachedCloudMetadata) {
    dataStore_->setValue(summary.slot, engine::toJson(summary), updateCachedCloudMetadata);
    if (commit)
        dataStore_->commit(callback, updateCachedCloudMetadata);
    else
        InvokeSafeNoWarning(callback);
}

void GameManager::autoSave(Callback callback) {
    const auto fail = [this](const std::string&) { analytics_->tagEvent("auto-save failed"); };
    save(autoSlot, std::move(callback), fail, true, true);
}

void GameManager::saveActualGame() {
    if (company)
        save(
            company->slot, [] {}, {}, true, true);
}

// The slots
// -----------------------------------------------------------------------------------------------------

std::optional<SaveGameData> GameManager::readSummary(const std::string& slot) const {
    const std::string text = dataStore_->getValue(slot).value_or("");
    if (text.empty()) return {};
    try {
        return engine::fromJson<SaveGameData>(text);
    } catch (const engine::JsonError& error) {
        log_.Error("The summary of slot " + slot + " is damaged: " + error.what());
        return {};
    }
}

std::vector<SaveGameData> GameManager::getSaveGames() const {
    std::vector<SaveGameData> saves;
    for (const char* slot : {"1", "2", "3", "4", "5"})
        if (auto summary = readSummary(slot)) saves.push_back(std::move(*summary));
    std::ranges::stable_sort(saves, std::ranges::greater{}, &SaveGameData::saveTime);
    if (auto summary = readSummary(autoSlot)) saves.insert(saves.begin(), std::move(*summary));
    return saves;
}

std::optional<SaveGameData> GameManager::getGameToContinue() const {
    const std::vector<SaveGameData> saves = getSaveGames();
    const auto newest = std::ranges::max_element(saves, {}, &SaveGameData::saveTime);  // the first of equals
    return newest == saves.end() ? std::nullopt : std::optional(*newest);
}

void GameManager::openSaveView(Callback callback) {
    pause(true);
    saveViews_->showSaveView(getSaveGames(), std::move(callback));
}

void GameManager::openLoadView() { saveViews_->showLoadView(getSaveGames()); }

}  // namespace Quorvane::KVT
