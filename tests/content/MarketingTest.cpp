#include "content/Topics.h"
#include "content/missions/Missions.h"
#include "engine/core/Log.h"
#include "support/CompanyFixture.h"

namespace Quorvane::KVT {
namespace {

class MarketingTest : public CompanyFixture {
protected:
    MarketingTest() : game(startGame(get<GameGenre>().Action)) {
        int seed = 0;
        while (MersenneTwister(seed).random() >= 0.1) ++seed;  // the chance then adds less than a point
        company().seedRandom(seed);
        game.topic = std::make_shared<TopicType>();
        game.topic->genreWeightings = GenreWeightings({1, 1, 1, 1, 1, 1});
        action = missions.MarketingMissions.front();
        action->marketingFactor = 5;
        action->cost = 20000;
    }
    Missions& missions = get<Missions>();
    Game& game;
    std::shared_ptr<MarketingMission> action;
};

TEST_F(MarketingTest, AnActionPaysForHype) {
    missions.executePublishingMission(company(), *action);
    EXPECT_EQ(game.hypePoints, 90);
    EXPECT_EQ(statusBar->hype, 90);
    EXPECT_EQ(game.costs, 20000);
    EXPECT_EQ(company().cash, -20000);
    EXPECT_EQ(company().cashLog.back().label, action->name);
    EXPECT_EQ(company().randomCalled, 1);
    EXPECT_EQ(missions.getRepeatMissionModifier(company(), *action), 0.7);
    missions.executePublishingMission(company(), *action);
    EXPECT_EQ(missions.getRepeatMissionModifier(company(), *action), 0.3);
}

TEST_F(MarketingTest, EarlyActionsCountLess) {
    manager->progress = 0.1;
    missions.executePublishingMission(company(), *action);
    EXPECT_EQ(game.hypePoints, 63);
    manager->progress = 0;
    for (int i = 0; i < 2; ++i) missions.executePublishingMission(company(), *action);
    const double hype = game.hypePoints;
    missions.executePublishingMission(company(), *action);
    EXPECT_EQ(game.hypePoints, hype) << "too much of it does no harm";
}

TEST_F(MarketingTest, ASequelGainsOrLosesByItsDistanceAndEngine) {
    struct Case {
        bool tooClose, sameEngine, betterEngine;
        double hype;
    };
    for (const Case& c : {Case{true, true, false, 54}, Case{true, false, true, 108},
                          Case{false, true, false, 99}, Case{false, false, true, 111.6}}) {
        company().seedRandom(*company().seed);
        game.hypePoints = 0;
        game.featureLog.clear();
        game.sequelTo = "the first one";
        game.flags.sequelsTooClose = c.tooClose;
        game.flags.usesSameEngineAsSequel = c.sameEngine;
        game.flags.hasBetterEngineThanSequel = c.betterEngine;
        missions.executePublishingMission(company(), *action);
        EXPECT_DOUBLE_EQ(game.hypePoints, c.hype);
    }
}

TEST_F(MarketingTest, AnUnknownActionCostsNothing) {
    engine::ReportCapture capture([](engine::Severity, const std::string&) {});
    MarketingMission unknown;
    unknown.id = "Sound";  // a mission, but no marketing
    unknown.cost = 1;
    missions.executePublishingMission(company(), unknown);
    EXPECT_EQ(company().cash, 0);
    EXPECT_TRUE(game.featureLog.empty());
}

}  // namespace
}  // namespace Quorvane::KVT
