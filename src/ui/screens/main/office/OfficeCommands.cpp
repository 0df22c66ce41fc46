#include "ui/screens/main/office/OfficeCommands.h"

#include <algorithm>

#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "content/research/Research.h"
#include "content/training/Training.h"
#include "events/Tutorial.h"
#include "model/Company.h"
#include "model/Notification.h"
#include "model/Zone.h"
#include "model/games/Game.h"
#include "model/ports/IPanels.h"
#include "model/staff/Character.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/dialogs/UIModalEnterParams.h"
#include "ui/screens/main/office/PanelMain.h"

namespace Quorvane::KVT {

Company& OfficeCommands::CurrentCompany() const { return *gameManager_->company; }

bool OfficeCommands::IsCompleted(const std::shared_ptr<ResearchItem>& item) const {
    return KVTExtensions::contains(CurrentCompany().researchCompleted, item);
}

bool OfficeCommands::IsCompanyMenu(const Member& target) const {
    return !target || CurrentCompany().currentLevel == 1;
}

OfficeCommands::Commands OfficeCommands::Primary(const Member& target) const {
    Commands commands;
    AddCompanyCommands(commands, IsCompanyMenu(target));
    AddMemberCommands(commands, target);
    return commands;
}

// --- the company

void OfficeCommands::AddCompanyCommands(Commands& commands, bool isCompanyMenu) const {
    const Company& company = CurrentCompany();
    commands.push_back(
        {"Marketing...", "icon_marketing",
         isCompanyMenu && company.isCurrentlyDevelopingGame() && IsCompleted(research_->Marketing), [this] {
             tutorial_->marketing();
             Order(Notification::tagMarketingList);
         }});
    AddDevelopmentCommands(commands, isCompanyMenu && gameManager_->canStartWork());
    commands.push_back({"Staff List...", "icon_staff", isCompanyMenu && company.currentLevel > 1,
                        [this] { ui_->showStaffList({}); }});
    commands.push_back({"Game History...", "icon_game_history", isCompanyMenu && !company.gameLog.empty(),
                        [this] { OpenHistory(); }});
}

void OfficeCommands::AddDevelopmentCommands(Commands& commands, bool canStart) const {
    const CompanyFlagsType& flags = CurrentCompany().flags;
    const Commands development{
        {"Develop New Game...", "icon_game_new", canStart, [this] { DevelopNewGame(); }},
        {"Develop Sequel...", "icon_sequel",
         canStart && IsCompleted(research_->Sequels) && !CurrentCompany().getPossibleGamesForSequel().empty(),
         [this] { DevelopFrom(false); }},
        {"Develop Expansion Pack...", "icon_expansion_pack",
         canStart && IsCompleted(research_->expansionPack) &&
             !CurrentCompany().getPossibleGamesForPack().empty(),
         [this] { DevelopFrom(true); }},
        {"Create Custom Engine...", "icon_engine", canStart && CurrentCompany().canDevelopEngine(),
         [this] { Order(Notification::tagCreateEngine); }},
        {"Find Contract Work...", "icon_contract", canStart && flags.contractsEnabled,
         [this] {
             tutorial_->contracts();
             FindContracts("generic");
         }},
        {"Find Publishing Deal...", "icon_publishingdeal", canStart && flags.publishersEnabled, [this] {
             tutorial_->publishers();
             FindContracts("gameContract");
         }}};
    commands.insert(commands.end(), development.begin(), development.end());
}

void OfficeCommands::Order(std::string_view header) const {
    CurrentCompany().notifications.push_back(std::make_shared<Notification>(header));
    gameManager_->showPendingNotifications();
}

void OfficeCommands::DevelopNewGame() const {
    gameManager_->flags.selectGameActive = gameManager_->flags.createPack = false;
    gameManager_->transitionToState(GameManagerState::CreateGame);
}

void OfficeCommands::FindContracts(std::string_view type) const {
    gameManager_->uiSettings.selectedContractType = type;
    Order(Notification::tagFindContractWork);
}

void OfficeCommands::OpenHistory() const {
    gameManager_->flags.selectGameActive = false;
    panels_->open<GameStateGameHistory>({});
}

// A sequel or an expansion pack inherits its concept from the base game.
static void ContinueGame(Game& next, const Game& base, bool isPack) {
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

void OfficeCommands::DevelopFrom(bool isPack) const {
    GameManager& manager = *gameManager_;
    manager.flags.selectGameActive = true;
    manager.flags.createPack = isPack;
    const auto continueChosen = [this, &manager, isPack, gameId = manager.gameId] {
        if (manager.gameId != gameId) return;  // another company has been loaded meanwhile
        manager.flags.selectGameActive = false;
        const auto base = CurrentCompany().getGameById(std::exchange(manager.flags.selectedGameId, {}));
        if (!base) return ui_->showGameDefinitionCancelled(nullptr);
        manager.transitionToState(GameManagerState::CreateGame);
        ContinueGame(*CurrentCompany().currentGame, *base, isPack);
    };
    // The next screen would be dropped while the history leaves.
    const auto onClose = [continueChosen] { GameController::InvokeDelayedByFrames(continueChosen, 1); };
    panels_->open<GameStateGameHistory>({onClose, true, false});
}

// --- a staff member

void OfficeCommands::AddMemberCommands(Commands& commands, const Member& target) const {
    const bool canWork = GameManager::IsValidStaffForCharacterCommand(target.get());
    const bool isTeam = CurrentCompany().currentLevel > 1;
    const auto& patch = CurrentCompany().flags.patchData;
    commands.push_back({"Develop patch ({0})", "icon_patch",
                        canWork && patch && patch->patchAvailableUntil > gameManager_->gameTime,
                        [=, this] { DevelopPatch(target); },
                        patch ? NumberTexts::getShortNumberString(patch->patchCost) : ""});
    commands.push_back({"Research...", "icon_research",
                        canWork && CurrentCompany().researchEnabled && target->canStartResearch(),
                        [=, this] { StartResearch(target); }});
    const bool hasUnanalysedGame = std::ranges::any_of(
        CurrentCompany().gameLog, [](const auto& game) { return game->canDoPostMortem(); });
    commands.push_back({"Generate game report...", "icon_game_report", canWork && hasUnanalysedGame,
                        [=, this] { GenerateReport(target); }});
    commands.push_back({"Train...", "icon_train", canWork && isTeam, [=, this] { Train(target); }});
    commands.push_back({"Send on Vacation", "icon_vacation", canWork && isTeam && target->flags.needsVacation,
                        [=, this] { SendOnVacation(target); }});
    commands.push_back({"Fire...", "icon_staff_fire", target && !target->IsBoss(),
                        [=, this] { ui_->showFireStaffPrompt(target); }});
}

void OfficeCommands::DevelopPatch(const Member& target) const {
    auto& patch = CurrentCompany().flags.patchData;
    if (!target || !patch) return;
    gameManager_->uiSettings.selectedChar = target->id;
    training_->patchGame->cost = patch->patchCost;
    patch->patchAvailableUntil = 0;
    gameManager_->doResearch(*training_->patchGame, "training");
    panelMain_->CloseContextMenuIfOpen();
}

void OfficeCommands::StartResearch(const Member& target) const {
    if (!target) return;
    tutorial_->researchMenu();
    gameManager_->uiSettings.selectedChar = target->id;
    Order(Notification::tagResearch);
}

void OfficeCommands::GenerateReport(const Member& target) const {
    GameManager& manager = *gameManager_;
    manager.flags.selectGameActive = true;
    manager.flags.createPack = false;
    const auto onClose = [this, &manager, target, gameId = manager.gameId] {
        if (manager.gameId != gameId) return;
        manager.flags.selectGameActive = false;
        const std::string chosen = manager.flags.selectedGameId;
        if (!chosen.empty()) ui_->StartGameReport(chosen, target);
    };
    panels_->open<GameStateGameHistory>({onClose, false, true});
}

void OfficeCommands::Train(const Member& target) const {
    if (!target) return;
    gameManager_->uiSettings.selectedChar = target->id;
    const bool isExplained =
        target->IsBoss() ? CurrentCompany().maxStaff > 1 : target->flags.didWelcomeTraining;
    if (isExplained) tutorial_->training();
    Order(Notification::tagTraining);
}

void OfficeCommands::SendOnVacation(const Member& target) const {
    if (!target) return;
    target->goOnVacation();
    panelMain_->CloseContextMenuIfOpen();
}

// --- a laboratory

OfficeCommands::Commands OfficeCommands::Laboratory(int zone) const {
    const bool isBusy =
        zone == Zone::hardwareLab ? !!gameManager_->currentHwProject : !!gameManager_->currentRnDProject;
    const MenuCommand cancel{"Cancel Project...",
                             "icon_project_cancel",
                             isBusy,
                             [this] { panelMain_->OnButtonCancelProject(); },
                             {}};
    if (isBusy) return {cancel};
    return {
        cancel,
        {"Start Project...", "icon_project_start",
         !general_->getAvailableProjects(CurrentCompany(), zone).empty(),
         [this] { panelMain_->OnButtonStartProject(); }},
        {"Develop Console...", "icon_console", zone == Zone::hardwareLab && gameManager_->canDevelopConsole(),
         [this] { panelMain_->OnButtonDevelopConsole(); }}};
}

}  // namespace Quorvane::KVT
