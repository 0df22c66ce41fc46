/*
 * Drives the making of a game as a state machine. transitionToState enters a state and does its
 * work; notifyIdleState says that the current step is over and picks the next. The main loop runs
 * through pickWorkItems, which counts the logged work items to choose a step, executeFeatures,
 * which turns it into a plan, and closeWorkItem, which logs the finished item and reports idle
 * when the plan is empty. The state, plannedFeatures, currentFeature and the game's feature log
 * carry the position between calls. After the last item the staff stop, and workEnded brings up
 * the release.
 */
#include <algorithm>

#include "app/helpers/KVTExtensions.h"
#include "content/Knowledge.h"
#include "content/Topics.h"
#include "content/missions/Missions.h"
#include "content/platforms/Platforms.h"
#include "events/Tutorial.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "model/games/BaseMission.h"
#include "model/games/EngineType.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/ports/IOffice.h"
#include "model/ports/IScreens.h"
#include "model/ports/IStatusBar.h"
#include "model/staff/Character.h"
#include "simulation/General.h"
#include "simulation/KVT.h"
#include "simulation/manager/GameManager.h"

// The development of a game: preparation, three stages of three missions each, bug fixing, release. How many
// work items are done tells how far it is: 1 after the preparation, then 4, 7, 10, and 11 at
// the end.
namespace Quorvane::KVT {

using KVTExtensions::findById;

Game* GameManager::currentGame() const { return company ? company->currentGame.get() : nullptr; }

// Only Idle and ExecuteWorkItems are stored here. The methods called for the other cases set the
// state themselves or, like openGameDefinition, leave it alone.
void GameManager::transitionToState(GameManagerState next) {
    switch (next) {
        case GameManagerState::GameStarting:
            return;
        case GameManagerState::Idle:
            state = next;
            return;
        case GameManagerState::CreateGame:
            return createGame();
        case GameManagerState::GameDefinition:
            return openGameDefinition();
        case GameManagerState::PickWorkItems:
            return pickWorkItems();
        case GameManagerState::ExecuteWorkItems:
            state = next;
            return executeWorkItems();
        case GameManagerState::ReleaseGame:
            return endDevelopment();
    }
}

void GameManager::notifyIdleState() {
    switch (state) {
        case GameManagerState::Idle:
            return;
        case GameManagerState::PickWorkItems:
            return transitionToState(GameManagerState::ExecuteWorkItems);
        case GameManagerState::ReleaseGame:
            return transitionToState(GameManagerState::Idle);
        // A definition and a plan that are done both lead to picking, where the count of logged
        // items decides what comes next.
        case GameManagerState::CreateGame:
        case GameManagerState::GameDefinition:
        case GameManagerState::ExecuteWorkItems:
            return transitionToState(GameManagerState::PickWorkItems);
        default:
            log_.Error(Common::Logger::Channel4, "Unexpected state: " + std::string(engine::nameOf(state)));
    }
}

bool GameManager::canStartWork() const {
    return isIdle() && !currentEngineDev &&
           std::ranges::any_of(company->staff, [](const auto& member) { return member->isIdle(); });
}

// --- the definition

void GameManager::createGame() {
    state = GameManagerState::CreateGame;
    if (flags.sequel)
        tutorial_->createSequel();
    else
        tutorial_->createGame();
    if (company->canSetTargetAudience()) tutorial_->targetAudience();
    const std::shared_ptr<Game> game = company->createNewGame();
    if (isPublisherDealRunning()) _setContractRequirements(*game);
    // Set before the screen opens, because pickWorkItems charges the costs only when it comes from
    // this state.
    state = GameManagerState::GameDefinition;
    openGameDefinition();
}

void GameManager::openGameDefinition() {
    company->activeNotifications.push_back(writeCommand(Notification::tagGameDefinition));
    showPendingNotifications();
}

void GameManager::_setContractRequirements(Game& game) {
    const ProjectContract& contract = *currentContract;
    auto& locked = game.flags.lockedSettings.emplace();
    const auto require = [](const std::string& id, bool& lock, auto apply) {
        // An empty id means that the contract leaves this choice open, so the setting stays
        // unlocked.
        if (id.empty()) return;
        apply(id);
        lock = true;
    };
    const auto genres = engine::service<GameGenre>().getAll();
    require(contract.topic, locked.topic,
            [&](const auto& id) { game.topic = findById(engine::service<Topics>().topics, id); });
    require(contract.genre, locked.genre, [&](const auto& id) { game.genre = findById(genres, id); });
    require(contract.secondGenre, locked.secondGenre,
            [&](const auto& id) { game.secondGenre = findById(genres, id); });
    require(contract.platform, locked.platform,
            [&](const auto& id) { game.platforms = {findById(company->licencedPlatforms, id)}; });
    require(contract.gameAudience, locked.targetAudience,
            [&](const auto& audience) { game.targetAudience = audience; });
    require(contract.gameSize, locked.gameSize, [&](const auto& size) { game.gameSize = size; });
    game.flags.contractId = contract.refNumber;
    game.flags.royaltyRate = contract.royaltyRate;
}

// A new game takes the hype of the last convention, and leaves a third of it to the company for the game
// after it. When the game is cancelled, the company gets back all of it.
static void returnHype(Company& company, const Game& game) {
    // With 10 left at the company and 50 hype points on the game, the convention gave 30. The
    // company's convention hype goes back to 30, and the other 20 are added to the bonus of the
    // next game.
    const double ofConvention = 3 * company.conferenceHype.value_or(0);
    company.conferenceHype = ofConvention;
    company.flags.nextGameHypeBonus += game.hypePoints - ofConvention;
}

// The order counts: the event fires while the game is still there, the hype is read before the
// game is dropped, and the refund needs the contract that contractCancelled clears.
void GameManager::gameDefinitionCancelled() {
    kvt_->fire(*this, KVT::eventKeys::gameplay::gameDefinitionCanceled, *company);
    if (company->currentGame) returnHype(*company, *company->currentGame);
    company->currentGame = nullptr;
    if (isPublisherDealRunning()) contractCancelled();
    transitionToState(GameManagerState::Idle);
}

// --- planning

int GameManager::getDevFeatureLogCount() const {
    const Game* game = currentGame();
    if (!game) return 0;
    // Items of any other mission type in the log don't count, so they can't move the game on to a
    // later step.
    return int(std::ranges::count_if(game->featureLog, [](const auto& item) {
        return item->missionType == "mission" || item->missionType == BaseMission::typePreparation ||
               item->missionType == BaseMission::typeBugFixing;
    }));
}

int GameManager::getCurrentDevStage() const {
    // At the start of a stage the count is 1, 4 or 7, which gives stage 1, 2 or 3. A count above 8
    // is logged as an error and still answers 3.
    const int done = getDevFeatureLogCount();
    if (done > 8) log_.Error(Common::Logger::Channel4, "Invalid feature log count, returning last stage");
    return done < 3 ? 1 : done < 6 ? 2 : 3;
}

void GameManager::pickWorkItems() {
    // Payment is taken on the way out of the definition. The state is overwritten right after, so
    // the later rounds of the same game skip it.
    if (state == GameManagerState::GameDefinition) payDevelopment();
    state = GameManagerState::PickWorkItems;
    const int done = getDevFeatureLogCount();
    if (done == 0) return startPreparation();
    if (done < 10) return showFeatureList();
    if (done == 10) return startBugFixing();
    company->currentGame->flags.devCompleted = true;
    transitionToState(GameManagerState::ReleaseGame);
}

void GameManager::payDevelopment() {
    const Game& game = *company->currentGame;
    company->cash -= game.costs;
    company->cashLog.push_back({-game.costs, game.title});
    for (const auto& member : company->staff)
        if (member->isIdle()) member->startWorking();
}

void GameManager::startPreparation() {
    statusBar_->updateStatusMessage("");
    statusBar_->startDevelopment();
    office_->putConsoleToPedestal();
    executeFeatures({}, missions_->PreparationMission.get());
}

void GameManager::startBugFixing() {
    executeFeatures({}, missions_->BugFixingMission.get());
    // Set as soon as bug fixing starts, not when it ends.
    company->currentGame->flags.releaseReady = true;
    tutorial_->finishingPhase(0.2);
    office_->updateReleaseReadyButton(false);
}

static std::shared_ptr<ResearchItem> makeWorkItem(const BaseMission& mission, std::string_view missionType) {
    const auto item = std::make_shared<ResearchItem>();
    // Any type but "feature" makes closeWorkItem add the mission to the game's mission log as
    // well.
    item->type = "focus";
    item->id = mission.id;
    item->missionType = missionType;
    return item;
}

// Replaces the whole plan. For a stage, features needs one entry for each mission, in the same
// order; at() throws if there are fewer. Preparation and bug fixing pass an empty list and a focus
// instead, so no stage is looked up for them.
void GameManager::executeFeatures(const std::vector<std::shared_ptr<StageMission>>& features,
                                  const BaseMission* focus) {
    for (const auto& member : company->staff)
        if (member->state == CharacterState::Working) {
            member->state = CharacterState::Idle;
            member->currentFeature = nullptr;
        }
    plannedFeatures.clear();
    if (!features.empty()) {
        const auto& stage = missions_->GetStageMissions(getCurrentDevStage() - 1);
        for (std::size_t i = 0; i < stage.size(); ++i) {
            stage[i]->percentage = features.at(i)->percentage;
            plannedFeatures.push_back(makeWorkItem(*stage[i], "mission"));
        }
    }
    if (focus) plannedFeatures.push_back(makeWorkItem(*focus, focus->missionType));
    transitionToState(GameManagerState::ExecuteWorkItems);
}

// Also true while its screen is open: several members can finish their work in the same tick.
bool GameManager::isQueued(std::string_view header) const {
    const auto isIt = [&](const auto& notification) { return notification->header == header; };
    return std::ranges::any_of(company->notifications, isIt) ||
           std::ranges::any_of(company->activeNotifications, isIt);
}

// In weeks: 0.125 for a draw of 0, up to 0.2 for a draw of 1.
double GameManager::drawShortDelay() { return (company->getRandom() * 0.3 + 0.5) * 0.25; }

void GameManager::showFeatureList() {
    Game& game = *company->currentGame;
    game.state = GameState::development;
    if (isQueued(Notification::tagFeatureList)) return;
    const double delay = drawShortDelay();
    tutorial_->devPhases(delay);
    if (game.isStaffResponsibilityEnabled()) tutorial_->staffResponsibility(delay);
    const int done = getDevFeatureLogCount();
    // The stages are indexed from 0 here, while getCurrentDevStage counts from 1: a count of 4
    // gives index 1, the second stage.
    const auto& stage = missions_->GetStageMissions(done < 3 ? 0 : done < 6 ? 1 : 2);
    if (done >= 6) tutorial_->additionalFeatures(delay);
    const auto hasHint = [&](const auto& mission) {
        return knowledge_->getMissionWeightingHint(*mission, game).has_value();
    };
    if (!company->flags.missionHintsShown && std::ranges::any_of(stage, hasHint)) {
        company->flags.missionHintsShown = true;
        tutorial_->missionHints(delay);
    }
    const auto request = writeCommand(Notification::tagFeatureList, delay);
    request->features = stage;
    company->notifications.push_back(request);
    showPendingNotifications();
}

// --- execution

void GameManager::executeWorkItems() {
    // An empty plan with nothing running moves the state machine on. If an item is still running,
    // closing it will do that.
    if (plannedFeatures.empty()) {
        if (!currentFeature) notifyIdleState();
        return;
    }
    for (const Item& item : plannedFeatures) {
        item->progress = 0;
        item->duration = general_->getDuration(*company->currentGame, *item);
    }
    // A running item is not interrupted; closeWorkItem takes the next one from the plan when it
    // ends.
    if (currentFeature && currentFeature->progress < 1) return;
    currentFeature = KVTExtensions::shift(plannedFeatures);
    currentFeature->startTime = gameTime;
}

void GameManager::finishCurrentMission() {
    // A copy of the pointer, because closeWorkItem moves currentFeature on while the item is still
    // needed for the event.
    const Item item = currentFeature;
    if (!item) return;
    // finishDevelopment sets the finished flag, which ends an item whatever its progress.
    const bool isDone = item->progress >= 1 || company->currentGame->flags.finished;
    // The last item of a plan waits until all its points have landed.
    const bool mayClose =
        item->missionType == BaseMission::typeBugFixing || spawnedPoints == 0 || !plannedFeatures.empty();
    if (isDone && !item->finished && mayClose) closeWorkItem(item);
    kvt_->fire(*this, KVT::eventKeys::gameplay::featureFinished, *company, *item);
}

void GameManager::closeWorkItem(const Item& item) {
    for (const auto& member : company->staff)
        if (member->currentFeature && member->currentFeature->id == item->id) {
            member->currentFeature = nullptr;
            member->state = CharacterState::Idle;
        }
    item->finished = true;
    Game& game = *company->currentGame;
    // The log has to grow before notifyIdleState, since pickWorkItems counts it to find the next
    // step. With three items logged, the fourth ends the first stage and opens the second.
    game.featureLog.push_back(item);
    if (item->type != "feature") game.missionLog.push_back(general_->getMission(item->id));
    currentFeature = KVTExtensions::shift(plannedFeatures);
    if (!currentFeature) notifyIdleState();
}

// --- the end

void GameManager::endDevelopment() {
    // Members in any other state carry on with what they are doing.
    for (const auto& member : company->staff)
        if (member->isIdle() || member->state == CharacterState::Working) member->endWorking();
    state = GameManagerState::ReleaseGame;
}

void GameManager::finishDevelopment() {
    if (currentFeature) currentFeature->progress = 1;
    if (Game* game = currentGame()) game->flags.finished = true;
}

bool GameManager::isAnybodyWorkingOnGame() const {
    // A member with research of their own doesn't hold up the release or the engine.
    return std::ranges::any_of(
        company->staff, [](const auto& member) { return member->working && !member->currentResearch; });
}

// When nobody is left at work on the game, this brings up its release or, in any other state,
// tries to complete the engine. finishEngine itself checks that the engine is done.
void GameManager::workEnded(Character& character) {
    if (!isAnybodyWorkingOnGame()) {
        if (state == GameManagerState::ReleaseGame) {
            if (!isQueued(Notification::tagReleaseGame) && company->currentGame && queueAndShowRelease())
                return;
        } else if (currentEngineDev) {
            finishEngine();
        }
    }
    if (!character.currentResearch) return;
    // Cleared before finishResearch, so that the member no longer counts as busy with it.
    character.currentResearch = nullptr;
    finishResearch(character);
}

bool GameManager::queueAndShowRelease() {
    releaseGame();
    company->calculateCurrentNofitications();
    if (company->activeNotifications.empty()) return false;
    // The callback goes through endDevelopment again, which stops members who are idle or working
    // by then.
    screens_->showNotifications([this] { transitionToState(GameManagerState::ReleaseGame); });
    return true;
}

void GameManager::releaseGame() {
    if (isQueued(Notification::tagReleaseGame)) return;
    const double delay = drawShortDelay();
    tutorial_->gameDevCompleted(delay);
    company->notifications.push_back(writeCommand(Notification::tagReleaseGame, delay));
}

}  // namespace Quorvane::KVT
