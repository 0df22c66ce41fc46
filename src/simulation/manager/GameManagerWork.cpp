#include <algorithm>
#include <cmath>

#include "app/helpers/KVTExtensions.h"
#include "content/missions/MissionSettings.h"
#include "engine/services/Locale.h"
#include "events/DecisionNotificationType.h"
#include "events/DecisionNotifications.h"
#include "events/Tutorial.h"
#include "model/Company.h"
#include "model/Notification.h"
#include "model/games/BaseMission.h"
#include "model/games/EngineType.h"
#include "model/games/Game.h"
#include "model/ports/ICrewMember.h"
#include "model/ports/IOffice.h"
#include "model/ports/IStatusBar.h"
#include "model/staff/Character.h"
#include "simulation/GameFlags.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"

// What every tick does for the running work.
namespace Quorvane::KVT {

using KVTExtensions::localize;

std::string GameManager::getStatusText(const ResearchItem& item) const {
    if (item.type != "focus") return item.NameLocalized();
    const auto mission = general_->getMission(item.id);
    if (mission->missionType == BaseMission::typePreparation) return localize("Starting ...");
    if (mission->missionType != BaseMission::typeBugFixing) return mission->NameLocalized();
    return company->currentGame->bugs > 0 ? localize("Finishing ...") : "";
}

void GameManager::updateFeatures() {
    const Item item = currentFeature;
    Game* const game = currentGame();
    if (!item || !game) return;
    if (!item->isLastUpdateInitialized) item->lastUpdate = gameTime;
    item->isLastUpdateInitialized = true;
    if (!game->flags.isDevTimeInitialized) game->flags.devTime = 0;
    game->flags.isDevTimeInitialized = true;
    const double elapsed = gameTime - item->lastUpdate;
    item->lastUpdate = gameTime;
    if (elapsed > 0) advanceWorkItem(item, *game, elapsed);
}

void GameManager::advanceWorkItem(const Item& item, Game& game, double elapsed) {
    bool isAnybodyWorking = false;
    double progress = 0;
    int count = 0;
    for (const auto& member : company->staff) {
        isAnybodyWorking |= member->isWorking();
        if (!member->currentFeature || member->currentFeature->id != item->id) continue;
        game.flags.staffContribution[member->id] += elapsed * member->efficiency;
        progress += member->currentFeature->progress;
        ++count;
    }
    if (!isAnybodyWorking) return;
    game.flags.devTime += elapsed;
    if (item->progress == 0) statusBar_->updateStatusMessage(getStatusText(*item));
    playPong(*item, game);
    // What was done stays done when people leave or join, or its points would be earned twice.
    if (count > 0) item->progress = std::max(item->progress, progress / count);
    if (item->progress >= 1 && (item->missionType != BaseMission::typeBugFixing || spawnedPoints == 0))
        finishCurrentMission();
    if (currentFeature) updateGameProgress();
}

// An easter egg of the garage, during the graphics mission.
void GameManager::playPong(const ResearchItem& item, const Game& game) {
    if (item.id != "Graphic" || company->currentLevel != 1 || engine::Locale().lower(game.title) != "pong")
        return;
    office_->getCharacterOverlay(*company->staff.front(), false)->playPong();
}

double GameManager::getCurrentGameProgress() const {
    const Game* const game = currentGame();
    if (!game) return 0;
    double done = currentFeature ? currentFeature->duration.value_or(0) * currentFeature->progress : 0;
    for (const auto& item : KVTExtensions::skip(game->featureLog, 1))  // without the preparation
        done += item->duration.value_or(0) * item->progress;
    const double total = missionSettings_->BASE_DURATION * gameFlags_->MAIN_MISSIONS_PER_GAME;
    return done / (general_->getGameSizeDurationFactor(game->gameSize) * total *
                   general_->getMultiPlatformDurationFactor(*game, false));
}

void GameManager::updateGameProgress() {
    const int missions = int(currentGame()->missionLog.size());
    if (missions < 1 || missions / 3 > gameFlags_->MAIN_MISSIONS_PER_GAME)
        return statusBar_->updateProgress(false);
    statusBar_->updateProgress(getCurrentGameProgress(), false, {});
    updateCurrentHypePoints();
}

int GameManager::ConvertHypePointsForDisplay(double points) const {
    return KVTExtensions::FloorToInt(getCurrentGameProgress() * points);
}

void GameManager::updateCurrentHypePoints() {
    const Game* const game = currentGame();
    if (!game || game->hypePoints == 0) return;
    const int points = ConvertHypePointsForDisplay(game->hypePoints);
    if (points <= 0) return;
    tutorial_->hypePoints();
    statusBar_->updateHypePoints(points);
}

void GameManager::updateCharacters() {
    // A member may join or leave while another one works.
    for (std::size_t i = 0; i < company->staff.size(); ++i) {
        const std::shared_ptr<Character> member = company->staff[i];
        member->tick();
    }
    for (const auto* crew : {&company->hwCrew, &company->rndCrew})
        if (*crew)
            for (const auto& worker : Company::Crew(**crew)) worker->tick();
}

void GameManager::projectTick(double delta) {
    if (company && company->currentLevel == 4 &&
        (company->flags.hwLabUnlocked || company->flags.rndLabUnlocked)) {
        calculateFractionalLabCosts(delta);
        office_->updateProjectStatusCards();
    }
    const Item& console = currentHwProject;
    if (!console || !console->isConsole() || console->progress < 0.75 || console->announceQ) return;
    console->announceQ = true;
    company->notifications.push_back(
        decisionNotifications_->announceConsole->getNotification(*company, nullptr));
}

void GameManager::decreaseSpawnedPoints() {
    if (spawnedPoints > 0) --spawnedPoints;
}

int GameManager::staffCountWorkingOnFeature(const ResearchItem& feature) const {
    return int(std::ranges::count_if(company->staff, [&](const auto& member) {
        return member->currentFeature && member->currentFeature->id == feature.id;
    }));
}

void GameManager::decreaseBugs(int count) {
    Game* const game = currentGame();
    if (!game) return;
    game->bugs -= count;
    statusBar_->updatePoints();
}

bool GameManager::isAnimationSwitchAllowed(const Character& character) const {
    if (!company) return true;
    std::vector<double> running;
    if (currentEngineDev) running.push_back(currentEngineDev->progress);
    if (character.currentResearch) running.push_back(character.currentResearch->progress);
    if (currentFeature) running.push_back(getCurrentGameProgress());
    return KVTExtensions::average(running) <= 0.8;
}

}  // namespace Quorvane::KVT
