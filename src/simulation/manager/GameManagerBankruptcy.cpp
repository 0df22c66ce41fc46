/*
 * Decides what happens when the company runs out of money. checkGameOver holds the cash against an
 * overdraft limit set by the office level, warns once, and calls gameOver when the limit is broken
 * after the warning. gameOver puts a bailout to the player as a notification, or switches to the
 * bankruptcy state when no bailout can be used. The warnings already given are kept in the
 * company's flags.
 */
#include <algorithm>

#include "app/GameController.h"
#include "app/helpers/KVTExtensions.h"
#include "events/DecisionNotificationType.h"
#include "events/DecisionNotifications.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "model/games/Game.h"
#include "model/ports/IPanels.h"
#include "simulation/GameFlags.h"
#include "simulation/manager/GameManager.h"

// Overdrafts, bailouts and bankruptcy.
namespace Quorvane::KVT {
namespace {

using KVTExtensions::format;
using KVTExtensions::localize;

// The bank gives larger offices more credit, and warns once for each size.
struct Overdraft {
    double limit;
    bool CompanyFlagsType::*warned;
    std::string text;
};

Overdraft overdraftOf(int officeLevel) {
    // Level 2 or 3, for example, gives -200000. The text repeats the limit for the player, so the
    // two must change together.
    if (officeLevel <= 1)
        return {-50000, &CompanyFlagsType::lvl1BankruptWarning, format(localize("{0}K"), 50)};
    if (officeLevel <= 3)
        return {-200000, &CompanyFlagsType::lvl2BankruptWarning, format(localize("{0}K"), 200)};
    return {-2000000, &CompanyFlagsType::lvl3BankruptWarning, format(localize("{0}M"), 2)};
}

// An offer of the bank that the player has not answered yet.
bool isRescueWaiting(const Company& company, const DecisionEvents& events, const IPanels& panels) {
    const auto isOffer = [&](const auto& message) {
        const std::string& source = message->getLastPage().sourceId;
        return source == events.miniBailout->id || source == events.bailout->id ||
               source == events.inDevBailout->id;
    };
    return std::ranges::any_of(company.notifications, isOffer) ||
           std::ranges::any_of(company.activeNotifications, isOffer) ||
           std::ranges::any_of(panels.messagesAtSide(), isOffer);
}

}  // namespace

void GameManager::checkGameOver() {
    if (company->cash > -5000) return;
    const Overdraft overdraft = overdraftOf(company->currentLevel);
    // A reference into the company's flags, so setting it below is remembered. A new office size
    // brings another flag, and with it a fresh warning before gameOver can be reached.
    bool& isWarned = company->flags.*overdraft.warned;
    if (isWarned) {
        // At level 2, -200000 is still allowed and -200001 is not.
        if (company->cash < overdraft.limit) gameOver();
        return;
    }
    company->notifications.push_back(write(
        {.header = localize("Warning", "heading"),
         .text = format(
             localize("Your bank account is in the red.\nThankfully your bank has enabled you to overdraw "
                      "your account up to {0} but be careful, if your account balance is below -{0} you "
                      "will go bankrupt."),
             overdraft.text),
         .icon = NotificationIconType::MoneyRelated,
         .isMandatory = true}));
    isWarned = true;
}

// The order matters: the first offer that can be used wins, and null means bankruptcy.
std::shared_ptr<DecisionNotificationType> GameManager::findRescue() {
    const DecisionEvents& events = *decisionNotifications_;
    const auto lastGame = KVTExtensions::last(company->gameLog);
    // In week 100 the release week must be above 98.
    const bool hasJustReleased = lastGame && lastGame->releaseWeek > company->currentWeek - 2;
    if (hasJustReleased && events.miniBailout->canUse(*company)) return events.miniBailout;
    if (events.bailout->canUse(*company)) return events.bailout;
    const bool isFarAlong = company->currentGame && getCurrentGameProgress() > 0.6;
    return isFarAlong && events.inDevBailout->canUse(*company) ? events.inDevBailout : nullptr;
}

void GameManager::gameOver() {
    if (gameFlags_->GAME_OVER_DISABLED || company->flags.jqznogfc) return;
    // The cash can stay below the limit while the player thinks, so without this a new check could
    // add another offer.
    if (isRescueWaiting(*company, *decisionNotifications_, *panels_)) return;
    const auto rescue = findRescue();
    if (!rescue) return gameController_->ChangeStateNoFade("GameStateBankruptcy");
    company->notifications.push_back(rescue->getNotification(*company, nullptr));
    showPendingNotifications();
}

}  // namespace Quorvane::KVT
