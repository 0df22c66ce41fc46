/*
 * Asks the player to confirm a dismissal and carries it out. The question stores the employee's id
 * in the company flags, and fireChosenEmployee reads it back, so the flag must be set before that
 * call. Then the simulation and the analytics are told, and the coding contest is checked.
 */
#include <algorithm>

#include "app/Analytics.h"
#include "app/helpers/KVTExtensions.h"
#include "events/DecisionNotifications.h"
#include "events/decisions/Decisions.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "model/staff/Character.h"
#include "simulation/KVT.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT::decisions {
namespace {

using KVTExtensions::localize;

Message askToFire(Company& company, Character* member) {
    // Without an employee there is no question, and the flag keeps its old id.
    if (!member) return nullptr;
    company.flags.fireEmployeeId = member->id;
    return write({.header = localize("Fire employee?", "heading"),
                  .text = KVTExtensions::format(
                      localize("Are you sure you want to fire {0}?", "{0} staff name"), member->name),
                  .options = {localize("Yes"), localize("No")},
                  .source = "fireEmployee",
                  .isMandatory = true});
}

// The others may only have waited for this contestant.
void leaveContest(const Character& member) {
    if (!member.currentResearch || member.currentResearch->id != "codingContest") return;
    const auto hasFinished = [](const auto& rival) { return rival->flags.codingContestDone > 0; };
    // One contestant with a finished entry among the staff is enough to report the contest as
    // finished.
    if (std::ranges::any_of(company().staff, hasFinished))
        engine::service<DecisionNotifications>().codingContestParticipationFinished();
}

void decide(const Answer& answer) {
    if (answer.decision == 0) fireChosenEmployee();
}

}  // namespace

void fireChosenEmployee() {
    const auto member = company().getStaffById(company().flags.fireEmployeeId);
    // The id may no longer belong to anyone on the staff.
    if (!member) return;
    GameManager& manager = engine::service<GameManager>();
    // The manager has a research list of its own, so the item is taken out there before its owner
    // is fired.
    if (member->currentResearch) std::erase(manager.currentResearches, member->currentResearch);
    member->fire();
    engine::service<KVT>().fire(manager, KVT::eventKeys::gameplay::staffFired, *member);
    engine::service<Analytics>().tagEvent("fired staff", {{"character", member->name}});
    leaveContest(*member);
}

void addFireEmployee(DecisionEvents& events) {
    events.fireEmployee =
        event({.id = "fireEmployee", .trigger = never, .complete = decide, .getNotification = askToFire});
}

}  // namespace Quorvane::KVT::decisions
