/*
 * Works out at release what a game will sell in total and how the fans react. calculateSales is
 * the entry: CalculateReach estimates the buyers per platform, score and luck turn them into
 * units, and pirate mode takes its share. The order matters, because pirate can also lower the
 * quality that calculateFansChange uses, and the units it leaves feed both the fans and the
 * income. The results are stored in the game before the salesCalculated event is fired.
 */
#include "simulation/market/Sales.h"

#include <algorithm>
#include <cmath>
#include <numeric>

#include "app/helpers/KVTExtensions.h"
#include "app/helpers/KVTTextTools.h"
#include "common/extensions/MathHelpers.h"
#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "model/games/GameSize.h"
#include "simulation/KVT.h"
#include "simulation/manager/GameManager.h"

// The release: what a game will sell over its whole life.
namespace Quorvane::KVT {

using Common::MathHelpers::Clamp;
using KVTExtensions::format;

double Sales::getMarketSizeFactor(const Company&, const Game& game) const { return game.size().marketFactor; }

int Sales::getTargetFans(const Company&, const Game& game) const { return game.size().targetFans; }

double Sales::getUnitPrice(const Game& game) const { return game.size().unitPrice; }

// Fans beyond 1.5 million count a tenth.
static double loyalFans(std::int64_t fans) {
    // The excess is divided as an integer: 2,000,000 fans count as 1,500,000 + 50,000 = 1,550,000.
    constexpr std::int64_t core = 1500000;
    return double(std::min(core, fans) + std::max<std::int64_t>(0, fans - core) / 10);
}

void Sales::calculateSales(Company& company, Game& game) {
    game.flags.fansAtLaunch = company.fans;
    const double score = Clamp(game.score, 1, 10), fans = loyalFans(company.fans);
    const Reach reach = CalculateReach(company, game, company.getCurrentDate().year, fans, score);
    const double total = reach[0] + reach[1] + reach[2];
    const double luck = company.getRandom();
    // Up to 80% of the reach depends on the score and up to 20% on luck. A reach of 100,000, a
    // score of 8 and a draw of 0.5 give 64,000 + 10,000 = 74,000 units.
    double units = std::floor(score / 10 * (total * 0.8) + luck * 0.2 * total);
    double quality = score / 10;
    if (company.flags.pirateMode) units = pirate(company, game, score, units, quality);
    game.fansChangeTarget = calculateFansChange(company, game, fans, units, score, quality);
    game.unitPrice = getUnitPrice(game);
    // Applied after the fans were computed, so the additional units bring income but no fans.
    if (game.flags.mmo && game.gameSize == GameSize::aaa) units *= 1.45;
    KVTExtensions::log(format("units sold: {0}, sales: {1}$, fanMod{2}", units, units * game.unitPrice,
                              game.fansChangeTarget));
    game.totalSalesCash += units * game.unitPrice;
    game.initialSalesRank = game.topSalesRank = getInitialSalesRank(company, game);
    kvt_->fire(*gameManager_, KVT::eventKeys::gameplay::salesCalculated, company, game);
}

double Sales::calculateFansChange(Company& company, const Game& game, double fans, double units, double score,
                                  double quality) {
    if (score < 5 || game.flags.sequelsTooClose) {
        // The loss is taken from the full fan count, not from the reduced one in fans. At quality
        // 0.4 and a draw of 0.5, 100,000 fans shrink by 0.5 * 0.6 * 25,000 = 7,500.
        const double anger = company.getRandom();
        return anger * (1 - quality) * -double(company.fans) * 0.25;
    }
    double change = 0;
    if (score >= 7) change = fans * 0.05 + fans * 0.05 * company.getRandom();
    // 74,000 units give 370 here; with quality 0.8 and a draw of 0.5 they win 296 + 185 = 481
    // fans.
    const double buyers = units * 0.005;
    double won = buyers * quality + buyers * company.getRandom();
    // Past the target for its size, a publisher's game wins a tenth of the fans.
    if (game.flags.royaltyRate && fans >= getTargetFans(company, game)) won /= 10;
    return change + std::floor(won);
}

// --- how many players a release reaches

namespace {

// The share of a platform's players that a game on several platforms reaches.
double shareOf(std::size_t slot, std::size_t platforms) {
    // Slots follow the order of game.platforms. The shares add up to 1, 1.25 or 1.4 for one, two
    // or three platforms, so a further platform adds less and less.
    if (slot == 0) return platforms == 1 ? 1 : 0.7;
    return slot == 2 ? 0.3 : platforms == 2 ? 0.55 : 0.4;
}

double lowestTechLevel(const Game& game) {
    int lowest = 8;
    for (const auto& platform : game.platforms)
        if (platform->id != "PC") lowest = std::min(lowest, platform->techLevel);
    // Returned as a double so that CalculateReach divides without truncating: platforms of levels
    // 2 and 4 get factors of 1 and 0.5. With the PC alone the result stays 8 and is not used.
    return lowest;
}

// The share of the reached players who buy. It rises steeply above a score of 9.
double conversionRate(const Company& company, int year, double score) {
    const double power = score * score * score;
    const bool lastOffice = company.currentLevel == 4;
    // A score of 8 gives 512 / 100 * 0.2 = 1.024, a score of 10 gives 1000 / 65, about 15.4. The
    // smaller limit above 9 takes back part of that jump.
    const double appeal = score <= 9 ? power / 100 * 0.2 : power / ((score - 9) * -35 + 100);
    const double limit = score <= 9 ? (lastOffice ? 1.25 : 1) : year < 6 ? 0.65 : lastOffice ? 0.35 : 0.5;
    return limit * appeal / 15 * 0.2 + 0.008;
}

// Hype raises sales from a score of 5 on, or 8 after a boastful interview, and lowers them below that.
double hypeSales(const Game& game, double score, double reach, double conversion) {
    // Hype counts up to 500 points. A score of 7, 250 points and a reach of 100,000 add about
    // 1,000 units. Below the threshold the loss stays under 40% of reach times conversion, so it
    // cannot make the sales negative.
    const double hype = std::min(500.0, game.hypePoints) / 500;
    const bool boasted = game.flags.interviewHyped && game.flags.interviewHyped->decision;
    if (score >= (boasted ? 8 : 5)) return std::floor((score - 5) / 5 * hype * reach * 0.05);
    return -std::floor(score / 5 * hype * reach * conversion * 0.25);
}

}  // namespace

Sales::Reach Sales::CalculateReach(const Company& company, const Game& game, int year, double fans,
                                   double score) const {
    Reach sales{};
    double marketSize = 0;
    // Platforms after the third are ignored, and unused entries of sales stay 0 before the fans
    // are added.
    const std::size_t count = std::min(game.platforms.size(), sales.size());
    const double lowest = lowestTechLevel(game), rate = conversionRate(company, year, score);
    for (std::size_t i = 0; i < count; ++i) {
        const auto& platform = game.platforms[i];
        const double techFactor = platform->id == "PC" ? 1 : lowest / platform->techLevel;
        const double reach = getMarketSizeFactor(company, game) * techFactor * shareOf(i, count) *
                             platforms_->getMarketSize(*platform, company);
        const double conversion =
            rate * platforms_->getAudienceWeighting({platform}, game.targetAudience, false);
        marketSize += reach;
        sales[i] = std::floor(reach * conversion);
        if (game.hypePoints != 0) sales[i] += hypeSales(game, score, reach, conversion);
        // Caps the sales, hype included, at the players reached. The fans added after the loop are
        // not bound by this.
        sales[i] = std::floor(std::min(sales[i], reach));
    }
    if (game.flags.royaltyRate) {
        // With a publisher, the gap up to the target counts instead of the fans: 40,000 fans, a
        // target of 100,000 and a score of 8 add 48,000, before the factor of ten below.
        sales[0] += score / 10 * std::max(0.0, getTargetFans(company, game) - fans);
        for (double& units : sales) units *= 10;
    } else {
        sales[0] += score / 10 * fans;
    }
    KVTExtensions::log(format("market size {0}. total reach {1}. existing fans {2}", marketSize,
                              sales[0] + sales[1] + sales[2], fans));
    return sales;
}

double Sales::getInitialSalesRank(Company& company, const Game& game) {
    static constexpr int expected[] = {60, 40, 20, 10, 5, 1};  // by score, from 5 on
    const int score = int(std::floor(game.score));
    // A rank of -1 means no place in the chart; it is also the result for a rank past 100.
    if (score < 5 || score > 10) return -1;
    const double base = expected[score - 5];
    // Two statements fix the order of the draws, which C++ leaves open for the operands of one
    // expression.
    const double worse = company.getRandom();
    const double spread = company.getRandom();
    // At a score of 7 the base is 20. Draws of 0.5 and 0.4 with a negative sign give 10 - 4 = 6,
    // so the rank is 26.
    const double variation = base * worse + base * 0.5 * spread * KVTExtensions::randomSign();
    const double rank = std::max(std::floor(base + variation), 1.0);
    if (rank > 100) return -1;
    KVTExtensions::log(format("rank = {0} ({1}(initial)+{2}(variation))", rank, base, std::floor(variation)));
    return rank;
}

// --- piracy

namespace {

// The shares of copies that are pirated, by rounded score from 1 to 10.
constexpr double noDrm[] = {0.95, 0.9, 0.85, 0.8, 0.75, 0.8, 0.85, 0.9, 0.9, 0.92};
constexpr double goodDrm[] = {0.05, 0.05, 0.05, 0.1, 0.1, 0.15, 0.2, 0.25, 0.25, 0.3};
// The position in this list is the level that gets compared with expectedDrmLevel: 6 is level 2,
// and a value not listed counts as -1.
constexpr int expectedDrmStrengths[] = {2, 4, 6, 8, 10, 12};  // balance classes

}  // namespace

double Sales::pirate(Company& company, Game& game, double score, double units, double& quality) {
    const PiracyPenalty penalty = calculatePiracyPenalty(company, game, score);
    if (penalty.piracyFactor > 0) game.flags.pirated = true;
    tellOfPiracy(company, game, penalty);
    const double sold = units - std::nearbyint(float(units * penalty.piracyFactor));
    game.flags.piracyRate = units == 0 ? 0 : KVTExtensions::RoundToDecimals(100 - 100 / units * sold, 2);
    // Protection costs a point of quality, which reaches calculateFansChange through the
    // reference: a score of 8 counts as 0.7.
    if (penalty.hasDrm) quality = Clamp(score - 1, 1, 10) / 10;
    return sold;
}

void Sales::tellOfPiracy(Company& company, const Game& game, const PiracyPenalty& penalty) {
    // About three in ten releases get past this. A protected game needs a second draw below 0.2,
    // which leaves about 6%.
    if (company.getRandom() > 0.3) return;
    if (!penalty.hasDrm) {
        if (penalty.piracyFactor > 0) spawnPirateStory(company, game);
    } else if (company.getRandom() < 0.2) {
        spawnDrmStory(company, game);
    }
}

int Sales::expectedDrmLevel(int year) const {
    // At a modifier of 1 the level rises every five years: year 12 gives floor(2.4) = 2, and from
    // year 25 on it stays at 5.
    return int(Clamp(std::floor(float(year) / (5 / gameManager_->flags.gameLengthModifier)), 0, 5));
}

PiracyPenalty Sales::calculatePiracyPenalty(Company& company, Game& game, double score) {
    if (!company.flags.pirateMode) return {};
    const auto drm = KVTExtensions::find(
        game.features, [](const auto& feature) { return feature->subCategory == Research::subCategoryDRM; });
    const int row = int(Clamp(std::nearbyint(float(score)), 1, 10)) - 1;
    PiracyPenalty penalty{drm && drm->v, noDrm[row]};
    int lead = -1;  // in versions, over the protection that is expected this year
    if (penalty.hasDrm) {
        const auto strength = std::ranges::find(expectedDrmStrengths, *drm->v);
        const int actual =
            strength == std::end(expectedDrmStrengths) ? -1 : int(strength - expectedDrmStrengths);
        lead = actual - expectedDrmLevel(company.getCurrentDate().year);
        // At a score of 8, protection on par gives 0.25, protection ahead of the year 0.15 and
        // outdated protection 0.9 - 0.3 = 0.6.
        penalty.piracyFactor = lead == 0 ? goodDrm[row] : lead > 0 ? goodDrm[row] - 0.1 : noDrm[row] - 0.3;
    }
    game.flags.drmStrength = !penalty.hasDrm ? 0 : lead == 0 ? 1 : lead > 0 ? 2 : -1;
    // This also applies without protection, where lead keeps its initial -1.
    if (lead < 0) penalty.piracyFactor -= 0.1 * company.getRandom();
    const double variation = company.getRandom() * 0.05;
    // The lower bound matters for weak games: at a score of 1, protection ahead of the year starts
    // from 0.05 - 0.1 = -0.05.
    penalty.piracyFactor = Clamp(penalty.piracyFactor + variation * KVTExtensions::randomSign(), 0, 0.98);
    return penalty;
}

}  // namespace Quorvane::KVT
