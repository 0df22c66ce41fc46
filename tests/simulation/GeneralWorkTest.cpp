#include <cmath>

#include "content/missions/Missions.h"
#include "content/research/Research.h"
#include "model/games/EngineType.h"
#include "model/games/GameGenre.h"
#include "model/games/PlatformType.h"
#include "support/CompanyFixture.h"

namespace Quorvane::KVT {
namespace {

struct GeneralWork : CompanyFixture {
    General rules;  // the fixture's own one answers with fixed numbers
    Game& game = startGame(get<GameGenre>().Action);
};

TEST_F(GeneralWork, ModernTechnologyIsWorthMorePoints) {
    const std::pair<double, double> cases[] = {{-1, 2}, {0, 2}, {2.5, 8.5}, {6.5, 35}, {7.3, 40}, {9, 40}};
    for (const auto& [techLevel, points] : cases) {
        game.flags.techLevel = techLevel;
        EXPECT_DOUBLE_EQ(rules.getGameBasePoints(game), points) << techLevel;
    }
}

TEST_F(GeneralWork, AnOptimisedEngineHalvesTheWorkForFurtherPlatforms) {
    struct Case {
        std::size_t platforms;
        bool isOptimised;
        double duration, cost;
    };
    const auto engine = std::make_shared<EngineType>();
    engine->convertedParts = {get<Research>().MultiPlatformOptimized};
    for (const Case& c :
         {Case{1, false, 1, 1}, Case{2, false, 1.45, 1.45}, Case{3, false, 2.1025, 2.1025},
          Case{1, true, 1, 1}, Case{2, true, 1.225, 0.725}, Case{3, true, 1.500625, 1.05125}}) {
        game.platforms.assign(c.platforms, std::make_shared<PlatformType>());
        game.engine = c.isOptimised ? engine : nullptr;
        EXPECT_DOUBLE_EQ(rules.getMultiPlatformDurationFactor(game, false), c.duration) << c.platforms;
        EXPECT_DOUBLE_EQ(rules.getMultiPlatformCostFactor(game), c.cost) << c.platforms;
    }
}

TEST_F(GeneralWork, WhoIsResponsibleForTooMuchDoesItBadly) {
    const BaseMission& mission = *get<Missions>().Stage1Missions[0];
    const auto factor = [&] {
        return rules.getResponsibleStaffFactor(company(), mission, TechnologyOrDesign::d);
    };
    EXPECT_EQ(factor(), 1);
    game.gameSize = "medium";
    game.flags.featureResponsibility[mission.id] = "0";
    const double best = 0.6 * 0.1 + 0.6 * 0.5 + 0.5;  // for the player's skill
    const std::pair<double, double> cases[] = {{0, 0.75}, {100, 1}, {150, 0.625}, {500, 0.25}};
    for (const auto& [workload, share] : cases) {
        player().flags.workload = workload;
        EXPECT_DOUBLE_EQ(factor(), best * share) << workload;
    }
    game.flags.featureResponsibility[mission.id] = "gone";
    EXPECT_EQ(factor(), 0.7);
}

TEST_F(GeneralWork, LargeTeamsAndHoardersFindLess) {
    hire();
    hire();
    company().researchPoints = 250;
    ResearchItem work;
    work.id = get<Missions>().Stage1Missions[0]->id;
    work.type = "focus";
    const double luck = MersenneTwister(7).random();
    EXPECT_DOUBLE_EQ(rules.getR(game, work), 1.5 * (1 + 0.1 * luck) * std::pow(0.95, 4));
    EXPECT_EQ(company().randomCalled, 1);
}

}  // namespace
}  // namespace Quorvane::KVT
