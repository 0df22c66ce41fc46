#include <algorithm>

#include "app/GameController.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/Tween.h"
#include "app/resources/ResourceKeys.h"
#include "app/resources/ResourceManager.h"
#include "common/extensions/CommonExtensions.h"
#include "common/fsm/FSMSystem.h"
#include "content/missions/Missions.h"
#include "content/research/Research.h"
#include "model/Company.h"
#include "model/Notification.h"
#include "model/ProjectContract.h"
#include "model/games/BaseMission.h"
#include "model/games/EngineType.h"
#include "model/games/Game.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SaveData.h"
#include "model/persistence/SaveGameMigrator.h"
#include "model/persistence/SaveOrigin.h"
#include "model/persistence/SaveSlots.h"
#include "model/persistence/SaveText.h"
#include "model/persistence/Serializers.h"
#include "model/ports/IOffice.h"
#include "model/ports/IPanels.h"
#include "model/ports/ISaveViews.h"
#include "model/ports/IScreens.h"
#include "model/ports/IStatusBar.h"
#include "model/staff/Character.h"
#include "simulation/General.h"
#include "simulation/KVT.h"
#include "simulation/manager/GameManager.h"

// From a saved text to a running game: the text becomes the company and its work, the office is furnished for
// them, and then time goes on. Nothing of the running game is touched before the text has passed checkSave.
namespace Quorvane::KVT {

using Common::CommonExtensions::InvokeSafe;
using Common::CommonExtensions::InvokeSafeNoWarning;
using KVTExtensions::findById;
using KVTExtensions::localize;

// --- the text

static std::string emptyReason() { return localize("There is no saved game in this slot."); }
static std::string cloudReason() {
    return localize("What was played on another device has not arrived yet.");
}
static std::string damageReason() {
    return localize("This save slot is corrupt, please try restarting your game.");
}
// What the player reads. The exact words are in the log.
static std::string reasonOf(const std::string& message) {
    if (message == DataStore::cloudMissing) return cloudReason();
    return message == emptyReason() ? message : damageReason();
}

void GameManager::load(const std::string& slot, Callback callback, ErrorCallback error) {
    const auto fail = [=](const std::string& message) {
        log_.Error("Could not load game. Message: " + message);
        InvokeSafeNoWarning(error, message);
    };
    const auto read = [=, this](const std::optional<std::string>& text, MismatchResolution) {
        if (!text || text->empty()) return fail(emptyReason());
        loadData(
            *text, callback,
            [=, this](const std::string& message) {
                dataStore_->setAside(slot, *text);
                InvokeSafe(error, message);
            },
            SaveGamePlatform::Default);
    };
    dataStore_->loadSlotAsync(slot, read, fail);
}

void GameManager::loadData(const std::string& text, Callback callback, ErrorCallback error,
                           SaveGamePlatform saveGamePlatform) {
    std::optional<SaveData> data;
    try {
        data = fromSaveText(text, saveGamePlatform);
    } catch (const std::exception& problem) {
        const std::string message = damageReason() + " " + problem.what();
        log_.Error(message);
        return InvokeSafe(error, message);
    }
    continueLoad(std::move(*data), callback, error);
}

void GameManager::continueLoad(SaveData data, const Callback& callback, const ErrorCallback& error) {
    try {
        kvt_->fire(*this, KVT::eventKeys::saves::loading, data);
        if (data.version != SaveData::currentVersion) data = SaveGameMigrator::migrate(data);
        data.slot = data.company->slot = saveSlots_->slotOf(data.company->uid);
        SaveClock& lastSaves = data.company->flags.lastSaves;
        const SaveClock passedOver = dataStore_->passedOver(data.company->uid);
        bout_ = newBout();
        // What was loaded is what the next start continues. To look at that is not to play.
        const auto next = getGameToContinue();
        if (!next || next->uid != data.company->uid || !includes(lastSaves, passedOver)) {
            merge(lastSaves, passedOver);
            dateSave(data.company->flags);
        }
        const std::string text = GetCurrentGamePersistableDataString(data);
        restore(data);
        savedState_ = playedState();
        if (IsValidCompany())
            dataStore_->saveHere(SaveSlots::latestOf(company->slot), text,
                                 [this, slot = company->slot](const std::string&) {
                                     dataStore_->moveIn(slot);
                                     dataStore_->commit([] {}, true);
                                 });
    } catch (const std::exception& problem) {
        loadInProgress_ = false;
        log_.Error(std::string("Could not initialize loaded game! Exception: ") + problem.what());
        return InvokeSafeNoWarning(error, problem.what());
    }
    InvokeSafeNoWarning(callback);
    gameController_->InvokeOnInitializeLoca();
}

void GameManager::restore(const SaveData& data) {
    Tween::Clear();
    gameController_->IsBankrupt = false;
    const auto loaded = std::make_shared<Company>();
    loaded->load(data.company.value());
    loadInProgress_ = true;
    company = loaded;
    // A pause in the save could never be ended, since no button does that. resumeGame starts the clock.
    constexpr double slowest = 0.01;
    systemPause_ = playerPause_ = false;
    _timeModifier = 0;
    oldTimeModifier_ = data.oldTimeModifier >= slowest ? data.oldTimeModifier : 1;
    gameTime = data.gameTime;
    state = data.state;
    restoreWork(data);
    panels_->clearMessages();
    panels_->loadSideNotifications(data.company->sideNotifications);
    gameId = gameIds_.random();
    kvt_->fire(*this, KVT::eventKeys::saves::loaded);
}

void GameManager::restoreWork(const SaveData& data) {
    currentResearches = data.currentResearches;
    for (const Item& entry : currentResearches)
        if (const auto researcher = findById(company->staff, entry->staffId))
            researcher->currentResearch = entry;
    currentEngineDev = data.currentEngineDev;
    if (currentEngineDev) relinkEngineParts(*currentEngineDev);
    currentHwProject = data.currentHwProject;
    currentRnDProject = data.currentRnDProject;
    currentContract = data.currentContract;
    repeatLostPoints();
    uiSettings = data.uiSettings;
    flags = data.flags;
    spawnedPoints = data.spawnedPoints;
    forgetExperience();
    for (const auto& [id, percentage, experience] : data.missionXP)
        if (const auto mission = findById(missions_->getAllMissions(), id)) {
            mission->percentage = percentage;
            mission->experience = experience;
        }
    const FeatureSerializer features;
    for (const auto& feature : data.featureXP) features.load(feature);
    currentFeature = data.currentFeature;
    plannedFeatures =
        KVTExtensions::map(data.plannedFeatures.value_or(std::vector<SaveParts::CompanyFeature>()),
                           &CompanyFeatureSerializer::load);
}

// The bubbles of somebody who was fired are not in the text. Unless their points are earned again, the engine
// or the contract is never complete.
void GameManager::repeatLostPoints() {
    const auto toProduce = [this](double toLand, std::string_view type) {
        for (const auto& member : company->staff)
            toLand -= double(std::ranges::count(member->spawnedPoints, type, &SpawnedPoint::type));
        return std::max(toLand, 0.0);
    };
    if (currentEngineDev)
        currentEngineDev->remainingPoints = toProduce(currentEngineDev->remainingPointsDisplay, "e");
    if (!currentContract || !currentContract->isGenericContract) return;
    ProjectContract& contract = *currentContract;
    contract.remainingD = toProduce(contract.visualDRemaining, "d");
    contract.remainingT = toProduce(contract.visualTRemaining, "t");
    contract.spawnedD = contract.requiredD - contract.remainingD;
    contract.spawnedT = contract.requiredT - contract.remainingT;
}

// The text holds copies, but the rules recognise a part by its catalogue record.
void GameManager::relinkEngineParts(EngineDevType& build) const {
    for (Item& part : build.parts) {
        const Item known = findById(research_->getAllItems(), part->id);
        known->efficiencyPoints = part->efficiencyPoints;
        part = known;
    }
    const Item current = build.currentPart ? findById(build.parts, build.currentPart->id) : nullptr;
    build.currentPart = current ? current : build.parts.front();
}

// --- the office

void GameManager::loadAction(const std::string& slot, Callback callback, ErrorCallback error) {
    load(
        slot, [=, this] { loadActionCallback(callback); }, error);
}

void GameManager::loadActionData(const std::string& text, Callback callback, ErrorCallback error,
                                 SaveGamePlatform saveGamePlatform) {
    loadData(
        text, [=, this] { loadActionCallback(callback); }, error, saveGamePlatform);
}

void GameManager::loadActionCallback(const Callback& callback) {
    const int level = company->currentLevel;
    std::vector<int> others{1, 2, 3, 4};
    std::erase(others, level);
    resourceManager_->removeResources(resourceKeys_->getLevelResources(others));
    resourceManager_->ensureResources(resourceKeys_->getLevelResources({level}), [=, this] {
        office_->reset();
        showRunningWork();
        if (!screens_->isTransitionVisible()) return resumeGame(callback);
        screens_->fadeOutTransitionOverlay([=, this] { resumeGame(callback); });
    });
}

void GameManager::showRunningWork() {
    if (state == GameManagerState::PickWorkItems || state == GameManagerState::ExecuteWorkItems) {
        statusBar_->startDevelopment();
        updateGameProgress();
    }
    if (currentFeature) statusBar_->updateStatusMessage(getStatusText(*currentFeature));
    if (!currentResearches.empty())
        for (const auto& member : company->staff)
            if (member->state == CharacterState::Researching)
                office_->getCharacterOverlay(*member, false)->startResearching();
    if (currentEngineDev) {
        office_->startCreateEngine();
        office_->updateEngineStatus();
    }
    if (currentContract && !isPublisherDealRunning()) office_->startContract();
}

// --- going on

void GameManager::resumeGame(const Callback& callback) {
    resume(true);
    if (state == GameManagerState::ReleaseGame && !isQueued(Notification::tagReleaseGame)) resumeRelease();
    const bool isChoosing = state == GameManagerState::PickWorkItems &&
                            std::ranges::any_of(company->activeNotifications, [](const auto& message) {
                                return message->header == Notification::tagFeatureList;
                            });
    if (state != GameManagerState::ReleaseGame && !isChoosing) transitionToState(state);
    InvokeSafeNoWarning(callback);
    // The callback has asked for the office. Waiting screens and messages open there before time runs on.
    GameController::InvokeDelayedByFrames([this] { showPendingNotifications(); }, 2);
    loadInProgress_ = false;
}

// The state stays ReleaseGame while the game is current, or a new game could be started over it. Leaving the
// release screen advances it. If somebody is still at work, the end of that work queues the release.
void GameManager::resumeRelease() {
    if (!company->currentGame) return notifyIdleState();
    if (!isAnybodyWorkingOnGame()) releaseGame();
}

// --- the whole way

void GameManager::reload(const std::string& slot, Callback callback, ErrorCallback error, bool noFadeIn) {
    constexpr float fadeSeconds = 0.8f;
    const auto fail = [=, this](const std::string& message) {
        screens_->fadeOutTransitionOverlay();
        InvokeSafeNoWarning(error, message);
    };
    if (!noFadeIn) screens_->fadeInTransitionOverlay();
    const auto loadSlot = [=, this] { loadAction(slot, callback, fail); };
    if (noFadeIn)
        loadSlot();
    else
        GameController::InvokeDelayedBySeconds(loadSlot, fadeSeconds);
}

// If the caller has just asked for another screen, the change is still to come: this is the caller's own.
void GameManager::leaveAndLoad(const std::string& slot, Callback notLoaded, bool noFadeIn) {
    Common::FSMSystem* const machine = gameController_->FsmSystem();
    const auto fail = [=, this, screen = machine->CurrentStateName()](const std::string& message) {
        if (machine->CurrentStateName() != screen) gameController_->ChangeStateNoFade(screen);
        InvokeSafeNoWarning(notLoaded);
        if (message != DataStore::choiceDismissed) saveViews_->OnLoadFailed(reasonOf(message));
    };
    const auto start = [=, this](const std::string& text) {
        reload(
            text, [this] { saveViews_->OnLoaded(); }, fail, noFadeIn);
    };
    leaveCompany([=, this] {
        // Who starts over from a snapshot leaves behind what was played since.
        if (isSnapshot(slot)) dataStore_->passOver(company->uid, company->flags.lastSaves);
        const std::string latest = saveSlots_->lastPlayed(slot);
        const auto played = saveSlots_->summaryOf(latest), saved = saveSlots_->savedEarlier(slot, played);
        if (!saved) return start(latest);
        saveViews_->showStates(
            *played, *saved, [=] { start(latest); },
            [=, this] {
                dataStore_->passOver(played->uid, played->lastSaves);
                start(slot);
            },
            notLoaded);
    });
}

void GameManager::restartLevel() {
    leaveAndLoad(SaveSlots::snapshotOf(company->slot, company->currentLevel));
}

bool GameManager::isPlayedElsewhere() const {
    if (!canSaveActualGame()) return false;
    const auto companies = dataStore_->companies();
    const auto running = std::ranges::find(companies, company->uid, &SavedCompany::uid);
    return running != companies.end() && !std::ranges::all_of(running->states, &SaveVersion::isHere);
}

void GameManager::continueGame(const Callback& asItStands) {
    const bool isGivenUp = company && dataStore_->isGivenUp(SaveOrigin::of(*company));
    if (IsValidCompany() && !isGivenUp && !isPlayedElsewhere()) return asItStands();
    const std::string own = IsValidCompany() ? saveSlots_->slotOf(company->uid) : "";  // another state of it
    if (isGivenUp) company->slot.clear();  // or the next load would save it once more
    const auto newest = getGameToContinue();
    if (!newest) return screens_->fadeOutTransitionOverlay();
    const std::string slot = own.empty() ? newest->slot : SaveSlots::latestOf(own);
    screens_->fadeInTransitionOverlay([=, this] { leaveAndLoad(slot, {}, true); });
}

void GameManager::testSaveLoad(Callback callback) {
    save(
        SaveSlots::automatic, [=, this] { reload(SaveSlots::automatic, callback, {}, false); }, {}, true,
        true);
}

}  // namespace Quorvane::KVT
