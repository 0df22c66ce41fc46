/*
 * Turns the current game into four press reviews, queues the news about them and keeps the top
 * score that later games are measured by. reviewGame lets rateGame score the game and collect the
 * reviews, then spaces the messages out in weeks after the release. getReviews scatters four
 * scores around a common one and uses Desk, which remembers the earlier reviews so that texts
 * differ and a fourth 10 gets special treatment. The top score methods share fields of the
 * company: updateTopScore writes them, and getCurrentTopScoreBarrier derives from them a barrier
 * that moves week by week.
 */
#include "simulation/market/Reviews.h"

#include <algorithm>
#include <cmath>

#include "app/Analytics.h"
#include "app/helpers/KVTExtensions.h"
#include "common/extensions/MathHelpers.h"
#include "content/missions/Missions.h"
#include "events/Media.h"
#include "events/Tutorial.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "model/games/Game.h"
#include "model/games/GameSize.h"
#include "model/staff/Character.h"
#include "simulation/General.h"
#include "simulation/KVT.h"
#include "simulation/manager/GameManager.h"
#include "simulation/market/GameRating.h"

namespace Quorvane::KVT {

using Common::MathHelpers::Clamp;
using KVTExtensions::contains;
using KVTExtensions::format;
using KVTExtensions::localize;
using KVTExtensions::pickRandom;

// --- the release

void Reviews::reviewGame(Company& company) {
    Game& game = *company.currentGame;
    // The list is stored only after rateGame returns, so handlers of its afterGameReview event
    // have to use the list passed to them, not game.reviews.
    game.reviews = rateGame(company);
    const double untilRelease = game.releaseWeek - company.currentWeek;
    queueReviewNews(company, untilRelease);
    if (company.gameLog.empty()) queueFirstGameStory(company, untilRelease + 0.7);
    if (game.flags.sameGenreTopic) queueSameGenreTopicStory(company, untilRelease + 1);
}

// Delays count from the current week. With a release in week 12 and the company at 11.5, the
// headline is due after 0.8 weeks, the reviews after 1.13 and the tutorial step after 1.43.
void Reviews::queueReviewNews(Company& company, double delay) {
    constexpr float pause = 0.33f;
    company.notifications.push_back(
        write({.header = localize("Game review", "heading"),
               .text = format(localize("The first reviews for our newly released game, {0}, came in!"),
                              company.currentGame->title),
               .icon = NotificationIconType::GameReview,
               .weeks = delay + 0.3,
               .isMandatory = true}));
    company.notifications.push_back(writeCommand(Notification::tagReviews, delay + 0.3 + pause));
    tutorial_->firstSales(delay + 0.6 + pause);
}

void Reviews::queueFirstGameStory(Company& company, double delay) {
    company.notifications.push_back(write({.header = localize("News", "heading"),
                                           .text = media_->createFirstGameStory(company),
                                           .icon = NotificationIconType::IndustryNews,
                                           .category = NotificationCategory::CompanyMilestones,
                                           .weeks = delay,
                                           .alert = "First Game Release"}));
}

void Reviews::queueSameGenreTopicStory(Company& company, double delay) {
    const auto story = media_->createSameGenreTopicStory(company, *company.currentGame);
    if (!story) return;
    story->weeksUntilFired = delay;
    company.notifications.push_back(story);
}

Reviews::ReviewList Reviews::rateGame(Company& company) {
    Game& game = *company.currentGame;
    kvt_->fire(*gameManager_, KVT::eventKeys::gameplay::beforeGameReview, company, game);
    GameRating rating(company, game);
    // This has to come before getReviews, which is given the score and the messages as they stand
    // after the rating.
    rating.rate();
    const ReviewList reviews = getReviews(game, game.score, rating.positiveMessages, rating.negativeMessages);
    kvt_->fire(*gameManager_, KVT::eventKeys::gameplay::afterGameReview, company, game, reviews);
    const auto gives = [](int score) {
        return [=](const ReviewType& review) { return review.score == score; };
    };
    if (std::ranges::all_of(reviews, gives(10))) analytics_->tagEvent("Reviews.isAll10");
    if (std::ranges::any_of(reviews, gives(11))) analytics_->tagEvent("Reviews.is11");
    return reviews;
}

std::vector<std::shared_ptr<Character>> Reviews::getNewStaff(const Game& game) const {
    // The first entry of the staff list is left out. gamesContributed can be a fraction, and a
    // member below 0.2 does not count as new staff yet.
    return KVTExtensions::filter(
        KVTExtensions::skip(gameManager_->company->staff, 1), [&](const auto& member) {
            const double games = member->flags.gamesContributed;
            return game.flags.staffContribution.contains(member->id) && games >= 0.2 && games <= 2;
        });
}

int Reviews::countExpertMissions(const Company& company, const Game& game) const {
    // A mission counts when it is a dev mission that weighs at least 0.9 for the game, and the
    // member assigned to it is still found in the company and is an expert in that very mission.
    return int(std::ranges::count_if(missions_->getAllMissions(), [&](const auto& mission) {
        if (mission->missionType != "dev" || missions_->getGenreWeighting(*mission, game) < 0.9) return false;
        const auto assigned = game.flags.featureResponsibility.find(mission->id);
        if (assigned == game.flags.featureResponsibility.end()) return false;
        const auto member = company.getStaffById(assigned->second);
        return member && member->flags.expert == mission->id;
    }));
}

double Reviews::getMaxScorePossible(const Company& company, Game& game) {
    const int experts = countExpertMissions(company, game);
    // A lasting side effect: the flag is set but not cleared here, and scoreAfterThreeTens reads
    // it later. It only helps if this runs before the reviews are written.
    if (experts >= 2) game.flags.psEnabled = true;
    const double techLevel = game.flags.techLevel;
    if (game.gameSize == GameSize::small && company.currentLevel > 1) return 9;
    if (game.gameSize == GameSize::medium && company.fans <= 100000) return 9;
    // Technology level 1 costs a large game 2 points and leaves 8; from level 3 on nothing is
    // lost.
    if (game.gameSize == GameSize::large) return 10 - Clamp(3 - techLevel, 0, 3);
    // At level 3 with one expert mission the loss is 2 + 2 * 0.6 = 3.2, which leaves 6.8. The
    // worst case is 10 - (3 + 1.8) = 5.2.
    if (game.gameSize == GameSize::aaa)
        return 10 - (Clamp(5 - techLevel, 0, 3) + Clamp(3 - experts, 0, 3) * 0.6);
    return 10;
}

// --- the four reviews

namespace {

constexpr std::string_view outlets[] = {"Star Games", "Informed Gamer", "Game Hero", "All Games"};

// The reviews of one game while they are written.
struct Desk {
    Reviews& press;
    const Game& game;
    double finalScore;
    const Reviews::Texts &positiveMessages, &negativeMessages;
    Reviews::ReviewList written = {};

    int scoreAfterThreeTens() const;
    std::string quote(int score, double deviation) const;
    std::string write(int score, double deviation) const;
};

// A fourth 10 is rare; with two expert missions it is certain, and may become an 11.
int Desk::scoreAfterThreeTens() const {
    // A final score of 9.7 can earn tens but is not perfect here: the fourth review becomes a 9,
    // or a 10 with psEnabled. For a perfect game the chance of a fourth 10 is about 20%; with the
    // flag, the chance of an 11 is about 40%.
    const bool perfect = std::floor(finalScore) == 10;
    if (game.flags.psEnabled) return perfect && KVTExtensions::nextRandom() < 0.4 ? 11 : 10;
    return !perfect || KVTExtensions::nextRandom() < 0.8 ? 9 : 10;
}

std::string Desk::quote(int score, double deviation) const {
    // An empty result tells write to use a generic message. This is the case in about four of five
    // calls, and also when score and deviation point in different directions, such as a 7 that
    // lies below the common score.
    if (KVTExtensions::nextRandom() > 0.2) return {};
    if (score >= 6 && deviation >= 0) return pickRandom(positiveMessages);
    if (score < 6 && deviation < 0) return pickRandom(negativeMessages);
    return {};
}

std::string Desk::write(int score, double deviation) const {
    const auto isUsed = [&](const std::string& text) {
        return std::ranges::any_of(written, [&](const auto& review) { return review.message == text; });
    };
    // Still empty, so the loop forces a first draw. Each retry chooses again between a quote and a
    // generic text, and after 500 tries a repeated text is accepted.
    std::string text;
    // Some languages have fewer different texts than there are reviews.
    for (int tries = 0; tries < 500 && (tries == 0 || isUsed(text)); ++tries) {
        text = quote(score, deviation);
        if (text.empty()) text = press.getGenericReviewMessage(game, score);
    }
    return text;
}

}  // namespace

Reviews::ReviewList Reviews::getReviews(const Game& game, double finalScore, const Texts& positiveMessages,
                                        const Texts& negativeMessages) {
    // Rounds up only at the top: 9.5 becomes 10, while 9.4 becomes 9 and 7.9 becomes 7.
    const int common = finalScore >= 9.5 ? 10 : int(Clamp(finalScore, 1, 10));
    Desk desk{*this, game, finalScore, positiveMessages, negativeMessages};
    double spread = 1;
    for (const std::string_view outlet : outlets) {
        // Middling games can split the press: with a common score of 5 and a spread of 2, an
        // outlet that disagrees gives 3 or 7. The spread is drawn anew for each outlet.
        if (common == 5 || common == 6) spread = KVTExtensions::nextRandom() < 0.05 ? 2 : 1;
        const bool agrees = KVTExtensions::randomSign() > 0;
        const double deviation = agrees ? 0 : spread * KVTExtensions::randomSign();
        int score = int(Clamp(common + deviation, 1, 10));
        const bool fourthTen =
            score == 10 && desk.written.size() == 3 &&
            std::ranges::all_of(desk.written, [](const auto& review) { return review.score == 10; });
        // Only the score changes. The deviation stays as it was, so a 10 lowered to 9 can still
        // quote a positive message.
        if (fourthTen) score = desk.scoreAfterThreeTens();
        const std::string text = desk.write(score, deviation);
        // Added only after its text is written, because write compares new texts with the reviews
        // already in the list.
        desk.written.push_back({std::string(outlet), score, text});
    }
    return desk.written;
}

// --- the score that the best games have to reach

double Reviews::getCurrentTopScoreBarrier(const Company& company) const {
    if (company.lastTopScore == 0) return initialTopScoreBarrier;
    const int year = company.getCurrentDate().year;
    const double growth = year <= 6 ? 1.15 : year <= 23 ? 1.2 : 1.1;
    const double start = company.previousTopScore.value_or(initialTopScoreBarrier);
    // With a last top score of 40, an increase of 10 and year 5, the target is floor(40 + 11.5) =
    // 51.
    const double target = std::floor(company.lastTopScore + growth * company.lastTopScoreIncrease);
    const double span =
        9 * general_->getGameSizeDurationFactor(company.lastTopScoreGameSize) + weeksUntilEven;
    if (!company.lastTopScoreWeek || company.currentWeek >= *company.lastTopScoreWeek + span) return target;
    // Moves in a straight line from start to target: from 30 to 51 over a span of 15 weeks, the
    // barrier is 30 + 21 * 5 / 15 = 37 after 5 weeks.
    return std::floor(start + (target - start) * (company.currentWeek - *company.lastTopScoreWeek) / span);
}

void Reviews::updateTopScore(Company& company, double score) {
    const double last = company.lastTopScore;
    if (last != 0 && score <= last) return;
    // Read before the assignments below, since it is computed from the fields that they change.
    const double barrier = getCurrentTopScoreBarrier(company);
    double increase = std::max(score - (last == 0 ? barrier : last), 0.1 * barrier);
    // From level 2 on, this limits how far one outstanding score can push up the next target:
    // after a 40, a 52 counts as an increase of 8, not 12.
    if (last != 0 && company.currentLevel >= 2) increase = std::min(increase, 0.2 * last);
    const double previous = std::min(std::max(last, initialTopScoreBarrier), barrier);
    company.lastTopScoreIncrease = increase;
    // The start of the next climb lies a third of the way to the new score. With a last score of
    // 40 and a barrier of 37, a 52 gives 37 + 15 / 3 = 42.
    company.previousTopScore = std::min(previous + std::abs(score - previous) / 3, score);
    company.lastTopScore = score;
    company.lastTopScoreWeek = company.currentWeek;
    company.lastTopScoreGameSize = company.currentGame->gameSize;
}

void Reviews::setTopScoreAchievement(Company& company, double value) {
    // The count and the flag change even when updateTopScore ignores a value that does not beat
    // the last one.
    ++company.topScoreAchievements;
    company.currentGame->flags.topScore = true;
    updateTopScore(company, value);
}

}  // namespace Quorvane::KVT
