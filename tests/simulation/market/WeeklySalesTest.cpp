/*
 * Follows games and consoles through their weeks on the market, where processSales pays out what
 * the week before prepared, gives out ranks and takes finished products off sale. Most tests
 * release a product with known totals, step through the weeks and compare the logs and cash of the
 * company. Others call a single part directly: conventions, the satisfaction of console owners,
 * licences for engines or the grid. Amounts that vary by chance are checked within ranges.
 */
#include <map>
#include <numeric>

#include "content/research/Research.h"
#include "model/games/EngineType.h"
#include "simulation/market/Sales.h"
#include "support/MarketFixture.h"

namespace Quorvane::KVT {
namespace {

class WeeklySalesTest : public MarketFixture {
protected:
    // The total is the money the game still has to bring in over its weeks on sale. The fixed
    // price of 7 lets tests work out units from cash.
    std::shared_ptr<Game> release(double total, int week = 11) {
        const auto game = addReleased();
        game->releaseWeek = week;
        game->totalSalesCash = total;
        game->unitPrice = 7;
        game->initialSalesRank = 20;
        return game;
    }
    // Handles one week and skips none, so a test that needs the weeks between has to call it for
    // each of them.
    void sellWeek(double week) {
        company().currentWeek = week;
        sales.processSales(company());
    }
    // Adds a platform marked as custom to those licenced by the company, where the code under test
    // can find it.
    std::shared_ptr<PlatformType> makeConsole() {
        const auto console = makePlatform(5, 0.5);
        console->isCustom = true;
        company().licencedPlatforms.push_back(console);
        return console;
    }
    Sales& sales = get<Sales>();
};

TEST_F(WeeklySalesTest, AGameSellsUntilEverythingIsPaidOut) {
    const auto game = release(50000);
    game->fansChangeTarget = 300;
    // Nothing happens in the week of the release. A week later the card appears, but still without
    // money; the first payment comes in the second week.
    sellWeek(11);
    EXPECT_TRUE(screens->salesCards.empty());
    sellWeek(12);
    EXPECT_EQ(screens->salesCards, std::vector<std::string>{"new Mole Patrol"});
    EXPECT_EQ(company().cashLog.size(), 0);
    sellWeek(13);
    ASSERT_EQ(company().cashLog.size(), 1);
    EXPECT_EQ(company().cashLog[0].label, "Mole Patrol sales");
    // The first payment lies between 20% and 40% of the total of 50,000.
    EXPECT_GE(company().cashLog[0].amount, 10000);
    EXPECT_LE(company().cashLog[0].amount, 20000);
    EXPECT_EQ(game->currentSalesRank, 20) << "a game enters with its first rank";
    EXPECT_EQ(game->nextSalesRank, 24);

    // The limit of 60 ends the loop should the game never sell out; the check below then fails
    // instead of the test hanging.
    int week = 13;
    while (!game->soldOut && week < 60) sellWeek(++week);
    EXPECT_LT(week, 30);
    // Weekly amounts are rounded, so the sum may miss the total by a little.
    EXPECT_NEAR(game->revenue, 50000, 20);
    EXPECT_EQ(company().cash, game->revenue);
    EXPECT_NEAR(game->unitsSold, 50000 / 7, 20);
    EXPECT_NEAR(company().fansChange, 300, 20);
    EXPECT_EQ(screens->removedCards, 1);
    EXPECT_EQ(lastNews().header, "Game off the market.");
}

TEST_F(WeeklySalesTest, RanksInTheChartsAreUnique) {
    const auto first = release(100000), second = release(100000), third = release(100000);
    // First and third ask for the same rank. The third finds 3 and 4 taken and moves on to 5.
    first->initialSalesRank = third->initialSalesRank = 3;
    second->initialSalesRank = 4;
    sellWeek(12);
    EXPECT_EQ(first->nextSalesRank, 3);
    EXPECT_EQ(second->nextSalesRank, 4);
    EXPECT_EQ(third->nextSalesRank, 5);
}

TEST_F(WeeklySalesTest, APublisherKeepsMostOfTheSales) {
    const auto game = release(1000000);
    game->flags.royaltyRate = 0.1;
    sellWeek(12);
    sellWeek(13);
    // Holds after a single payment: the company keeps a tenth as its royalty, while the sales of
    // the game are logged in full.
    EXPECT_NEAR(game->currentSalesCash, company().cash * 10, 1);
    EXPECT_LE(company().cash, 40000);
    // Units follow from all sales at a price of 7, not from the share of the company.
    EXPECT_EQ(game->unitsSold, std::floor(game->currentSalesCash / 7));
}

TEST_F(WeeklySalesTest, AnExpansionPackLivesOnInItsGame) {
    const auto game = release(500000, 5);
    game->flags.mmo = true;
    const auto pack = release(80000);
    pack->initialSalesRank = 8;
    pack->sequelTo = game->id;
    pack->flags.isExtensionPack = true;
    const auto orphan = release(1000);
    orphan->flags.isExtensionPack = true;
    // No game has this id, so the pack has nothing to merge into.
    orphan->sequelTo = "gone";
    sellWeek(12);
    EXPECT_TRUE(pack->soldOut);
    // The game and the pack had 580,000 together, so at least 50,000 more came on top. The game
    // also takes over rank 8 from the pack, better than its own 20.
    EXPECT_GE(game->totalSalesCash, 630000);
    EXPECT_EQ(game->nextSalesRank, 8);
    EXPECT_EQ(game->confAmount, 80000);
    EXPECT_TRUE(orphan->nextSalesCash) << "without its game it sells by itself";
}

TEST_F(WeeklySalesTest, AnMMOEarnsAndCostsUntilThePlayerStopsIt) {
    const auto game = release(100000);
    game->flags.mmo = true;
    // Weeks 12 to 99 are 88 weeks, each leaving one entry in the maintenance log.
    for (int week = 12; week < 100; ++week) sellWeek(week);
    EXPECT_FALSE(game->soldOut);
    EXPECT_GE(*game->nextSalesCash, 10000);
    EXPECT_EQ(game->maintenanceLog.size(), 88);
    EXPECT_EQ(company().cash, game->revenue - game->costs);
    // Takes effect with the next week that is processed, not at once.
    game->flags.saleCancelled = true;
    sellWeek(100);
    EXPECT_TRUE(game->soldOut);
}

TEST_F(WeeklySalesTest, AConsoleNeverSellsOutByItself) {
    const auto console = makeConsole();
    console->unitsSold = 0.001;  // 50,000 in sales
    // Runs for 59 weeks, longer than the logs are kept, to show that old entries are dropped.
    for (int week = 1; week < 60; ++week) sellWeek(week);
    EXPECT_FALSE(console->soldOut);
    EXPECT_GE(*console->nextSalesCash, 5000);
    EXPECT_GT(console->unitsSold, 0.001);
    EXPECT_EQ(console->maintenanceLog.size(), 29) << "as many weeks as the card shows";
    EXPECT_EQ(console->repairPointsLog.size(), 29);
    console->saleCancelled = true;
    sellWeek(60);
    EXPECT_TRUE(console->soldOut);
    EXPECT_EQ(screens->removedCards, 1);
    EXPECT_TRUE(sales.getConsolesToSell(company()).empty());
}

TEST_F(WeeklySalesTest, AConventionHelpsEachGameOnce) {
    const auto game = release(500000);
    company().fans = 100000;
    company().currentWeek = 20;
    // Rounds the percentage down, so that 2.5 is compared as 2.
    const auto visit = [&](double visitors) {
        const ConventionBonus bonus = sales.processConferenceEffect(company(), visitors);
        return std::array{bonus.hype, bonus.fans, std::floor(bonus.salesPercent)};
    };
    EXPECT_EQ(visit(250000), (std::array{0., 249., 2.})) << "nobody hypes a game that is not in the making";
    // 500,000 grew by 2.5%. With no game in development the 50 points of hype wait in
    // conferenceHype.
    EXPECT_NEAR(game->totalSalesCash, 512500, 0.01);
    EXPECT_EQ(company().conferenceHype, 50);
    company().currentGame = std::make_shared<Game>(company());
    EXPECT_EQ(visit(2000000), (std::array{200., 1999., 19.}));
    // The 200 of this visit and the 50 that waited.
    EXPECT_EQ(company().currentGame->hypePoints, 250) << "50 were kept from the first";
    // The second visit reports 19 percent, yet the total stays, as this game was already helped by
    // the first.
    EXPECT_NEAR(game->totalSalesCash, 512500, 0.01);
}

TEST_F(WeeklySalesTest, OwnersLosePatienceWhileRepairsWait) {
    const auto console = makeConsole();
    // Sets both values before each update, so the cases do not depend on each other, and returns
    // the change alone.
    const auto afterAWeek = [&](double backlog, double before) {
        console->maintenancePoints = backlog;
        console->satisFaction = before;
        sales.updateSatisfaction(company(), 4000);
        return console->satisFaction - before;
    };
    // A small backlog wins owners over in steps of 0.32 and 0.16, and between 66 and 99 nothing
    // changes. The losses match the same steps divided by 0.7: 0.16 / 0.7 is 0.2286 and 0.32 / 0.7
    // is 0.4571.
    for (const auto& [backlog, change] : std::map<double, double>{
             {10, 0.32}, {33, 0.16}, {66, 0}, {99, 0}, {110, -0.2286}, {122, -0.2286}, {130, -0.4571}})
        EXPECT_NEAR(afterAWeek(backlog, 0.5), change, 0.0001) << backlog;
    // Outside the range from 0 to 1 satisfaction still moves on, but by no more than 0.1 a week.
    EXPECT_NEAR(afterAWeek(10, 1.2), 0.1, 1e-9);
    EXPECT_NEAR(afterAWeek(130, -0.2), -0.1, 1e-9);
    console->soldOut = true;
    EXPECT_EQ(afterAWeek(130, 1), 0) << "it has left the market";
}

TEST_F(WeeklySalesTest, HitsSellConsolesAndUnhappyOwnersDont) {
    const auto console = makeConsole();
    company().currentWeek = 20;
    const auto game = release(1000);
    game->platforms = {console};
    game->currentSalesRank = 1;
    EXPECT_EQ(sales.getSalesAnomalyForConsole(company(), *console), 1);
    game->currentSalesRank = 100;
    console->satisFaction = 0.2;
    // A game adds one divided by its rank, here 1 / 100, and unhappy owners take away 0.5.
    EXPECT_DOUBLE_EQ(sales.getSalesAnomalyForConsole(company(), *console), 0.01 - 0.5);
}

TEST_F(WeeklySalesTest, TheLastMonthOfAConsoleHasFourWeeks) {
    PlatformType console;
    EXPECT_EQ(sales.getUnitsSoldLastMonth(console), 0);
    console.salesCashLog = {50, 100};
    EXPECT_EQ(sales.getUnitsSoldLastMonth(console), 2);
    // The newest weeks stand at the end: 50 + 100 + 150 + 200 = 500 make 10 units. The two entries
    // of 5,000 are older and must not count.
    console.salesCashLog = {5000, 5000, 50, 100, 150, 200};
    EXPECT_EQ(sales.getUnitsSoldLastMonth(console), 10);
}

TEST_F(WeeklySalesTest, TheSimplestRecentEngineEarnsLicences) {
    const auto engine = [&](double techLevel, double releaseWeek) {
        const auto made = std::make_shared<EngineType>();
        made->name = "Engine";
        made->convertedParts = {get<Research>().sdk};
        made->techLevel = techLevel;
        made->releaseWeek = releaseWeek;
        made->costs = 1200000;
        company().engines.push_back(made);
    };
    company().currentWeek = 200;
    company().availablePlatforms = {makePlatform(8, 1)};
    // This engine is 100 weeks old and earns nothing; the two added later are 10 weeks old.
    engine(5, 100);
    sales.sellSDKs(company());
    EXPECT_EQ(company().cash, 0);
    engine(6, 190);
    engine(7, 190);
    sales.sellSDKs(company());
    // A sixteenth of the 1,200,000 that one engine cost, though two recent ones are there.
    EXPECT_EQ(company().cash, 75000);
}

TEST_F(WeeklySalesTest, TheGridEarnsTheShareOfItsLargestPlatform) {
    company().currentWeek = 20;
    company().flags.grid = true;
    company().availablePlatforms = {makePlatform(8, 3)};
    sales.applyGridSales(company());
    // A platform that is merely available does not count; the company has to have one licenced.
    EXPECT_TRUE(company().cashLog.empty()) << "no platform to run it on";
    const auto console = makeConsole();
    console->startAmount = 1;
    sales.applyGridSales(company());
    EXPECT_DOUBLE_EQ(company().cash, 500000);
}

}  // namespace
}  // namespace Quorvane::KVT
