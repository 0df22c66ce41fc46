/*
 * Runs paid work from the letter that announces it to the closing of the deal. The enable methods
 * queue letters that carry the flag for a size of contract; startContract copies the chosen offer
 * into currentContract, which the other methods share. A publisher deal leads on to the creation
 * of a game, other work goes to the office, and updateContractProgress watches the points left and
 * the clock. finishContract and contractCancelled both empty currentContract first and then use
 * what was in it, so they need a running contract.
 */
#include <utility>

#include "app/helpers/KVTExtensions.h"
#include "engine/data/DeepCopy.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "model/games/Game.h"
#include "model/ports/IOffice.h"
#include "model/ports/IScreens.h"
#include "model/ports/IStatusBar.h"
#include "model/staff/Character.h"
#include "simulation/KVT.h"
#include "simulation/contracts/ProjectContracts.h"
#include "simulation/manager/GameManager.h"

// Paid work: jobs for others, and games for publishers.
namespace Quorvane::KVT {

using KVTExtensions::format;
using KVTExtensions::localize;

static constexpr const char* contractorName = "Bruno";

// --- unlocking

static std::shared_ptr<Notification> makeContractorLetter(const std::string& text, double delay) {
    return write({.header = localize("Contract Work", "heading"),
                  .text = text,
                  .icon = NotificationIconType::GenericContracts,
                  .weeks = delay,
                  .alert = "Contract Work"});
}

static std::string sign(const std::string& text) { return text + "\n" + contractorName; }

// A score of 8 or more gets the highest praise and 5 up to 8 the middle one, so 7.9 still reads as
// impressed.
static std::string judge(const Game& game) {
    return localize(game.score >= 8   ? "I love your work"
                    : game.score >= 5 ? "I am impressed by your talent"
                                      : "I think you have potential",
                    "contractDescrFragment");
}

void GameManager::enableContracts() {
    // With a draw between 0 and 1 this is two to four weeks.
    const double delay = 2 + 2 * company->getRandom();
    // The log must hold at least one game, since back() has no answer for an empty list.
    const Game& game = *company->gameLog.back();
    const std::string text = localize(
        "Hi there,\nI've just finished {0} and {1}.\nI'm in the contracting business and we could use skills "
        "like yours. If you are ever short on cash just let me know and I will see if I have some work for "
        "you.",
        "{1} is contractDescrFragment");
    const auto letter = makeContractorLetter(sign(format(text, game.title, judge(game))), delay);
    letter->setFlag("contractsEnabled", true);
    company->notifications.push_back(letter);
}

void GameManager::enableMediumContracts() {
    // exchange sets the flag and returns its old value, so a second call leaves before it can
    // queue the letter again.
    if (std::exchange(company->flags.mediumContractsScheduled, true)) return;
    const double delay = 3 * company->getRandom() + 4;
    const std::string text =
        sign(localize("Hi again,\nI heard that you've been very successful in the gaming business and are "
                      "starting to grow your team.\nI've updated our client list, so if you are looking for "
                      "some contract work let me know."));
    const auto letter =
        makeContractorLetter(text + "{n}" + localize("Medium sized contracts have been unlocked."), delay);
    letter->setFlag("mediumContractsEnabled", true);
    company->notifications.push_back(letter);
}

void GameManager::enableLargeContracts(double delay) {
    if (std::exchange(company->flags.largeContractsScheduled, true)) return;
    const std::string text =
        sign(localize("Wow, I have seen some pictures of your new office! Cutting edge stuff!\nI'm sure you "
                      "are doing very well but if you need to top up your budget I've a couple of big jobs "
                      "that need to be taken care of."));
    const auto letter =
        makeContractorLetter(text + "{n}" + localize("Large contracts have been unlocked."), delay);
    letter->setFlag("largeContractsEnabled", true);
    company->notifications.push_back(letter);
}

// --- the running contract

bool GameManager::isPublisherDealRunning() const {
    return currentContract && currentContract->type == ProjectContract::typeGameContract;
}

void GameManager::startContract(const ProjectContract& offer) {
    // A deep copy, because the remaining points and the start time are written into it below and
    // the offer must stay as it was.
    currentContract = std::make_shared<ProjectContract>(engine::deepCopy(offer));
    ProjectContract& contract = *currentContract;
    // Work measured in D or T points gets counters and a start time. The visual counters begin
    // equal to the real ones, and it is the visual ones that updateContractProgress reads.
    if (offer.requiredD != 0 || offer.requiredT != 0) {
        contract.isGenericContract = true;
        contract.remainingD = contract.visualDRemaining = offer.requiredD;
        contract.remainingT = contract.visualTRemaining = offer.requiredT;
        contract.startTime = gameTime;
    }
    // createGame reads currentContract, so the contract has to be in place before this transition.
    if (isPublisherDealRunning()) {
        company->adjustCash(contract.payment, localize("Up-front payment", "heading"));
        screens_->updateStatusBar(*company);
        transitionToState(GameManagerState::CreateGame);
    } else {
        office_->startContract();
    }
    kvt_->fire(*this, KVT::eventKeys::gameplay::contractStarted, *company, contract);
    statusBar_->updateProgress(true);
}

void GameManager::updateContractProgress() {
    const ProjectContract& contract = *currentContract;
    // With 0 weeks there is no deadline to divide by, and while a game is in the making the
    // contract is not timed here.
    if (contract.weeksToFinish == 0 || company->currentGame) return;
    // Tested before the clock, so work that is done in the same tick as the deadline still counts
    // as a success.
    if (contract.visualDRemaining <= 0 && contract.visualTRemaining <= 0) return finishContract(false);
    // Three weeks into a four-week contract gives 0.75, and the bar below shows the 0.25 that is
    // left.
    const double timeUsed = (gameTime - contract.startTime) / (contract.weeksToFinish * millisecondsPerWeek);
    if (timeUsed >= 1) return finishContract(true);
    statusBar_->updateProgress(1 - timeUsed, true, 1);
}

void GameManager::finishContract(bool failed) {
    // The slot is emptied first, so code called from here finds no running contract, while the
    // local pointer keeps this one alive for the event at the end.
    const std::shared_ptr<ProjectContract> contract = std::exchange(currentContract, nullptr);
    if (contract->isGenericContract) statusBar_->finishContract();
    for (ProjectContractsCollection* family : projectContracts_->getAllContracts())
        if (family->id == contract->id) {
            family->complete(*company, !failed, *contract);
            break;
        }
    kvt_->fire(*this, KVT::eventKeys::gameplay::contractFinished, *company, *contract);
}

// The staff are released after each contract; the letter follows only the first time, whatever the
// outcome.
void GameManager::contractFinished(bool success) {
    for (const auto& member : company->staff)
        if (member->state == CharacterState::WorkOnContract) {
            member->state = CharacterState::Idle;
            member->endWorking();  // a member who was thinking may still be at work
        }
    if (std::exchange(company->flags.contractFinishedShown, true)) return;
    const std::string outcome =
        success ? localize(
                      "I just got word from the client that the contract was completed successfully. "
                      "Excellent work!")
                : localize(
                      "I see that the contract was not completed in time. Be careful what contracts you "
                      "accept otherwise those penalties quickly add up.{n}Don't worry too much though, I "
                      "don't hold grudges. If you want to try again let me know.");
    const std::string greeting = format(localize("{0} here."), contractorName);
    company->notifications.push_back(makeContractorLetter(
        greeting + " " + outcome + "\n" +
            localize("Usually I have new contracts every six months so check back some time."),
        0.3));
}

// Takes back the up-front payment that startContract booked. Other contracts were paid nothing
// there, so for them just the slot is cleared.
void GameManager::contractCancelled() {
    const std::shared_ptr<ProjectContract> contract = std::exchange(currentContract, nullptr);
    if (contract->type == ProjectContract::typeGameContract)
        company->adjustCash(-contract->payment, localize("Contract Refund", "heading"));
}

}  // namespace Quorvane::KVT
