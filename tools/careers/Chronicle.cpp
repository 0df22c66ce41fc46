/*
 * Follows a career and turns it into a Record of plain numbers. playWeek() advances the career,
 * notes new milestones, books the laboratories' budgets and closes a year after its last week.
 * finish() then goes through the games and platforms and sets their income against the costs
 * booked on the way. The booked costs and the totals at the last year's end live in the Chronicle
 * between the weeks, so each week has to pass through playWeek() and finish() comes last.
 */
#include "careers/Chronicle.h"

#include <algorithm>

#include "app/helpers/KVTExtensions.h"
#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "model/Company.h"
#include "model/Zone.h"
#include "model/games/Game.h"
#include "model/games/PlatformType.h"
#include "model/staff/Character.h"
#include "play/career/Career.h"
#include "simulation/CareerSummary.h"
#include "simulation/General.h"
#include "simulation/development/ConsoleMaker.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

// --- milestones

namespace {

using Test = std::function<bool(const Company&)>;

// Compares with >= so that a company that skips a level within one week still reaches the
// milestone.
Test inOffice(int level) {
    return [level](const Company& company) { return company.currentLevel >= level; };
}

// Looks through the whole log for one game that passes, so an empty log fails. The test is copied
// into the result, which outlives this call.
Test released(std::function<bool(const Game&)> test) {
    return [test](const Company& company) {
        return std::ranges::any_of(company.gameLog, [&](const auto& game) { return test(*game); });
    };
}

// The lambda keeps a view and no copy, so the text of the size must live as long as the list of
// milestones.
Test releasedSize(std::string_view size) {
    return released([size](const Game& game) { return game.gameSize == size; });
}

Test flagged(bool CompanyFlagsType::*flag) {
    return [flag](const Company& company) { return company.flags.*flag; };
}

Test researched(std::string id) {
    return [id](const Company& company) {
        return KVTExtensions::findById(company.researchCompleted, id) != nullptr;
    };
}

// Takes a plain function pointer, so the lambdas passed to it cannot capture anything.
Test employs(int count, bool (*test)(const Character&)) {
    return [=](const Company& company) {
        return std::ranges::count_if(company.staff, [&](const auto& member) { return test(*member); }) >=
               count;
    };
}

}  // namespace

const std::vector<Milestone>& milestones() {
    // The position in this list is the index into Record::milestoneYears, and the report reads it
    // by the same index. That array has 40 places, and playWeek() throws on a milestone beyond
    // them.
    static const std::vector<Milestone> all{
        {"a million", [](const Company& company) { return company.cash >= 1e6; }},
        {"office 2", inOffice(2)},
        {"office 3", inOffice(3)},
        {"office 4", inOffice(4)},
        {"medium game", releasedSize(GameSize::medium)},
        {"large game", releasedSize(GameSize::large)},
        {"sequel", released([](const Game& game) { return !game.sequelTo.empty(); })},
        {"boost", employs(1, [](const Character& member) { return member.maxBoostLevel > 0; })},
        {"three experts", employs(3, [](const Character& member) { return !member.flags.expert.empty(); })},
        {"R&D lab", flagged(&CompanyFlagsType::rndLabUnlocked)},
        {"hardware lab", flagged(&CompanyFlagsType::hwLabUnlocked)},
        {"3D graphics V2", researched("3D Graphics V2")},
        {"3D graphics V5", researched("3D Graphics V5")},
        {"3D graphics V6", researched("3D Graphics V6")},
        {"3D graphics V7", researched("3D Graphics V7")},
        {"AAA game", releasedSize(GameSize::aaa)},
        {"AAA marketing", released([](const Game& game) { return game.flags.AAAMarketingCompleted; })},
        {"AAA hardware", released([](const Game& game) { return game.flags.AAACustomHardwareCompleted; })},
        {"MMO", released([](const Game& game) { return game.flags.mmo; })},
        {"expansion pack", released([](const Game& game) { return game.flags.isExtensionPack; })},
        {"own convention", flagged(&CompanyFlagsType::isCustomConference)},
        {"grid", flagged(&CompanyFlagsType::grid)},
        {"engine licensing", researched("sublicenseEngines")},
        {"console on sale",
         [](const Company& company) { return company.getLatestCustomConsole() != nullptr; }}};
    return all;
}

// --- week by week

void Chronicle::playWeek() {
    career_.play(1);
    const Company& company = career_.company();
    // Uses the week before it is counted up, while the check for the year's end uses it
    // afterwards. In the 48th call week_ goes from 47 to 48: the year is still 0, and years[0] is
    // closed.
    const int year = week_++ / weeksPerYear;
    // Stays true once it is set, even if the money is spent again. Cash is looked at after each
    // week, so a million that comes and goes within one is missed.
    hadMillion_ |= company.cash >= 1e6;
    // Only the first time counts, since a year other than 0 is not overwritten. Years are stored
    // from 1, which leaves 0 for milestones that were not reached.
    for (std::size_t i = 0; i < milestones().size(); ++i)
        if (int& reached = record_.milestoneYears.at(i); reached == 0 && milestones()[i].isReached(company))
            reached = year + 1;
    // A bankrupt company books no more budgets, but its years are still closed, so that they show
    // up as bankrupt in the report.
    if (!career_.isBankrupt()) bookLaboratories();
    if (week_ % weeksPerYear == 0) closeYear(record_.years.at(std::size_t(year)));
}

// Charges a week of each laboratory's budget to the console or the AAA game that it works for.
void Chronicle::bookLaboratories() {
    const Company& company = career_.company();
    // A month has four weeks: a budget of 800,000 a month charges 200,000 each time.
    const auto weekOf = [&](int zone) { return gameManager_->getLabCostPerMonth(zone) / 4; };
    const auto& hardware = gameManager_->currentHwProject;
    const auto& research = gameManager_->currentRnDProject;
    // The order of the cases matters. A console in development bears its own costs, other hardware
    // goes to the current game, and whatever is left counts as upkeep of the latest console on
    // sale, if there is one.
    if (hardware && hardware->isConsole()) {
        const auto parts =
            KVTExtensions::map(hardware->features, [&](const auto& id) { return general_->getFeature(id); });
        // Enters the price of the console itself in its first week; later weeks find the version
        // in the map and leave it alone. With 10M for the console and 0.2M a week, the sum is
        // 10.2M after one week and 10.4M after two.
        consoleCosts_.try_emplace(hardware->version, getConsoleCosts(hardware->qF, parts));
        consoleCosts_[hardware->version] += weekOf(Zone::hardwareLab);
    } else if (hardware && company.currentGame) {
        campaignCosts_[company.currentGame->id] += weekOf(Zone::hardwareLab);
    } else if (const auto console = company.getLatestCustomConsole()) {
        consoleCosts_[console->version] += weekOf(Zone::hardwareLab);
    }
    if (research && research->id == engine::service<Research>().AAAMarketingCampaign->id &&
        company.currentGame)
        campaignCosts_[company.currentGame->id] += weekOf(Zone::researchLab);
}

void Chronicle::closeYear(Record::Year& year) {
    const Company& company = career_.company();
    const auto& games = company.gameLog;
    // Sums the sales of all games so far, because older ones may still be selling. The year's
    // share is the difference from the last total: 7M now after 5M a year ago makes 2M.
    const double units = KVTExtensions::sum(games, [](const auto& game) { return game->unitsSold; });
    year = {.cash = company.cash,
            .fans = double(company.fans),
            .office = double(company.currentLevel),
            .staff = double(company.staff.size()),
            .costs = general_->getMonthlyCosts(company),
            .games = double(games.size() - gamesBefore_),
            .units = units - unitsBefore_,
            .bankrupt = double(career_.isBankrupt()),
            .millionaire = double(hadMillion_)};
    // Adds up the average score: two games with 6 and 8 give 3 + 4 = 7. In a year without games
    // the loop does not run, so nothing is divided by zero.
    for (std::size_t i = gamesBefore_; i < games.size(); ++i) year.score += games[i]->score / year.games;
    gamesBefore_ = games.size();
    unitsBefore_ = units;
}

// --- the end

void Record::Ventures::add(double itsCosts, double itsIncome) {
    ++count;
    // A venture that just earns back its costs does not count as profitable.
    profitable += itsIncome > itsCosts;
    costs += itsCosts;
    income += itsIncome;
}

// A pack sells as a part of its MMO, which bears its costs.
double Chronicle::getFullCosts(const Game& game) {
    // Looking up a game without a campaign adds an entry of 0 to the map, which does no harm to
    // the sum. Packs are followed recursively: an MMO of 50M with one pack of 10M costs 60M.
    double costs = game.getFullCosts() + campaignCosts_[game.id];
    for (const auto& pack : career_.company().gameLog)
        if (pack->flags.isExtensionPack && pack->sequelTo == game.id) costs += getFullCosts(*pack);
    return costs;
}

void Chronicle::countPlatforms() {
    const auto catalogue = engine::service<Platforms>().allPlatforms();
    // Runs one step past the catalogue, to name the place for the company's own consoles. Names
    // are cut to 23 characters, so the last byte stays 0 and ends the text. at() throws if the
    // catalogue outgrows the array.
    for (std::size_t i = 0; i <= catalogue.size(); ++i) {
        auto& name = record_.platforms.at(i).name;
        (i < catalogue.size() ? catalogue[i]->name : "own console").copy(name.data(), name.size() - 1);
    }
    for (const auto& game : career_.company().gameLog)
        for (const auto& platform : game->platforms)
            ++record_.platforms[std::size_t(std::ranges::find(catalogue, platform) - catalogue.begin())]
                  .games;
}

Record Chronicle::finish() {
    const Company& company = career_.company();
    for (const auto& game : company.gameLog) {
        // Drops the fraction, so 7.9 counts as 7, and a 10 lands in the last of the eleven places.
        // Since this adds to the record, finish() may run only once per career.
        ++record_.gamesByScore.at(std::size_t(game->score));
        // A game that is still on sale counts with the sales that were fixed at its release.
        if (game->gameSize == GameSize::aaa && !game->flags.isExtensionPack)
            record_.aaaGames.add(getFullCosts(*game), game->soldOut ? game->revenue : game->totalSalesCash);
    }
    for (const auto& platform : company.licencedPlatforms)
        if (platform->isCustom)
            record_.consoles.add(consoleCosts_[platform->version], platform->currentSalesCash);
    countPlatforms();
    record_.finalScore = KVTExtensions::sum(engine::service<CareerSummary>().generateAnimationItems(company),
                                            [](const auto& item) { return item.value; });
    record_.isBankrupt = career_.isBankrupt();
    return record_;
}

}  // namespace Quorvane::KVT
