#include "model/games/Game.h"

#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "support/CompanyFixture.h"

namespace Quorvane::KVT {
namespace {

class GameTest : public CompanyFixture {
protected:
    std::shared_ptr<Game> game = company().createNewGame();
};

TEST_F(GameTest, HasOnePostMortemUntilTheEndOfTheNextYear) {
    game->releaseWeek = 2 * 48 + 10;
    const std::pair<double, bool> cases[] = {
        {2 * 48 + 10, false}, {2 * 48 + 11, true}, {4 * 48 - 1, true}, {4 * 48, false}};
    for (const auto& [week, possible] : cases) {
        company().currentWeek = week;
        EXPECT_EQ(game->canDoPostMortem(), possible) << week;
    }
    company().currentWeek = 3 * 48;
    player().flags.postMortemGameId = game->id;
    EXPECT_FALSE(game->canDoPostMortem()) << "somebody is at it";
}

TEST_F(GameTest, AnInterviewActsOnceInTheThirdWeek) {
    game->flags.interviewHyped.emplace();
    game->salesCashLog = {1};
    EXPECT_FALSE(game->getSalesAnomaly());
    game->salesCashLog = {1, 1};
    EXPECT_EQ(game->getSalesAnomaly(), 1.5);
    EXPECT_FALSE(game->getSalesAnomaly());
    salesEvents->record = 2;
    EXPECT_EQ(game->getSalesAnomaly(), 2);
    EXPECT_EQ(game->flags.salesAnomaly, 1);
}

TEST_F(GameTest, PlatformsForOtherPeopleMakeTheNewsOnce) {
    const auto& platforms = get<Platforms>().allPlatforms();
    game->platforms = {*std::ranges::min_element(
        platforms, {}, [](const auto& platform) { return (*platform->audienceWeightings)[2]; })};
    game->targetAudience = "mature";
    game->salesCashLog = {1, 1, 1, 1};
    game->getSalesAnomaly();
    EXPECT_EQ(media->told, "") << "nobody asks before the company can choose";
    company().researchCompleted = {get<Research>().TargetAudience};
    for (int i = 0; i < 2; ++i) game->getSalesAnomaly();
    EXPECT_EQ(media->told, "mismatch ");
}

}  // namespace
}  // namespace Quorvane::KVT
