#include <algorithm>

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
#include "model/persistence/SaveSlots.h"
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

bool GameManager::IsValidCompany() const { return company && !company->slot.empty(); }

// --- the text

SaveData GameManager::getCurrentGamePersistableData() {
    SaveData data;
    data.version = SaveData::currentVersion;
    if (!company) return data;
    if (!company->slot.empty()) data.slot = company->slot;
    data.playerPause = playerPause_;
    data.systemPause = systemPause_;
    data.timeModifier = _timeModifier;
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

// --- saving

void GameManager::save(const std::string& slot, Callback callback, ErrorCallback error, bool commit,
                       bool saveKnowledge) {
    if (!company) return InvokeSafe(callback);
    if (slot == SaveSlots::automatic) saveSlots_->claimAutomatic(company->slot);
    const auto saved = [=, this] {
        hasLastSaveFailed_ = false;
        InvokeSafeNoWarning(callback);
    };
    const auto failed = [=, this](const std::string& message) {
        log_.Error("Could not save the game. Message: " + message);
        if (error)
            error(message);
        else
            saveViews_->OnSaveFailed([=, this, id = gameId] {
                if (gameId == id) save(slot, callback, {}, commit, saveKnowledge);
            });
        hasLastSaveFailed_ = true;
    };
    // The store keeps the order. Waiting for the cloud here could save another company than this one.
    if (saveKnowledge) knowledge_->savePlayerKnowledge([] {});
    saveAction(slot, saved, failed, commit);
}

void GameManager::saveAction(const std::string& slot, const Callback& callback, const ErrorCallback& error,
                             bool commit) {
    std::string text;
    try {
        const SaveData data = getCurrentGamePersistableData();
        kvt_->fire(*this, KVT::eventKeys::saves::saving, *company, data);
        text = GetCurrentGamePersistableDataString(data);
    } catch (const std::exception& problem) {
        return error(problem.what());
    }
    // The summary describes the game as it was written, however long the cloud takes.
    const SaveGameData summary = summarise(slot);
    const auto finish = [=, this](bool isInCloud) {
        saveActionMetaData(summary, commit, callback, isInCloud);
    };
    dataStore_->saveToSlotAsync(
        slot, text, [=] { finish(true); }, [=](const std::string&) { finish(false); }, error);
}

SaveGameData GameManager::summarise(const std::string& slot) const {
    SaveGameData summary;
    summary.slot = slot;
    summary.companyName = company->name;
    summary.cash = company->cash;
    summary.fans = company->fans;
    summary.currentWeek = company->currentWeek;
    summary.setSaveTime(Date::instant());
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

// On a full disk every autosave fails; the player is told of the first.
void GameManager::autoSave(Callback callback) {
    if (state == GameManagerState::GameStarting) return InvokeSafeNoWarning(callback);  // not founded yet
    const auto fail = [this](const std::string&) {
        analytics_->tagEvent("auto-save failed");
        if (hasLastSaveFailed_) return;
        saveViews_->OnSaveFailed([this] {
            hasLastSaveFailed_ = false;
            autoSave();
        });
    };
    save(SaveSlots::automatic, std::move(callback), fail, true, true);
}

bool GameManager::canSaveActualGame() const { return IsValidCompany() && !gameController_->IsBankrupt; }

void GameManager::saveActualGame(Callback callback) {
    if (canSaveActualGame()) save(company->slot, std::move(callback), {}, true, true);
}

// The automatic save only holds what was earned up to its last writing, and soon belongs to another company.
// A slot that was emptied, replaced or played further on another machine stays as it is.
void GameManager::leaveCompany(Callback callback) {
    const auto stored = canSaveActualGame() ? saveSlots_->summaryOf(company->slot) : std::nullopt;
    const bool isBehind =
        stored && stored->companyName == company->name && stored->currentWeek < company->currentWeek;
    isBehind ? saveActualGame(std::move(callback)) : callback();
}

// --- the slots

std::vector<SaveGameData> GameManager::getSaveGames() const { return saveSlots_->list(); }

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
