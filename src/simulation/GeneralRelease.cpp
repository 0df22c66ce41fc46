/*
 * Ends a development in one of two ways: a release is reviewed, sold and logged, while a trashed
 * game is just set aside. Both finish in closeDevelopment, which empties the company's current
 * game and settles a publisher deal and a bailout. Either call needs a current game, and the
 * review must run before the closing step because it is handed only the company.
 */
#include <cmath>
#include <utility>

#include "app/helpers/KVTExtensions.h"
#include "content/research/Research.h"
#include "events/DecisionNotificationType.h"
#include "events/DecisionNotifications.h"
#include "events/Tutorial.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "model/staff/Character.h"
#include "simulation/General.h"
#include "simulation/KVT.h"
#include "simulation/manager/GameManager.h"
#include "simulation/market/Reviews.h"
#include "simulation/market/Sales.h"

// Releasing or trashing a finished game.
namespace Quorvane::KVT {

void General::releaseGame(Company& company) {
    const std::shared_ptr<Game> game = company.currentGame;
    kvt_->fire(*this, KVT::eventKeys::gameplay::beforeReleaseGame, company, *game);
    game->state = GameState::released;
    // The release falls on the next whole week: at week 12.3 it is 13, leaving 0.7 weeks, and at
    // exactly 12 it is also 13, leaving a full week.
    game->releaseWeek = KVTExtensions::FloorToInt(company.currentWeek) + 1;
    for (const auto& member : company.staff)
        if (game->flags.staffContribution.contains(member->id))
            member->flags.gamesContributed += game->getRatioWorked(*member);
    tutorial_->gameReleased();
    reviews_->reviewGame(company);
    sales_->calculateSales(company, *game);
    const double weeksUntilRelease = game->releaseWeek - company.currentWeek;
    // Must be tested before the game joins the log, since an empty log marks the first release.
    if (company.gameLog.empty()) openResearch(company, weeksUntilRelease);
    company.gameLog.push_back(game);
    // The log already holds this game, so contracts open with the third release.
    if (!company.flags.contractsEnabled && company.gameLog.size() > 2) gameManager_->enableContracts();
    // Without a contract the minimum score is 0. The negated comparison would also count a score
    // that is not a number as failed.
    closeDevelopment(company, !(game->score >= minimumScore()), weeksUntilRelease);
    if (game->title == "wzt358qmv") company.flags.jqz141 = true;
    if (game->title == "vrwtaqeb") company.flags.jqznogfc = true;
    kvt_->fire(*this, KVT::eventKeys::gameplay::afterReleaseGame, company, *game);
}

// Counts as a failure towards a publisher deal. The game stays out of gameLog, so it brings
// neither research nor contracts closer.
void General::trashGame(Company& company) {
    company.trashedGames.push_back(company.currentGame);
    closeDevelopment(company, true, 0);
}

// The tutorial's delay runs past the release: 0.7 weeks until release become 2.1.
void General::openResearch(Company& company, double weeksUntilRelease) {
    company.researchEnabled = true;
    for (const auto& item : research_->BasicItems()) company.availableResearch.push_back(item);
    tutorial_->firstGameFinished(weeksUntilRelease + 0.4 + 1);
}

double General::minimumScore() const {
    return gameManager_->currentContract ? gameManager_->currentContract->minScore : 0;
}

// The next game starts with the same people in charge of the same missions.
void General::closeDevelopment(Company& company, bool hasFailed, double weeksUntilPayBack) {
    // The local pointer keeps the game alive for the steps below, while the company already has no
    // current game when the contract and the payback are handled.
    const std::shared_ptr<Game> game = std::exchange(company.currentGame, nullptr);
    company.flags.featureResponsibility = game->flags.featureResponsibility;
    if (gameManager_->isPublisherDealRunning()) gameManager_->finishContract(hasFailed);
    if (game->flags.miniBailoutAmount.value_or(0) == 0) return;  // none, or a loan declined
    decisionNotifications_->inDevBailout->triggerPayBack(*game, weeksUntilPayBack);
}

}  // namespace Quorvane::KVT
