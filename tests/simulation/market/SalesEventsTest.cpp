/*
 * Checks the events that change the sales of a released game: sales records, promises made in
 * interviews and top scores. Each call returns a sales factor, or nothing when there is no event,
 * and a story goes to the notifications of the company. Flags on the company and the game remember
 * what has been told, so the order of calls within a test matters.
 */
#include "simulation/market/SalesEvents.h"

#include "support/MarketFixture.h"

namespace Quorvane::KVT {
namespace {

class SalesEventsTest : public MarketFixture {
protected:
    SalesEvents& events = get<SalesEvents>();
    std::shared_ptr<Game> game = makeGame();
};

TEST_F(SalesEventsTest, EachCompanyRecordIsToldOnce) {
    game->unitsSold = 10000;
    // The limit itself is not enough: 10,000 units bring no record, one more does.
    EXPECT_FALSE(events.getSaleRecord(company(), *game));
    game->unitsSold = 10001;
    EXPECT_EQ(events.getSaleRecord(company(), *game), 0.1);
    EXPECT_EQ(
        lastNews().text,
        "Mole Patrol has achieved a company sales record with over 10K units sold!\nThis is an important "
        "milestone in the history of Acme!");
    EXPECT_FALSE(events.getSaleRecord(company(), *game));
    // Jumps over the record at 50,000 to see that the greater one also settles the smaller.
    game->unitsSold = 100001;
    EXPECT_EQ(events.getSaleRecord(company(), *game), 0.3);
    EXPECT_FALSE(events.getSaleRecord(company(), *game)) << "50,000 went with it";
}

TEST_F(SalesEventsTest, AnIndustryRecordCountsLessAfterOtherNews) {
    company().flags.game100Ksales = true;
    game->flags.salesAnomaly = 2;
    game->unitsSold = 1000001;
    // The factor of 0.5 is divided by one more than the anomaly already present: 0.5 / (1 + 2).
    EXPECT_DOUBLE_EQ(*events.getSaleRecord(company(), *game), 0.5 / 3);
    EXPECT_FALSE(events.getSaleRecord(company(), *game)) << "nor is 500,000 told afterwards";
    game->flags.royaltyRate = 0.1;
    // A result of 0 differs from an empty one: with a publisher there is still an event, but it
    // adds nothing to the sales.
    EXPECT_EQ(events.getSaleRecord(company(), *game), 0);
}

TEST_F(SalesEventsTest, AnInterviewIsRememberedByItsPromise) {
    struct Case {
        bool hyped;
        double score, factor;
    };
    // The line is drawn above 8, so exactly 8 breaks a boastful promise and costs 0.2. After a
    // modest interview 8 earns 0.4, more than the 0.2 for 8.1, and 6 goes unnoticed.
    static const Case cases[] = {{true, 8.1, 0.5},  {true, 8, -0.2}, {true, 6, -0.5},
                                 {false, 8.1, 0.2}, {false, 8, 0.4}, {false, 6, 0}};
    for (const Case& test : cases) {
        company().notifications.clear();
        game->score = test.score;
        // Built anew for each case, so that nothing an earlier event may have changed in it
        // carries over.
        game->flags.interviewHyped = InterviewHypedType{true, test.hyped, InterviewSource{"SMASH", "", ""}};
        EXPECT_EQ(events.getHypedGameEvent(company(), *game), test.factor);
        // The comparison yields 0 or 1, the number of stories expected: none goes with a factor of
        // 0.
        EXPECT_EQ(company().notifications.size(), test.factor != 0);
    }
}

TEST_F(SalesEventsTest, EveryTopScoreIsCelebratedInItsOwnWay) {
    game->reviews = {
        {"Star Games", 9, "Great!"}, {"Informed Gamer", 10, "Awesome!"}, {"Game Hero", 10, "Bravo!"}};
    int quotes = 0;
    const std::pair<int, double> factors[] = {{1, 0.2}, {2, 0.3}, {3, 0.5}};
    for (const auto& [count, factor] : factors) {
        // The call below marks the score as celebrated, so the mark has to be removed before the
        // next round can tell anything.
        game->flags.topScoreAchievementShown = false;
        company().topScoreAchievements = count;
        EXPECT_EQ(events.getTopScoreSalesEvent(company(), *game), factor);
        EXPECT_FALSE(events.getTopScoreSalesEvent(company(), *game));
        // Adds 1 if this story quotes the first outlet in the list that gave a 10. One of the
        // three stories does so, as the sum after the loop shows.
        quotes +=
            lastNews().text.find("Informed Gamer gave it a '10' saying 'Awesome!'\n") != std::string::npos;
    }
    EXPECT_EQ(quotes, 1);
}

TEST_F(SalesEventsTest, LaterTopScoresNeedAStrengthToPraise) {
    company().topScoreAchievements = 4;
    game->score = 9;
    // The refusal must not mark the score as celebrated, because the same game is asked again
    // below without a reset.
    EXPECT_FALSE(events.getTopScoreSalesEvent(company(), *game));
    const auto engine = std::make_shared<ResearchItem>();
    engine->id = "Engine";
    engine->missionType = "mission";
    engine->duration = 2700;
    game->featureLog = {engine};
    EXPECT_TRUE(events.getTopScoreSalesEvent(company(), *game));
    // A brace left in the text would be a placeholder that nobody filled in.
    EXPECT_EQ(lastNews().text.find('{'), std::string::npos) << lastNews().text;
}

TEST_F(SalesEventsTest, ThePressGrowsWithTheIndustry) {
    // Years turn into weeks at 48 each, counted from year 1: year 10 starts in week 432, when
    // eight more sources join the first ten.
    const auto sourcesIn = [&](int year) {
        company().currentWeek = (year - 1) * 48;
        return events.getPossibleSources(company()).size();
    };
    EXPECT_EQ(sourcesIn(9), 10);
    EXPECT_EQ(sourcesIn(10), 18);
    EXPECT_EQ(sourcesIn(16), 23);
}

}  // namespace
}  // namespace Quorvane::KVT
