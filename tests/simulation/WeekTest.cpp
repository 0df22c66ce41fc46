#include "app/helpers/KVTExtensions.h"
#include "simulation/market/GameTrends.h"
#include "support/MarketFixture.h"

namespace Quorvane::KVT {
namespace {

struct WeekTest : MarketFixture {
    void proceed(double week) {
        company().currentWeek = week;
        general->proceedOneWeek(company(), week);
    }
    GameTrends& trends = get<GameTrends>();
};

TEST_F(WeekTest, CostsFallDueInTheFirstWeekOfEachLaterMonth) {
    general->proceedOneWeek(company());
    EXPECT_FALSE(company().licencedPlatforms.empty());
    EXPECT_TRUE(company().activeNotifications.empty());
    const std::pair<double, double> cashAfter[] = {{1, 0}, {4, -8000}, {7.97, -8000}, {8.2, -16000}};
    for (const auto& [week, cash] : cashAfter) {
        proceed(week);
        EXPECT_EQ(company().cash, cash) << week;
    }
}

TEST_F(WeekTest, DividendsNeedAGain) {
    company().flags.pirateMode = true;
    company().flags.sharesSold = 50;
    const auto sell = [&](double week, double income) {
        company().gameLog.clear();
        const auto game = addReleased();
        game->unitPrice = 7;
        game->nextSalesCash = game->totalSalesCash = income;
        company().cash = 0;
        proceed(week);
        return company().cash;
    };
    EXPECT_EQ(sell(2, 7000), 6300) << "a fifth of the investor's half";
    EXPECT_EQ(sell(4, 7000), -1000) << "the monthly costs are higher";
}

TEST_F(WeekTest, TheConventionDrawsByYearFansAndBooth) {
    company().currentWeek = 7 * 48 + 21;  // 429,876 people come in year 8
    const struct {
        int fans;
        double booth;
        const char *visitors, *report;
    } cases[] = {{0, 0.3, "40837", "didn't make it in the top 100"},
                 {250000, 0.5, "217086", "at place 98."},
                 {500000, 1.3, "429876", "the number one booth"}};
    for (const auto& expected : cases) {
        company().notifications.clear();
        company().fans = expected.fans;
        company().conferenceStandFactor = expected.booth;
        general->runConference(company());
        EXPECT_EQ(company().notifications.front()->ButtonTextProperty(), expected.visitors);
        EXPECT_NE(lastNews().text.find(expected.report), std::string::npos) << lastNews().text;
    }
}

TEST_F(WeekTest, TrendsStartAfterTheGarageAndNeverFollowEachOther) {
    const auto nextPeriod = [&] {
        manager->gameTime = trends.getSettings(company()).expireBy;
        trends.updateTrends(company());
        return company().flags.trends->currentTrend.has_value();
    };
    for (int i = 0; i < 10; ++i) EXPECT_FALSE(nextPeriod());
    company().currentLevel = 2;
    int count = 0;
    for (int i = 0; i < 30; ++i) {
        if (!nextPeriod()) continue;
        ++count;
        EXPECT_FALSE(nextPeriod());
        EXPECT_NE(lastNews().text.find("normalized"), std::string::npos);
    }
    EXPECT_GT(count, 5);
}

TEST_F(WeekTest, ATrendFavoursTheGamesThatFollowIt) {
    const auto game = makeGame();
    const auto factor = [&](TrendType trend) {
        trends.getSettings(company()).currentTrend = std::move(trend);
        return trends.getCurrentTrendFactor(*game);
    };
    EXPECT_EQ(factor({"genre", "Action", "", ""}), 1.2);
    EXPECT_EQ(factor({"genre", "RPG", "", ""}), 1);
    EXPECT_EQ(factor({"audience", "", "", "everyone"}), 1.2);
    EXPECT_EQ(factor({"newTopics", "", "", ""}), 1.2);
    company().gameLog.push_back(makeGame());
    EXPECT_EQ(factor({"newTopics", "", "", ""}), 1);
    for (const auto& [fit, expected] : {std::pair{1.0, 0.85}, {0.9, 1.1}, {0.7, 1.4}}) {
        game->topic->genreWeightings->set(0, fit);
        EXPECT_EQ(factor({"strangeCombos", "", "", ""}), expected);
    }
}

}  // namespace
}  // namespace Quorvane::KVT
