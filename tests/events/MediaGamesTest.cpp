/*
 * Feeds the press a game or console with chosen numbers and searches the wording of the story for
 * key phrases. createFirstGameStory hands its text back, while says() reads the latest news and so
 * has to come before the next story.
 */
#include "support/MarketFixture.h"

namespace Quorvane::KVT {
namespace {

struct MediaGamesTest : MarketFixture {
    bool says(std::string_view words) { return lastNews().text.find(words) != std::string::npos; }

    Media press;
    std::shared_ptr<Game> game = makeGame();
};

TEST_F(MediaGamesTest, TheWordsFollowTheScore) {
    company().currentGame = game;
    // The bounds belong to the lower words: 5.6 is still moderate, 5.61 already favorable.
    for (const auto& [score, words] :
         {std::pair{3.0, "low scores"}, {5.6, "moderate"}, {5.61, "favorable"}}) {
        game->score = score;
        EXPECT_NE(press.createFirstGameStory(company()).find(words), std::string::npos) << score;
    }
    game->sequelTo = addReleased()->id;
    game->flags.hasBetterEngineThanSequel = true;
    for (const auto& [score, words] : {std::pair{6.0, "moderate"},
                                       {7, "moderate"},
                                       {7.01, "great"},
                                       {9, "great"},
                                       {9.01, "outstanding"}}) {
        game->score = score;
        press.createSequelStory(company(), *game);
        EXPECT_TRUE(says(words)) << score;
        // Only the 6 goes without the engine remark; 7 shares its word but gets the remark.
        EXPECT_EQ(says("newer engine"), score != 6) << score;
    }
    game->score = 7;
    EXPECT_FALSE(press.createSameGenreTopicStory(company(), *game));
}

TEST_F(MediaGamesTest, ARetiredMmoCostsFansUnlessAnotherIsOnSale) {
    // At four weeks a month, week 50 gives 12.5 months.
    company().currentWeek = 50;
    game->fansChanged = 500000;
    press.createMMOEndStory(*game);
    EXPECT_TRUE(says("for 12.5 months")) << lastNews().text;
    EXPECT_LT(lastNews().actions.at(0).data.amount, 0);

    const auto other = addReleased();
    other->flags.mmo = true;
    // Another online game with sales ahead spares the company the loss, so the story carries no
    // action.
    other->nextSalesCash = 1;
    press.createMMOEndStory(*game);
    EXPECT_TRUE(lastNews().actions.empty());
}

TEST_F(MediaGamesTest, AConsoleOnAThresholdGetsTheBetterWords) {
    PlatformType console;
    console.featureFactor = 0.8;
    console.qF = 0.5;
    console.successFactor = 1;
    press.createConsoleStartStory(console);
    EXPECT_TRUE(says("extensive") && says("average build quality") && says("very successful"));
}

}  // namespace
}  // namespace Quorvane::KVT
