#include "ui/screens/main/office/OfficeCommands.h"

#include <algorithm>

#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "content/research/Research.h"
#include "content/training/Training.h"
#include "events/Tutorial.h"
#include "model/Company.h"
#include "model/Notification.h"
#include "model/games/Game.h"
#include "model/staff/Character.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/development/history/PanelGameHistory.h"
#include "ui/screens/main/office/PanelMain.h"

namespace Quorvane::KVT {

Company& OfficeCommands::company() const { return *gameManager_->company; }

bool OfficeCommands::isCompleted(const std::shared_ptr<ResearchItem>& item) const {
    return KVTExtensions::contains(company().researchCompleted, item);
}

// Somebody is free to begin a game, an engine or a job.
bool OfficeCommands::canStartWork() const {
    return gameManager_->isIdle() && !gameManager_->currentEngineDev &&
           std::ranges::any_of(company().staff, [](const auto& member) { return member->isIdle(); });
}

OfficeCommands::Commands OfficeCommands::primary(const Member& target) const {
    Commands commands;
    addCompanyCommands(commands);
    if (target && company().currentLevel > 1)
        for (MenuCommand& command : commands) command.isOffered = false;
    addMemberCommands(commands, target);
    return commands;
}

// The company
// -------------------------------------------------------------------------------------------------------------

void OfficeCommands::addCompanyCommands(Commands& commands) const {
    commands.push_back({"Marketing...", "icon_marketing",
                        company().isCurrentlyDevelopingGame() && isCompleted(research_->Marketing), [this] {
                            tutorial_->marketing();
                            order(Notification::tagMarketingList);
                        }});
    addDevelopmentCommands(commands);
    commands.push_back(
        {"Staff List...", "icon_staff", company().currentLevel > 1, [this] { ui_->showStaffList({}); }});
    commands.push_back(
        {"Game History...", "icon_game_history", !company().gameLog.empty(), [this] { openHistory(); }});
}

void OfficeCommands::addDevelopmentCommands(Commands& commands) const {
    const bool canStart = canStartWork();
    const CompanyFlagsType& flags = company().flags;
    const Commands development{
        {"Develop New Game...", "icon_game_new", canStart, [this] { developNewGame(); }},
        {"Develop Sequel...", "icon_sequel",
         canStart && isCompleted(research_->Sequels) && !company().getPossibleGamesForSequel().empty(),
         [this] { developFrom(false); }},
        {"Develop Expansion Pack...", "icon_expansion_pack",
         canStart && isCompleted(research_->expansionPack) && !company().getPossibleGamesForPack().empty(),
         [this] { developFrom(true); }},
        {"Create Custom Engine...", "icon_engine", canStart && company().canDevelopEngine(),
         [this] { order(Notification::tagCreateEngine); }},
        {"Find Contract Work...", "icon_contract", canStart && flags.contractsEnabled,
         [this] {
             tutorial_->contracts();
             findContracts("generic");
         }},
        {"Find Publishing Deal...", "icon_publishingdeal", canStart && flags.publishersEnabled, [this] {
             tutorial_->publishers();
             findContracts("gameContract");
         }}};
    commands.insert(commands.end(), development.begin(), development.end());
}

void OfficeCommands::order(std::string_view header) const {
    company().notifications.push_back(std::make_shared<Notification>(header));
    gameManager_->showPendingNotifications();
}

void OfficeCommands::developNewGame() const {
    gameManager_->flags.selectGameActive = gameManager_->flags.createPack = false;
    gameManager_->transitionToState(GameManagerState::CreateGame);
}

void OfficeCommands::findContracts(std::string_view type) const {
    gameManager_->uiSettings.selectedContractType = type;
    order(Notification::tagFindContractWork);
}

void OfficeCommands::openHistory() const {
    gameManager_->flags.selectGameActive = false;
    gameController_->ChangeStateNoFade(GameStateGameHistory::staticStateName,
                                       PanelGameHistory::EnterParams{});
}

// The new game takes over what makes it a successor.
static void continueGame(Game& next, const Game& base, bool isPack) {
    next.sequelTo = base.id;
    next.genre = base.genre;
    next.secondGenre = base.secondGenre;
    next.topic = base.topic;
    next.targetAudience = base.targetAudience;
    next.gameSize = base.gameSize;
    if (!isPack) return;
    if (!next.flags.lockedSettings) next.flags.lockedSettings.emplace();
    LockedSettingsType& locked = *next.flags.lockedSettings;
    locked.topic = locked.genre = locked.platform = locked.targetAudience = locked.mmo = true;
    if (next.secondGenre) locked.secondGenre = true;
    next.flags.mmo = true;
    next.platforms = base.platforms;
}

void OfficeCommands::developFrom(bool isPack) const {
    GameManager& manager = *gameManager_;
    manager.flags.selectGameActive = true;
    manager.flags.createPack = isPack;
    const auto continueChosen = [this, &manager, isPack, gameId = manager.gameId] {
        if (manager.gameId != gameId) return;  // another company has been loaded meanwhile
        manager.flags.selectGameActive = false;
        const auto base = company().getGameById(std::exchange(manager.flags.selectedGameId, {}));
        if (!base) return ui_->showGameDefinitionCancelled(nullptr);
        manager.transitionToState(GameManagerState::CreateGame);
        continueGame(*company().currentGame, *base, isPack);
    };
    const auto onClose = [continueChosen] { GameController::InvokeDelayedByFrames(continueChosen, 1); };
    gameController_->ChangeStateNoFade(GameStateGameHistory::staticStateName,
                                       PanelGameHistory::EnterParams{onClose, true, false});
}

// A staff member
// ----------------------------------------------------------------------------------------------------------

void OfficeCommands::addMemberCommands(Commands& commands, const Member& target) const {
    const bool canWork = GameManager::IsValidStaffForCharacterCommand(target.get());
    const bool isTeam = company().currentLevel > 1;
    const auto& patch = company().flags.patchData;
    commands.push_back({"Develop patch ({0})", "icon_patch",
                        canWork && patch && patch->patchAvailableUntil > gameManager_->gameTime,
                        [=, this] { developPatch(target); },
                        patch ? UI::getShortNumberString(patch->patchCost) : ""});
    commands.push_back({"Research...", "icon_research",
                        canWork && company().researchEnabled && target->canStartResearch(),
                        [=, this] { research(target); }});
    const bool hasUnanalysedGame =
        std::ranges::any_of(company().gameLog, [](const auto& game) { return game->canDoPostMortem(); });
    commands.push_back({"Generate game report...", "icon_game_report", canWork && hasUnanalysedGame,
                        [=, this] { generateReport(target); }});
    commands.push_back({"Train...", "icon_train", canWork && isTeam, [=, this] { train(target); }});
    commands.push_back({"Send on Vacation", "icon_vacation", canWork && isTeam && target->flags.needsVacation,
                        [=, this] { sendOnVacation(target); }});
    commands.push_back({"Fire...", "icon_staff_fire", target && !target->IsBoss(),
                        [=, this] { ui_->showFireStaffPrompt(target); }});
}

void OfficeCommands::developPatch(const Member& target) const {
    auto& patch = company().flags.patchData;
    if (!target || !patch) return;
    gameManager_->uiSettings.selectedChar = target->id;
    training_->patchGame->cost = patch->patchCost;
    patch->patchAvailableUntil = 0;
    gameManager_->doResearch(*training_->patchGame, "training");
    panelMain_->ResumeAndCloseMenu();
}

void OfficeCommands::research(const Member& target) const {
    if (!target) return;
    tutorial_->researchMenu();
    gameManager_->uiSettings.selectedChar = target->id;
    order(Notification::tagResearch);
}

void OfficeCommands::generateReport(const Member& target) const {
    GameManager& manager = *gameManager_;
    manager.flags.selectGameActive = true;
    manager.flags.createPack = false;
    const auto onClose = [this, &manager, target, gameId = manager.gameId] {
        if (manager.gameId != gameId) return;
        manager.flags.selectGameActive = false;
        const std::string chosen = manager.flags.selectedGameId;
        if (!chosen.empty()) ui_->StartGameReport(chosen, target, true);
    };
    gameController_->ChangeStateNoFade(GameStateGameHistory::staticStateName,
                                       PanelGameHistory::EnterParams{onClose, false, true});
}

void OfficeCommands::train(const Member& target) const {
    if (!target) return;
    gameManager_->uiSettings.selectedChar = target->id;
    const bool isExplained = target->IsBoss() ? company().maxStaff > 1 : target->flags.didWelcomeTraining;
    if (isExplained) tutorial_->training();
    order(Notification::tagTraining);
}

void OfficeCommands::sendOnVacation(const Member& target) const {
    if (!target) return;
    target->goOnVacation();
    panelMain_->ResumeAndCloseMenu();
}

// A laboratory
// ------------------------------------------------------------------------------------------------------------

OfficeCommands::Commands OfficeCommands::laboratory(int zone) const {
    const bool isBusy = zone == 0 ? !!gameManager_->currentHwProject : !!gameManager_->currentRnDProject;
    const MenuCommand cancel{"Cancel Project...",
                             "icon_project_cancel",
                             isBusy,
                             [this] { panelMain_->OnButtonCancelProject(); },
                             {}};
    if (isBusy) return {cancel};
    return {
        cancel,
        {"Start Project...", "icon_project_start", !general_->getAvailableProjects(company(), zone).empty(),
         [=, this] { ui_->showGenericProjectWindow(zone); }},
        {"Develop Console...", "icon_console", zone == 0 && gameManager_->canDevelopConsole(), [this] {
             tutorial_->devConsole();
             order(Notification::tagDevelopConsole);
         }}};
}

}  // namespace Quorvane::KVT
