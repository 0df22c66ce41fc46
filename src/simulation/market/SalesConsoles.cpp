/*
 * Moves a console on by a week: the amount prepared earlier is booked, the upkeep is updated and
 * the next amount is prepared. unitsSold is a plan in millions of units, while currentSalesCash is
 * the money booked so far; the console stays on sale while the plan is worth more. Chart ranks of
 * games and the satisfaction of owners change the prepared amount, and a large repair backlog in
 * turn wears down that satisfaction.
 */
#include <algorithm>
#include <cmath>

#include "app/helpers/KVTExtensions.h"
#include "common/extensions/MathHelpers.h"
#include "content/platforms/Platforms.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "model/games/PlatformType.h"
#include "model/ports/IScreens.h"
#include "simulation/General.h"
#include "simulation/market/Sales.h"

// The weekly sales and the upkeep of the company's own consoles.
namespace Quorvane::KVT {

using Common::MathHelpers::Clamp;

static constexpr double unitPrice = SalesCard::consolePrice;
static constexpr double million = 1000000;

static double plannedSales(const PlatformType& console) { return console.unitsSold * million * unitPrice; }

Sales::ConsoleList Sales::getConsolesToSell(const Company& company) const {
    return KVTExtensions::filter(company.licencedPlatforms, [&](const auto& platform) {
        // Sales start after the week of publication: a console published in week 10 is not yet
        // selected at 10.9, which is rounded down to 10.
        return platform->isCustom && !platform->soldOut &&
               general_->getWeekFromDateString(platform->published) < std::floor(company.currentWeek);
    });
}

void Sales::sellConsole(Company& company, PlatformType& console, double currentWeek) {
    // Booking has to come first, since prepareConsoleWeek overwrites the amount that is due.
    if (!bookConsoleWeek(company, console)) {
        screens_->removeSalesCard(console.id, true);
        screens_->removeMaintenanceCard(console);
        return;
    }
    // Upkeep reads the sales log, so it runs before prepareConsoleWeek adds the coming week to it.
    if (currentWeek > general_->getWeekFromDateString(console.published) + 1)
        generateMaintenancePoints(company, console, currentWeek);
    prepareConsoleWeek(company, console);
}

// Returns whether the console stays on sale.
bool Sales::bookConsoleWeek(Company& company, PlatformType& console) {
    if (console.saleCancelled) {
        // Cancelling shrinks the plan to what is already booked, so the comparison at the end
        // fails. An amount still pending is paid out all the same.
        console.unitsSold = console.currentSalesCash / unitPrice / million;
        console.soldOut = true;
    }
    const double planned = plannedSales(console);
    if (const double cash = console.nextSalesCash.value_or(0); cash != 0) {
        console.currentSalesCash += cash;
        console.currentUnitsSold += std::floor(cash / unitPrice);
        company.adjustCash(cash, KVTExtensions::format(KVTExtensions::localize("{0} sales"), console.name));
    }
    console.nextSalesCash.reset();
    return std::floor(planned) > console.currentSalesCash;
}

void Sales::prepareConsoleWeek(Company& company, PlatformType& console) {
    console.firstSales = console.currentSalesCash == 0;
    const double income = getConsoleIncome(company, console);
    const double extra = std::floor(income * getSalesAnomalyForConsole(company, console));
    // The plan moves along with the extra sales, so a boost does not use up what remains of it.
    console.unitsSold += extra / unitPrice / million;
    console.nextSalesCash = std::floor(income + extra);
    if (*console.nextSalesCash <= 0) {
        console.nextSalesCash.reset();
        console.currentUnitsSold = console.currentSalesCash / unitPrice;
    } else {
        remember(console.salesCashLog, *console.nextSalesCash);
    }
    if (console.firstSales)
        screens_->addSalesCard(SalesCard::of(console));
    else
        screens_->updateSalesCard(SalesCard::of(console));
}

// New consoles sell best. The plan grows with the last few customers, so a console never sells out by itself.
double Sales::getConsoleIncome(Company& company, PlatformType& console) {
    const double planned = plannedSales(console);
    const double age = company.currentWeek - general_->getWeekFromDateString(console.published);
    const double pace = age < 10 ? 0.2 : age < 20 ? 0.13 : 0.1;
    // With 10,000,000 remaining in the first ten weeks, a draw of 0.5 gives 0.03 + 0.015 = 4.5%,
    // or 450,000.
    const double income =
        (planned - console.currentSalesCash) * (pace * 0.15 + pace * company.getRandom() * 0.15);
    if (income >= 10000) return income;
    const double rest = company.getRandom() * 5000 + 5000;
    // The plan grows by the very amount returned, which keeps it ahead of the booked cash.
    console.unitsSold = (planned + rest) / million / unitPrice;
    return rest;
}

// The best chart rank of a game on the console raises its sales; a satisfaction below 1 lowers them.
double Sales::getSalesAnomalyForConsole(const Company& company, const PlatformType& console) const {
    // Only the best rank counts; ranks are not added up. Rank 51 gives 0.5, and with a
    // satisfaction of 0.7 the result is 0.5 - 0.3 = 0.2.
    double boost = 0;
    for (const auto& game : company.gameLog) {
        const double rank = game->currentSalesRank;
        if (game->releaseWeek < std::floor(company.currentWeek) && !game->soldOut && rank > 0 &&
            rank <= 100 && KVTExtensions::findById(game->platforms, console.id))
            boost = std::max(boost, (101 - rank) / 100);
    }
    return boost + Clamp(console.satisFaction - 1, -0.5, 0);
}

void Sales::generateMaintenancePoints(Company& company, PlatformType& console, double) {
    // The points are unset until the first call, and updateSatisfaction passes over the console
    // until then.
    if (!console.maintenancePoints) {
        console.repairPoints = 0;
        console.maintenancePoints = 0;
        console.maintenanceLog.clear();
    }
    // If the last month sold a tenth of the plan, this is 0.1 * 32.5 * 10 = 32.5. The cap of 45
    // takes effect from about 14% on.
    const double failures =
        std::min(getUnitsSoldLastMonth(console) * 32.5 / (console.unitsSold * million) * 10, 45.0);
    // The new points are added to whatever backlog is left, at least 5 each time, however lucky
    // the draw.
    const double luck = company.getRandom();
    *console.maintenancePoints +=
        std::max(5.0, std::floor(failures - failures * (luck * 0.4 + console.qF * 0.6)));
    remember(console.maintenanceLog, *console.maintenancePoints);
    remember(console.repairPointsLog, 0);
    console.repairPoints = 0;
    screens_->updateMaintenanceCard(console);
}

// Owners who wait long for their repair lose patience.
void Sales::updateSatisfaction(const Company& company, double delta) const {
    for (const auto& console : company.licencedPlatforms) {
        if (!console->isCustom || console->soldOut || !console->maintenancePoints) continue;
        const double backlog = *console->maintenancePoints;
        // The first match wins, so 122 is tested before 99. From 66 to 99 nothing changes; a
        // backlog of 20 adds 0.04 per 500 milliseconds, and one of 130 takes away 0.04 per 350.
        const double change = backlog < 33    ? 0.04 / 500
                              : backlog < 66  ? 0.02 / 500
                              : backlog > 122 ? -0.04 / 350
                              : backlog > 99  ? -0.02 / 350
                                              : 0;
        // Satisfaction above 1 does not raise sales, but it is a reserve that has to wear off
        // before they suffer.
        console->satisFaction = Clamp(console->satisFaction + delta * change, -0.3, 1.3);
    }
}

// The oldest week is left out while there are fewer than five.
double Sales::getUnitsSoldLastMonth(const PlatformType& console) const {
    const auto& log = console.salesCashLog;
    double cash = 0;
    // Sums at most four of the newest entries and never the first one: a log of three uses two, a
    // log of five the last four.
    for (std::size_t i = log.size(); i > 1 && i + 4 > log.size(); --i) cash += log[i - 1];
    return std::floor(cash / unitPrice);
}

}  // namespace Quorvane::KVT
