#include <algorithm>
#include <cmath>
#include <utility>

#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "common/logging/Logger.h"
#include "events/Tutorial.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "model/games/Game.h"
#include "model/games/PlatformType.h"
#include "model/ports/IScreens.h"
#include "simulation/manager/GameManager.h"
#include "simulation/market/Sales.h"

// The weekly sales of released games.
namespace Quorvane::KVT {

using KVTExtensions::format;
using KVTExtensions::localize;

void Sales::processSales(Company& company) {
    const double week = std::floor(company.currentWeek);
    for (const auto& game : company.gameLog)
        if (game->releaseWeek < week && !game->soldOut && game->flags.isExtensionPack)
            mergeExpansionPack(company, *game);
    for (const auto& game : getGamesToSell(company)) sellGame(company, *game, week);
    for (const auto& console : getConsolesToSell(company)) sellConsole(company, *console, week);
}

Sales::GameList Sales::getGamesToSell(const Company& company) const {
    return KVTExtensions::filter(company.gameLog, [&](const auto& game) {
        return game->releaseWeek < std::floor(company.currentWeek) && !game->soldOut &&
               !game->flags.isExtensionPack;
    });
}

// A pack sells as a part of its game, and brings it back into the charts.
void Sales::mergeExpansionPack(Company& company, Game& pack) {
    const auto base = company.getGameById(pack.sequelTo);
    if (!base) {
        pack.flags.isExtensionPack = false;
        return;
    }
    base->fansChangeTarget += pack.fansChangeTarget;
    base->initialSalesRank = pack.initialSalesRank;
    base->packReleaseWeek = pack.releaseWeek;
    base->totalSalesCash += std::floor(base->totalSalesCash * 0.1 + pack.totalSalesCash);
    base->confAmount = pack.totalSalesCash;
    pack.soldOut = true;
}

double Sales::getSalesLengthInWeek(const Game& game) const {
    static const Common::Logger log("Quorvane.KVT.Sales");
    if (game.size().id == game.gameSize) return game.size().salesWeeks;
    log.Error("gameSize is undefined! This should never happen!");
    return 0;
}

void Sales::sellGame(Company& company, Game& game, double currentWeek) {
    if (game.flags.saleCancelled) game.totalSalesCash = game.currentSalesCash;
    if (game.nextSalesCash) bookWeek(company, game);
    if (game.currentSalesCash < game.totalSalesCash || (game.flags.mmo && !game.flags.saleCancelled))
        prepareWeek(company, game, currentWeek);
    else
        takeOffMarket(company, game);
}

// --- booking what was prepared a week ago

void Sales::bookWeek(Company& company, Game& game) {
    const double cash = *game.nextSalesCash, maintenance = game.nextMaintenance.value_or(0);
    const double fullPrice = game.flags.royaltyRate ? cash / *game.flags.royaltyRate : cash;
    game.currentSalesRank = game.nextSalesRank;
    game.fansChanged += game.nextfansChange.value_or(0);
    game.currentSalesCash += fullPrice;
    game.unitsSold += std::floor(fullPrice / game.unitPrice);
    if (cash != 0) {
        company.adjustCash(cash, format(localize("{0} sales"), game.title));
        game.revenue += std::floor(cash);
    }
    if (maintenance != 0) {
        company.adjustCash(-maintenance, format(localize("{0} maintenance"), game.title));
        game.costs += std::floor(maintenance);
    }
    if (game.flags.mmo) game.flags.isProfitable = game.nextMaintenance && cash >= maintenance;
    bookFans(company, game);
    if (game.firstSales) reportFirstWeek(company, game);
    game.nextfansChange.reset();
    game.nextSalesCash.reset();
}

void Sales::bookFans(Company& company, const Game& game) {
    const double change = std::floor(game.nextfansChange.value_or(0));
    if (change == 0) return;
    if (change > 0 && company.fans == 0)
        company.notifications.push_back(
            write({.header = localize("Fans", "heading"),
                   .text = format(localize("{0} was so successful that we now have {1} fans!"), game.title,
                                  NumberTexts::getLongNumberString(change)),
                   .category = NotificationCategory::CompanyMilestones,
                   .weeks = 0.2,
                   .preview = "First Fans"}));
    company.adjustFans(change);
}

void Sales::reportFirstWeek(Company& company, const Game& game) {
    if (company.gameLog.size() < 2 || game.rank > 9) {
        std::string text = format(localize("{0} sold {1} units in its first week on the market."), game.title,
                                  NumberTexts::getLongNumberString(game.unitsSold));
        if (game.currentSalesRank > 0)
            text += "\n" + format(localize("We made it in the charts at #{0}!"), game.currentSalesRank);
        company.notifications.push_back(write({.header = localize("First week of sales!"),
                                               .text = text,
                                               .category = NotificationCategory::CompanyMilestones,
                                               .preview = "Sales Report"}));
    }
    if (game.flags.mmo) tutorial_->mmoOnSale();
}

// --- preparing the next week

void Sales::prepareWeek(Company& company, Game& game, double currentWeek) {
    const bool first = game.currentSalesCash == 0;
    double special = 0;
    if (!game.flags.mmo) special = std::floor(game.totalSalesCash * game.getSalesAnomaly().value_or(0) * 0.3);
    const double income = game.flags.mmo ? getMMOIncome(company, game) : getIncome(company, game);
    game.nextfansChange = std::floor(game.fansChangeTarget * (income / game.totalSalesCash));
    game.nextSalesCash = std::floor(special * 0.5 + income);
    if (const auto royalty = game.flags.royaltyRate) {
        game.nextSalesCash = std::floor(*game.nextSalesCash * *royalty);
        special = std::floor(special * *royalty);
    }
    if (game.flags.mmo) prepareMaintenance(game);
    if (*game.nextSalesCash <= 0) {
        game.nextSalesCash.reset();
        game.nextMaintenance.reset();
        game.totalSalesCash = game.currentSalesCash;
    } else {
        if (game.flags.mmo) game.maintenanceLog.push_back(*game.nextMaintenance);
        remember(game.salesCashLog, *game.nextSalesCash);
        game.totalSalesCash += special;
    }
    if (game.initialSalesRank != -1) prepareRank(game, currentWeek);
    game.firstSales = first;
    if (first)
        screens_->addSalesCard(SalesCard::of(game));
    else
        screens_->updateSalesCard(SalesCard::of(game));
}

void Sales::remember(std::vector<double>& log, double week) {
    log.push_back(week);
    if (log.size() > SalesCard::maxWeeks) log.erase(log.begin());
}

// One per cent of all sales so far, plus a share of this week's that falls quickly after the launch.
void Sales::prepareMaintenance(Game& game) {
    const double weeks = double(game.maintenanceLog.size());
    game.nextMaintenance = std::floor((game.currentSalesCash + *game.nextSalesCash) / 100) +
                           std::floor(*game.nextSalesCash / (weeks * weeks * weeks + 3));
}

void Sales::prepareRank(Game& game, double currentWeek) {
    const double start = game.packReleaseWeek.value_or(game.releaseWeek), best = game.initialSalesRank;
    const double age = (currentWeek - start) / getSalesLengthInWeek(game);
    const double rank =
        gameManager_->getUniqueSalesRank(std::max(best, std::floor(best + 2 * best * (age - 0.1))), game);
    game.nextSalesRank = rank > 100 ? -1 : rank;
}

double Sales::getIncome(Company& company, const Game& game) {
    const double left = game.totalSalesCash - game.currentSalesCash, part = left / game.totalSalesCash;
    const double pace = game.size().salesPace;
    if (part < pace * 0.1 && part <= pace * 0.01) return left;
    const double share = part < pace * 0.1 ? 0.4 : 0.2;
    return left * (pace * share + pace * company.getRandom() * share);
}

double Sales::getMMOIncome(Company& company, Game& game) {
    const double pace = game.size().salesPace, minimum = 10000;
    const double income =
        (game.totalSalesCash - game.currentSalesCash) * (pace * 0.05 + pace * company.getRandom() * 0.05);
    game.totalSalesCash += income * 0.5;
    if (income < minimum) game.totalSalesCash += minimum;
    return std::max(income, minimum);
}

void Sales::takeOffMarket(Company& company, Game& game) {
    game.soldOut = true;
    game.currentSalesRank = -1;
    screens_->removeSalesCard(game.id, true);
    company.notifications.push_back(write(
        {.header = localize("Game off the market.", "heading"),
         .text = format(localize("{0} is now off the market. It sold {1} units generating {2} in sales."),
                        game.title, NumberTexts::getLongNumberString(game.unitsSold),
                        NumberTexts::getLongNumberString(std::round(game.revenue))),
         .category = NotificationCategory::SalesReports}));
}

}  // namespace Quorvane::KVT
