/*
 * Turns the present state of the company into a list of suggestions, each with a text, an icon and
 * an action to run when chosen. Three checks add to one list, which collect then sorts by urgency.
 * The actions run later than the checks, so they hold their own pointers to staff. A company must
 * exist before collect is called.
 */
#include "ui/screens/main/StudioIdeas.h"

#include <algorithm>

#include "app/UnfinishedScreens.h"
#include "app/helpers/KVTExtensions.h"
#include "content/Training.h"
#include "model/Character.h"
#include "model/Company.h"
#include "simulation/GameManager.h"
#include "ui/dialogs/UI.h"

namespace Quorvane::KVT {

using KVTExtensions::format;
using KVTExtensions::localize;

std::vector<Idea> StudioIdeas::collect() const {
    std::vector<Idea> ideas;
    addRest(ideas);
    addRepair(ideas);
    addNewGame(ideas);
    // Higher numbers come first: rest 3, repair 2, new game 1. The sort is stable, so tired staff
    // keep their order in the company.
    std::ranges::stable_sort(ideas, std::greater{}, &Idea::urgency);
    return ideas;
}

void StudioIdeas::addRest(std::vector<Idea>& ideas) const {
    for (const auto& member : gameManager_->company->staff) {
        if (!member->flags.needsVacation || !GameManager::IsValidStaffForCharacterCommand(member.get()))
            continue;
        ideas.push_back({format(localize("Send {0} to the seaside"), member->name),
                         localize("Yawning since Monday. A break brings the good ideas back."),
                         "icon_vacation", 3, [member] { member->goOnVacation(); }});
    }
}

void StudioIdeas::addRepair(std::vector<Idea>& ideas) const {
    const auto& patch = gameManager_->company->flags.patchData;
    // The end time itself is too late: with patchAvailableUntil at 500, the offer stands at 499
    // and is gone at 500.
    if (!patch || patch->patchAvailableUntil <= gameManager_->gameTime) return;
    const auto& staff = gameManager_->company->staff;
    const auto free = std::ranges::find_if(
        staff, [](const auto& member) { return GameManager::IsValidStaffForCharacterCommand(member.get()); });
    if (free == staff.end()) return;
    ideas.push_back(
        {format(localize("{0} could fix the last game"), (*free)->name),
         format(localize("Players have found bugs. Costs {0}."), UI::getShortNumberString(patch->patchCost)),
         "icon_patch", 2, [this, member = *free] {
             // The patch data is looked up again, since it may have gone between the showing of
             // the card and the tap.
             auto& repair = gameManager_->company->flags.patchData;
             if (!repair) return;
             gameManager_->uiSettings.selectedChar = member->id;
             training_->patchGame->cost = repair->patchCost;
             // A zero end time withdraws the offer, so the next collect doesn't suggest the same
             // repair again.
             repair->patchAvailableUntil = 0;
             gameManager_->doResearch(*training_->patchGame, "training");
         }});
}

void StudioIdeas::addNewGame(std::vector<Idea>& ideas) const {
    const auto free = std::ranges::count_if(gameManager_->company->staff,
                                            [](const auto& member) { return member->isIdle(); });
    // Idle staff alone aren't enough: the manager must be idle too, no engine may be in
    // development, and the screen to which the card leads must be finished.
    if (!free || !gameManager_->isIdle() || gameManager_->currentEngineDev ||
        !isScreenFinished(GameStateDevelopNewGame::staticStateName))
        return;
    ideas.push_back({localize("Sketch a new game"), format(localize("Free hands in the studio: {0}"), free),
                     "icon_game_new", 1, [this] {
                         gameManager_->flags.selectGameActive = gameManager_->flags.createPack = false;
                         gameManager_->transitionToState(GameManagerState::CreateGame);
                     }});
}

}  // namespace Quorvane::KVT
