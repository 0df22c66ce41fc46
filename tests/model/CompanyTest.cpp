/*
 * Checks the company's bookkeeping: calendar, cash, fans, random draws, new games, sequels, packs
 * and the order of its messages. The cases set fields on a company directly and then call the
 * method in question, so the expected numbers follow from the lines above them.
 */
#include "model/Company.h"

#include "support/CompanyFixture.h"

namespace Quorvane::KVT {
namespace {

using CompanyTest = CompanyFixture;

TEST(Calendar, CountsFourWeeksAMonthAndTwelveMonthsAYear) {
    // Weeks count from 0, dates from 1: week 5 is one month of four weeks and one week more, so
    // 1/2/2. A fraction is dropped, 47.9 being still the last week of the year, and 1440 / 48 = 30
    // full years lead to year 31.
    const std::pair<double, Date> cases[] = {
        {0, {1, 1, 1}}, {5, {1, 2, 2}}, {47.9, {1, 12, 4}}, {48, {2, 1, 1}}, {1440, {31, 1, 1}}};
    for (const auto& [week, date] : cases) EXPECT_EQ(Company::getDate(week), date) << week;
}

TEST_F(CompanyTest, StartsWithItsPlayer) {
    EXPECT_EQ(company().PlayerName(), "Player");
    EXPECT_EQ(player().getLevel(), 1);
    EXPECT_EQ(player().getCurrentQualityFactor(), 0.8);
    EXPECT_EQ(company().booths.at(2).cost, 1500000);
    EXPECT_EQ(company().booths.at(3).name, "Custom");
}

TEST_F(CompanyTest, TellsOnlyOfCashWithALabel) {
    // Changes the balance but writes no log entry, as it has no label.
    company().adjustCash(-1000);
    company().adjustCash(500, "Gift");
    EXPECT_EQ(company().cash, -500);
    ASSERT_EQ(company().cashLog.size(), 1u);
    EXPECT_EQ(company().cashLog[0].amount, 500);
}

TEST_F(CompanyTest, NeverLosesMoreFansThanItHas) {
    company().fans = 300;
    // Cut to the 300 there are; the later 100 is then added to that change, giving -200.
    company().adjustFans(-500);
    EXPECT_EQ(company().fansChange, -300);
    company().adjustFans(100);
    EXPECT_EQ(company().fansChange, -200);
}

TEST_F(CompanyTest, RepeatsTheDrawsOfItsSeed) {
    // Three draws count as already made, so the next one is the fourth.
    company().seedRandom(1234, 3);
    EXPECT_EQ(company().getRandom(), 0.8178384427446872);
    EXPECT_EQ(company().randomCalled, 4);
}

TEST_F(CompanyTest, ANewGameTakesTheHypeThatWaits) {
    // Three entries sharing one game; their number is what the title needs.
    company().gameLog.resize(3, std::make_shared<Game>(company()));
    // This hype and the bonus below both go into the new game, 10 + 5 = 15. The bonus is then used
    // up, while 3 of the conference hype remain.
    company().conferenceHype = 10;
    company().flags.nextGameHypeBonus = 5;
    company().flags.featureResponsibility["Engine"] = "0";
    const auto game = company().createNewGame();
    EXPECT_EQ(game->title, "Game #4");
    EXPECT_EQ(game->hypePoints, 15);
    EXPECT_EQ(company().conferenceHype, 3);
    EXPECT_EQ(company().flags.nextGameHypeBonus, 0);
    EXPECT_EQ(player().flags.workload, 0);
    EXPECT_EQ(game->flags.featureResponsibility["Engine"], "0");
}

TEST_F(CompanyTest, AGameHasOneSequel) {
    for (const char* id : {"A", "B", "C", "pack"}) {
        company().gameLog.push_back(std::make_shared<Game>(company()));
        company().gameLog.back()->id = id;
    }
    // A has its sequel in B, and the pack is ruled out by its flag, which leaves B and C.
    company().gameLog[1]->sequelTo = "A";
    company().gameLog[3]->flags.isExtensionPack = true;
    const auto games = company().getPossibleGamesForSequel();
    ASSERT_EQ(games.size(), 2u);
    EXPECT_EQ(games[0]->id + games[1]->id, "BC");
}

TEST_F(CompanyTest, AnOnlineGameServesOneExpansionPackWhileItIsOnSale) {
    struct Case {
        const char* what;
        std::function<void(Game& game, Game& pack)> change;
        bool isFree;
    };
    const Case cases[] = {
        {"on sale", [](Game&, Game&) {}, true},
        {"no online game", [](Game& game, Game&) { game.flags.mmo = false; }, false},
        {"sold out", [](Game& game, Game&) { game.soldOut = true; }, false},
        {"leaves the market", [](Game& game, Game&) { game.flags.saleCancelled = true; }, false},
        {"has a new pack", [](Game&, Game& pack) { pack.flags.isExtensionPack = true; }, false},
        {"has an old pack", [](Game&, Game& pack) { pack.flags.isExtensionPack = pack.soldOut = true; },
         true},
    };
    // A pack blocks the game both in development, as the current game, and once it is in the log.
    for (const bool isReleased : {false, true})
        for (const auto& [what, change, isFree] : cases) {
            const auto game = std::make_shared<Game>(company()), pack = std::make_shared<Game>(company());
            game->id = pack->sequelTo = "base";
            game->flags.mmo = true;
            change(*game, *pack);
            company().gameLog = {game};
            company().currentGame = isReleased ? nullptr : pack;
            if (isReleased) company().gameLog.push_back(pack);
            // A size compared with a bool: true stands for the one game offered, false for none.
            EXPECT_EQ(company().getPossibleGamesForPack().size(), isFree) << what;
        }
}

TEST_F(CompanyTest, ShowsWhatIsDueInItsOrder) {
    // {n} splits the first into two messages; the second still has 0.1 to wait and must stay
    // behind.
    company().notifications = {std::make_shared<Notification>("first", "1{n}2"),
                               std::make_shared<Notification>("later", "", "OK", 0.1)};
    media->news = {std::make_shared<Notification>("news")};
    company().calculateCurrentNofitications();
    std::string shown;
    for (const auto& message : company().activeNotifications) shown += message->header + message->text + " ";
    EXPECT_EQ(shown, "first1 first2 news ");
    ASSERT_EQ(company().notifications.size(), 1u);
    EXPECT_EQ(company().notifications[0]->header, "later");
}

}  // namespace
}  // namespace Quorvane::KVT
