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
#include "engine/services/Settings.h"
#include "model/Company.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SaveData.h"
#include "model/persistence/SaveSlots.h"
#include "model/persistence/SaveText.h"
#include "model/persistence/Serializers.h"
#include "model/ports/ISaveViews.h"
#include "model/ports/IScreens.h"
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
    const auto saved = [=, this] {
        hasLastSaveFailed_ = false;
        InvokeSafeNoWarning(callback);
    };
    const auto failed = [=, this](const std::string& message) {
        log_.Error("Could not save the game. Message: " + message);
        if (error)
            error(message);
        else
            saveViews_->OnSaveFailed(
                [=, this, id = gameId] {
                    if (gameId == id) save(slot, callback, {}, commit, saveKnowledge);
                },
                {});
        hasLastSaveFailed_ = true;
    };
    // The store keeps the order. Waiting for the cloud here could save another company than this one.
    if (saveKnowledge) knowledge_->savePlayerKnowledge([] {});
    saveAction(slot, saved, failed, commit);
}

// The same as long as nobody plays, though the game stands open.
std::size_t GameManager::playedState() {
    SaveData data = getCurrentGamePersistableData();
    data.playerPause = data.systemPause = false;
    data.timeModifier = data.oldTimeModifier = data.company->timePlayed = 0;
    data.company->flags.lastSaves.clear();
    data.company->randomCalled = 0;  // the music draws, too
    return std::hash<std::string>()(GetCurrentGamePersistableDataString(data));
}

// A state that was saved before keeps its date, or it would compete with what another machine made of it.
std::string GameManager::writeState() {
    const std::size_t state = playedState();
    if (std::exchange(savedState_, state) != state) dateSave(company->flags);
    playedSinceSave_ = 0;
    const SaveData data = getCurrentGamePersistableData();
    kvt_->fire(*this, KVT::eventKeys::saves::saving, *company, data);
    return GetCurrentGamePersistableDataString(data);
}

// A company's latest state is also in its own slot.
void GameManager::saveAction(const std::string& slot, const Callback& callback, const ErrorCallback& error,
                             bool commit) {
    std::string text;
    try {
        text = writeState();
    } catch (const std::exception& problem) {
        return error(problem.what());
    }
    const auto problem = std::make_shared<std::string>();
    const auto note = [problem](const std::string& message) {
        if (!message.empty()) *problem = message;
    };
    const auto finish = [=, this](const std::string& message) {
        note(message);
        if (commit) dataStore_->commit([] {}, true);
        problem->empty() ? callback() : error(*problem);
    };
    const bool isLatest = slot == SaveSlots::automatic || slot == company->slot;
    if (isLatest && IsValidCompany()) dataStore_->saveHere(SaveSlots::latestOf(company->slot), text, note);
    dataStore_->saveHere(slot, text, finish);
}

void GameManager::saveHere() try {
    if (!canSaveActualGame() || loadInProgress_ || state == GameManagerState::GameStarting) return;
    dataStore_->saveHere(SaveSlots::latestOf(company->slot), writeState(), [](const std::string&) {});
} catch (const std::exception& problem) {
    log_.Error("Could not save the game. Message: " + std::string(problem.what()));
}

// The steps after which the company saves itself may lie minutes apart.
void GameManager::saveEachMinute(double playedTime) {
    constexpr double minute = 60'000;
    if ((playedSinceSave_ += playedTime) >= minute) saveHere();
}

// The company remembers which saves led to its state, so any two states show whether one continues the other.
// Each bout of play, from a load to the next, has an entry of its own.
void GameManager::dateSave(CompanyFlagsType& flags) const {
    const std::chrono::duration<double, std::milli> time = saveSlots_->nextSaveTime().time_since_epoch();
    double& last = flags.lastSaves[bout_];
    last = std::max(last + 1, time.count());
}

// On a full disk every autosave fails; the player is told of the first.
void GameManager::autoSave(Callback callback) {
    if (state == GameManagerState::GameStarting) return InvokeSafeNoWarning(callback);  // not founded yet
    const auto fail = [this](const std::string&) {
        analytics_->tagEvent("auto-save failed");
        if (hasLastSaveFailed_) return;
        saveViews_->OnSaveFailed(
            [this] {
                hasLastSaveFailed_ = false;
                autoSave();
            },
            {});
    };
    save(SaveSlots::automatic, std::move(callback), fail, true, true);
}

bool GameManager::canSaveActualGame() const { return IsValidCompany() && !gameController_->IsBankrupt; }

void GameManager::saveActualGame(Callback callback) {
    savedState_ = 0;  // the player wants to keep it, even if another machine has deleted it
    if (canSaveActualGame()) save(company->slot, std::move(callback), {}, true, true);
}

void GameManager::leaveCompany(Callback callback) {
    if (!canSaveActualGame()) return callback();
    screens_->fadeInTransitionOverlay({});
    const auto fail = [=, this](const std::string&) {
        saveViews_->OnSaveFailed([=, this] { leaveCompany(callback); }, callback);
    };
    save(SaveSlots::latestOf(company->slot), callback, fail, true, true);
}

// --- the slots

std::vector<SaveGameData> GameManager::getSaveGames() const { return saveSlots_->list(); }

std::optional<SaveGameData> GameManager::getGameToContinue() const {
    const std::vector<SaveGameData> saves = getSaveGames();
    // A damaged game has the time of its file, which may be the latest.
    const auto order = [](const SaveGameData& save) { return std::pair(save.isReadable, save.saveTime); };
    const auto newest = std::ranges::max_element(saves, {}, order);  // the first of equals
    if (newest == saves.end()) return std::nullopt;
    SaveGameData game = *newest;
    if (game.slot != SaveSlots::automatic) game.slot = saveSlots_->lastPlayed(game.slot);
    return game;
}

void GameManager::openSaveView(Callback callback, Callback onDismissed) {
    saveViews_->showSaveView(getSaveGames(), std::move(callback), std::move(onDismissed));
}

// The running company is listed as it stands.
void GameManager::openLoadView() {
    saveHere();
    saveViews_->showLoadView(getSaveGames());
}

}  // namespace Quorvane::KVT
