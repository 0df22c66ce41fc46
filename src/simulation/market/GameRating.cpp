#include "simulation/market/GameRating.h"

#include <algorithm>
#include <cmath>

#include "app/helpers/KVTExtensions.h"
#include "app/helpers/KVTTextTools.h"
#include "common/extensions/MathHelpers.h"
#include "content/missions/Missions.h"
#include "content/platforms/Platforms.h"
#include "events/Media.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/games/GameSize.h"
#include "model/games/TopicType.h"
#include "model/staff/Character.h"
#include "simulation/General.h"
#include "simulation/market/GameTrends.h"
#include "simulation/market/Reviews.h"

namespace Quorvane::KVT {

using Common::MathHelpers::Clamp;
using KVTExtensions::format;
using KVTExtensions::localize;
using KVTExtensions::pickRandom;

GameRating::GameRating(Company& company, Game& game) : company_(company), game_(game) {}

void GameRating::rate() {
    checkPredecessor();
    judgeBalance();
    judgeFocus();
    judgeTopic();
    judgeRepetition();
    judgePlatforms();
    judgeAudience();
    judgeSequel();
    judgeBugs();
    measureTechSpread();
    rawScore_ = calculateRawScore();
    const double barrier = reviews_->getCurrentTopScoreBarrier(company_);
    const double ratio = compareWithBarrier(barrier);
    KVTExtensions::log(format("achieved {0} / top game {1} = {2}", rawScore_, barrier, ratio));
    score_ = Clamp(ratio * 10, 1, 10);
    countTeamContribution();
    raiseWeakGame();
    capBySize();
    if (score_ >= 9) redrawTopScore();
    judgeAgainstPredecessor();
    dampFirstTopScores();
    settleScore();
    tellSequelStory();
}

void GameRating::praise(std::string text, int count, double bonus) {
    positiveMessages.push_back(std::move(text));
    praiseCount_ += count;
    modifier_ += bonus;
}

void GameRating::criticise(std::string text, int count, double penalty) {
    negativeMessages.push_back(std::move(text));
    criticismCount_ += count;
    modifier_ -= penalty;
}

std::string GameRating::genreName() const { return game_.getGenreDisplayName(); }

std::string GameRating::topicName() const { return game_.topic->NameLocalized(); }

// --- what the press likes and what it doesn't

void GameRating::checkPredecessor() {
    if (game_.sequelTo.empty()) return;
    predecessor_ = company_.getGameById(game_.sequelTo);
    if (predecessor_ && company_.currentWeek - 40 < predecessor_->releaseWeek)
        game_.flags.sequelsTooClose = true;
}

void GameRating::judgeBalance() {
    const double technology = game_.technologyPoints, design = game_.designPoints;
    if (technology + design < 30) return;
    const double ratio = gameGenre_->getGoldenRatio(*game_.genre, game_.secondGenre.get());
    const double excess = ratio * design - technology;
    const double difference = std::abs(excess / std::max(technology, design) * 100);
    KVTExtensions::log(format("goldenRatio percentDifference: {0}", difference));
    if (difference <= 25)
        praise(localize("They achieved a great balance between technology and design."), 1, 0.1);
    else if (difference > 50)
        criticise(localize(excess < 0 ? "They should focus more on design."
                                      : "They should focus more on technology."),
                  0, 0.1);
}

void GameRating::judgeFocus() {
    judgeWellFocused();
    judgeOddlyFocused();
    judgeForgotten();
}

void GameRating::judgeWellFocused() {
    const auto items = focus_.wellFocused(game_);
    if (items.size() < 2) {
        praiseCount_ += int(items.size());
        modifier_ += items.empty() ? -0.15 * (game_.flags.mmo ? 2 : 1) : 0.1;
        return;
    }
    const auto mission = missions_->getMissionWithId(pickRandom(items)->id);
    praise(format(localize("Their focus on {0} served this game very well."), mission->NameLocalized()),
           int(items.size()), 0.2);
}

// Three or more odd missions carry no penalty.
void GameRating::judgeOddlyFocused() {
    const auto items = focus_.oddlyFocused(game_);
    const double weight = game_.flags.mmo ? 2 : 1;
    if (items.size() == 1) {
        ++criticismCount_;
        modifier_ -= 0.1 * weight;
    } else if (items.size() == 2) {
        const auto mission = missions_->getMissionWithId(pickRandom(items)->id);
        criticise(format(localize("Their focus on {0} is a bit odd."), mission->NameLocalized()), 2,
                  0.2 * weight);
    }
}

void GameRating::judgeForgotten() {
    for (const auto& item : focus_.forgotten(game_))
        criticise(format(localize("They shouldn't forget about {0}."),
                         missions_->getMissionWithId(item->id)->NameLocalized()),
                  1, 0.15 * (game_.flags.mmo ? 2 : 1));
}

void GameRating::judgeTopic() {
    topicFit_ =
        gameGenre_->getGenreWeighting(game_.topic->genreWeightings, *game_.genre, game_.secondGenre.get());
    if (topicFit_ <= 0.6)
        criticise(format(localize("{0} and {1} is a terrible combination."), topicName(), genreName()));
    else if (topicFit_ == 1)
        praise(format(localize("{0} and {1} is a great combination."), topicName(), genreName()));
}

void GameRating::judgeRepetition() {
    if (company_.gameLog.empty() || game_.flags.isExtensionPack) return;
    const Game& previous = *company_.gameLog.back();
    const auto idOf = [](const auto& genre) { return genre ? genre->id : std::string(); };
    if (idOf(previous.genre) != idOf(game_.genre) || idOf(previous.secondGenre) != idOf(game_.secondGenre) ||
        idOf(previous.topic) != idOf(game_.topic))
        return;
    game_.flags.sameGenreTopic = true;
    constexpr double penalty = 0.4;
    criticise(format(localize("Another {0}/{1} game?"), genreName(), topicName()), 1, penalty);
    KVTExtensions::log(format("repeat genre/topic penalty: {0}:", -penalty));
}

void GameRating::judgePlatforms() {
    platformFit_ = platforms_->getGenreWeighting(game_.platforms, game_.genre.get(), game_.secondGenre.get());
    if (platformFit_ <= 0.6)
        criticise(format(localize("{0} games don't work well on {1}."), genreName(),
                         getMostSpecialPlatform(true).name));
    else if (platformFit_ > 1)
        praise(
            format(localize("{0} games work well on {1}."), genreName(), getMostSpecialPlatform(false).name));
}

// The last platform that fits worse (or better) than the first one, which need not be the extreme.
const PlatformType& GameRating::getMostSpecialPlatform(bool worst) const {
    const auto fit = [&](const PlatformType& platform) {
        return platforms_->getNormGenreWeighting(platform.genreWeightings, game_.genre.get(),
                                                 game_.secondGenre.get());
    };
    const PlatformType* chosen = game_.platforms.front().get();
    const double first = fit(*chosen);
    for (const auto& platform : game_.platforms)
        if (worst ? fit(*platform) < first : fit(*platform) > first) chosen = platform.get();
    return *chosen;
}

void GameRating::judgeAudience() {
    audienceFit_ = general_->getAudienceWeighting(game_.topic->audienceWeightings, game_.targetAudience);
    if (audienceFit_ <= 0.6)
        criticise(format(localize("{0} is a horrible topic for {1} audiences."), topicName(),
                         general_->getAudienceLabel(game_.targetAudience)));
}

void GameRating::judgeSequel() {
    const GameFlagsType& flags = game_.flags;
    if (flags.sequelsTooClose)
        criticise(flags.isExtensionPack
                      ? localize("Already a expansion pack?")
                      : format(localize("Didn't we just play {0} recently?"), predecessor_->title),
                  1, 0.4);
    if (flags.usesSameEngineAsSequel && !flags.isExtensionPack) {
        ++criticismCount_;
        modifier_ -= 0.1;
    } else if (flags.hasBetterEngineThanSequel) {
        ++praiseCount_;
        modifier_ += 0.2;
    }
    if (flags.mmo && topicFit_ < 1) modifier_ -= 0.15;
}

void GameRating::judgeBugs() {
    if (game_.bugs < 1) return;
    const double points = game_.technologyPoints + game_.designPoints;
    bugFactor_ = 1 - 0.8 * Clamp(100 / points * game_.bugs, 0, 100) / 100;
    if (bugFactor_ <= 0.6)
        criticise(localize("Riddled with bugs."));
    else if (bugFactor_ < 0.9)
        criticise(localize("Too many bugs."));
}

// The PC keeps up with any console.
void GameRating::measureTechSpread() {
    const auto& platforms = game_.platforms;
    if (platforms.size() < 2) return;
    int high = platforms[platforms[0]->id == "PC" ? 1 : 0]->techLevel, low = high;
    for (std::size_t i = 1; i < platforms.size(); ++i) {
        if (platforms[i]->id == "PC") continue;
        high = std::max(high, platforms[i]->techLevel);
        low = std::min(low, platforms[i]->techLevel);
    }
    techSpread_ = high - low;
}

// --- from points to a score

double GameRating::calculateRawScore() {
    const double trend = game_.flags.trendModifier = gameTrends_->getCurrentTrendFactor(game_);
    const double points = game_.technologyPoints + game_.designPoints;
    const double base = points * 0.5 / general_->getGameSizePointsFactor(game_);
    return audienceFit_ * platformFit_ * (base + base * modifier_) * bugFactor_ * (1 - techSpread_ / 20) *
           trend;
}

double GameRating::compareWithBarrier(double barrier) {
    double ratio = rawScore_ / barrier;
    if (ratio >= 0.6 && (topicFit_ <= 0.7 || audienceFit_ <= 0.7)) ratio = (ratio - 0.6) * 0.5 + 0.6;
    if (ratio <= 0.7) return ratio;
    const auto fit = [&](const auto& platform, bool raw) {
        return platforms_->getPlatformsAudienceWeighting(platform->audienceWeightings, game_.targetAudience,
                                                         raw);
    };
    const auto misfit = std::ranges::find_if(
        game_.platforms, [&](const auto& platform) { return fit(platform, false) <= 0.8; });
    if (misfit == game_.platforms.end()) return ratio;
    rawScore_ *= fit(*misfit, true);
    return rawScore_ / barrier;
}

void GameRating::countTeamContribution() {
    game_.flags.teamContribution = KVTExtensions::average(company_.staff, [&](const auto& member) {
        return member->flags.gamesContributed < 1 ? 1 : game_.getRatioWorked(*member);
    });
}

// What a game is expected to reach at least.
double GameRating::sizeExpectation(const Game& game) const {
    return 5.2 - 0.2 * double(game.platforms.size());
}

// A game with more praise than criticism gets a minimum score, however high the barrier is.
void GameRating::raiseWeakGame() {
    if (company_.lastTopScore <= 0 || game_.flags.teamContribution < 0.8 || praiseCount_ < 1 ||
        praiseCount_ <= criticismCount_ || score_ > sizeExpectation(game_))
        return;
    const double floor = getWeakGameFloor();
    if (score_ < floor) {
        game_.flags.scoreWithoutBrackets = score_;
        score_ = floor;
    }
    lowerTopScore();
}

double GameRating::getWeakGameFloor() {
    const double offTeamSize =
        std::abs(general_->getOptimalTeamSize(game_) - int(game_.flags.staffContribution.size()));
    double floor = offTeamSize < 2 ? 6 : 6 - (offTeamSize - 1);
    floor -= 0.5 * double(reviews_->getNewStaff(game_).size());
    floor = 0.5 * praiseCount_ - 0.5 * criticismCount_ + floor;
    if (bugFactor_ < 0.9) floor -= 0.5;
    if (platformFit_ <= 0.8) floor -= 1 - platformFit_;
    if (audienceFit_ <= 0.8) floor -= 1 - audienceFit_;
    floor -= 2 * techSpread_;
    return std::min(floor - company_.getRandom(), 7.7);
}

// After three weak games the barrier is reset to this one.
void GameRating::lowerTopScore() {
    if (company_.gameLog.size() < 4 || hadGoodGameLately()) return;
    company_.lastTopScore = rawScore_;
    game_.flags.topScoreDecreased = true;
}

bool GameRating::hadGoodGameLately() const {
    return std::any_of(company_.gameLog.end() - 3, company_.gameLog.end(), [&](const auto& game) {
        return game->score > sizeExpectation(*game) && game->flags.scoreWithoutBrackets == 0;
    });
}

void GameRating::capBySize() {
    const double highest = reviews_->getMaxScorePossible(company_, game_);
    if (game_.gameSize != GameSize::medium && game_.gameSize != GameSize::small && highest < 10)
        negativeMessages.push_back(localize("Technology is not state of the art."));
    score_ = std::max(score_ * highest / 10, 1.0);
}

// --- top scores

// A top score is usually drawn anew, lower, if the team has new members or the quality modifier is small.
void GameRating::redrawTopScore() {
    std::vector<std::string>& newStaff = game_.flags.newStaffIds;
    const bool lucky = modifier_ < 0.1 && company_.getRandom() < 0.8;
    if (!lucky) {
        const auto staff = reviews_->getNewStaff(game_);
        if (staff.empty()) return;
        newStaff = KVTExtensions::map(staff, [](const auto& member) { return member->id; });
    }
    const double low = newStaff.empty() ? 8.45 : 8.15;
    const double width = newStaff.empty() ? 0.65 : 0.95 / double(newStaff.size());
    const double place = company_.getRandom();
    const double surprise = company_.getRandom();
    score_ = surprise < 0.1 ? 9 + 0.25 * company_.getRandom() : low + width * place;
    reviews_->updateTopScore(company_, rawScore_);
}

void GameRating::judgeAgainstPredecessor() {
    if (!predecessor_) return;
    const bool pack = game_.flags.isExtensionPack;
    if (score_ <= 4)
        criticise(localize(pack ? "What a horrible expansion pack!" : "What a horrible sequel!"));
    else if (score_ <= 7)
        criticise(localize(pack ? "Average expansion pack." : "Average sequel."));
    else
        praise(localize(pack ? "Great expansion pack." : "Great sequel!"));
}

// The first top scores of the first three years are lowered.
void GameRating::dampFirstTopScores() {
    if (company_.topScoreAchievements > 1 || company_.getCurrentDate().year > 3 || score_ <= 8.5) return;
    const double chance = company_.getRandom();
    if (score_ >= 9) reviews_->setTopScoreAchievement(company_, rawScore_);
    score_ -= score_ == 10 ? 0.45 * chance + 1.05 : score_ >= 9 ? 0.2 * chance + 1.05 : 0.2 * chance + 0.4;
}

void GameRating::settleScore() {
    if (score_ >= 9) reviews_->setTopScoreAchievement(company_, rawScore_);
    if (game_.flags.topScore && company_.topScoreAchievements == 3) score_ = 10;
    game_.score = score_;
    KVTExtensions::log(format("final score: {0}", score_));
}

void GameRating::tellSequelStory() {
    if (!predecessor_) return;
    const bool maySkip = company_.getRandom() > 0.5;
    if (maySkip &&
        std::ranges::any_of(company_.gameLog, [](const auto& game) { return !game->sequelTo.empty(); }))
        return;
    if (game_.flags.isExtensionPack)
        media_->createExtensionPackStory(company_, game_);
    else
        media_->createSequelStory(company_, game_);
}

}  // namespace Quorvane::KVT
