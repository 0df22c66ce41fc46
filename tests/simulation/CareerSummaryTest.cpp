#include "simulation/CareerSummary.h"

#include <map>

#include "content/Topics.h"
#include "model/games/PlatformType.h"
#include "support/CompanyFixture.h"

namespace Quorvane::KVT {
namespace {

struct CareerSummaryTest : CompanyFixture {
    CareerSummaryTest() { engine.services.single<CareerSummary>("CareerSummary"); }
    Game& release(const std::string& title, double score, double sales, std::size_t topic = 0) {
        auto game = std::make_shared<Game>(company());
        game->title = title;
        game->score = score;
        game->totalSalesCash = sales;
        game->costs = 1000;
        game->gameSize = "small";
        game->topic = get<Topics>().topics[topic];
        game->genre = get<GameGenre>().Action;
        company().gameLog.push_back(game);
        return *game;
    }
    std::map<std::string, double> lines() {
        std::map<std::string, double> values;
        for (const auto& line : get<CareerSummary>().generateAnimationItems(company()))
            values[line.label] = line.value;
        return values;
    }
};

TEST_F(CareerSummaryTest, AnEmptyCareerHasItsLinesToo) {
    company().cash = -5000;
    company().fans = 0;
    const auto all = lines();
    EXPECT_EQ(all.size(), 15u);
    EXPECT_EQ(all.at("Cash: -5K"), 0) << "debts cost nothing";
    EXPECT_EQ(all.at("Small games: 0"), 0);
}

TEST_F(CareerSummaryTest, EachGameAndEachFanCounts) {
    release("Flop", 7.6, 500);
    release("Hit", 9, 900000, 1).designPoints = 43741;
    release("Good", 8.9, 5000, 1).flags.royaltyRate = 0.1;
    release("Other", 5, 4000, 0);
    company().fans = 1500;
    company().cash = 1e12;
    const auto all = lines();
    EXPECT_EQ(all.at("Top hits: 1"), 2000000) << "a 9 is one";
    EXPECT_EQ(all.at("Good games: 1"), 100000) << "7.6 is none";
    EXPECT_EQ(all.at("Publishers used: 1"), 1000);
    EXPECT_EQ(all.at("Self-published games: 3"), 15000);
    EXPECT_EQ(all.at("Design points generated: 43,741"), 437410);
    EXPECT_EQ(all.at("Fans: 1.5K"), 6000);
    EXPECT_EQ(all.at("Cash: 1,000,000M"), 5555555);
    EXPECT_TRUE(all.contains("Most profitable (Hit): 899K"));
    EXPECT_TRUE(all.contains("Least profitable (Flop): -500"));
    const auto name = [&](std::size_t topic) { return get<Topics>().topics[topic]->name; };
    EXPECT_TRUE(all.contains("Most used topic (" + name(0) + ", " + name(1) + "): 2"));
    EXPECT_TRUE(all.contains("Most used genre (Action): 4"));
}

}  // namespace
}  // namespace Quorvane::KVT
