/*
 * Answers questions about a game from its own figures and its company's: costs, shares of work,
 * whether a post-mortem is possible and what disturbs the next week's sales. Most of it only
 * reads, but the constructor changes the company, and getSalesAnomaly sets flags that decide what
 * its later calls may return, so it must not be called just to look.
 */
#include "model/games/Game.h"

#include <algorithm>
#include <cmath>

#include "app/helpers/KVTExtensions.h"
#include "content/platforms/Platforms.h"
#include "events/Media.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "model/games/GameGenre.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"
#include "simulation/market/SalesEvents.h"

namespace Quorvane::KVT {

// Takes over the company's waiting hype and leaves a third, rounded down, for the next game: of
// 100 this game gets 100, the following ones 33, 11, 3, 1 and 0.
Game::Game(Company& company) : id(GameManager::getGUID()) {
    if (!company.conferenceHype) return;
    hypePoints = *company.conferenceHype;
    company.conferenceHype = std::floor(hypePoints / 3);
}

// Needs a genre; only the second one may be null.
std::string Game::getGenreDisplayName() const {
    return secondGenre ? genre->NameLocalized() + "-" + secondGenre->NameLocalized() : genre->NameLocalized();
}

double Game::getRatioWorked(const Character& staff) const {
    const auto found = flags.staffContribution.find(staff.id);
    // Without the test for 0, a game with no development time yet would divide by zero.
    return flags.devTime == 0 || found == flags.staffContribution.end() ? 0 : found->second / flags.devTime;
}

// The graphics style was paid with the concept, all other features at the start of a stage.
double Game::getFullCosts() const {
    return costs + KVTExtensions::sum(features, [this](const auto& feature) {
               return feature->isGraphicStyle() ? 0 : feature->getDevCost(*this);
           });
}

// Once for each game, in the year of its release or the next.
bool Game::canDoPostMortem() const {
    const Company& company = *gameManager_->company;
    // The release week itself is still too early.
    if (flags.postMortemCompleted || company.currentWeek <= releaseWeek) return false;
    // For a release in year 3 this passes in year 4 (2 < 3) and refuses from year 5 (3 >= 3).
    if (company.getCurrentDate().year - 2 >= Company::getDate(releaseWeek).year) return false;
    // A staff member who already carries this game's id blocks a second post-mortem.
    return std::ranges::none_of(company.staff,
                                [&](const auto& member) { return member->flags.postMortemGameId == id; });
}

// The first source with an answer wins, in this order: sale record, interview, top score.
std::optional<double> Game::getSalesAnomaly() {
    Company& company = *gameManager_->company;
    if (const auto record = salesEvents_->getSaleRecord(company, *this)) {
        ++flags.salesAnomaly;
        return record;
    }
    const std::size_t weeks = salesCashLog.size();
    if (flags.interviewHyped && !flags.interviewHyped->done && weeks >= 2) {
        // Set whatever the event returns, so the interview gets a single chance, and this call
        // ends here even without a factor.
        flags.interviewHyped->done = true;
        return salesEvents_->getHypedGameEvent(company, *this);
    }
    if (company.canSetTargetAudience() && !flags.audienceMismatchShown && weeks >= 3 &&
        platforms_->getAudienceWeighting(platforms, targetAudience, false) < 0.8) {
        // The story gives no factor, so the same call can still go on to the top score.
        flags.audienceMismatchShown = true;
        media_->generateAudienceMismatchStory(company, *this);
    }
    return weeks >= 4 ? topScoreAnomaly(company) : std::nullopt;
}

std::optional<double> Game::topScoreAnomaly(Company& company) {
    if (flags.topScore)
        if (const auto event = salesEvents_->getTopScoreSalesEvent(company, *this)) return event;
    // Early events need eight logged weeks, a score of exactly 10 and at most three anomalies
    // counted so far.
    if (salesCashLog.size() < 8 || score != 10 || flags.salesAnomaly > 3 || flags.earlySalesEvent) return {};
    const auto event = salesEvents_->getEarlySalesEvents(company, *this);
    // No flag is set yet, so a later week may try again.
    if (!event) return {};
    flags.earlySalesEvent = true;
    ++flags.salesAnomaly;
    return event;
}

}  // namespace Quorvane::KVT
