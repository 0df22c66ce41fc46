#include "simulation/market/GameRating.h"

#include "simulation/market/Reviews.h"
#include "support/InLanguage.h"
#include "support/MarketFixture.h"

namespace Quorvane::KVT {
namespace {

class GameRatingTest : public MarketFixture {
protected:
    GameRatingTest() {
        game = company().currentGame = makeGame();
        setPoints(18, 10);
    }
    void setPoints(int technology, int design) {
        game->technologyPoints = technology;
        game->designPoints = design;
    }
    // Of a stage, which takes 5,400 ms for a small game.
    void workOn(const std::string& mission, double share) {
        const auto item = std::make_shared<ResearchItem>();
        item->id = mission;
        item->missionType = "mission";
        item->duration = share * 5400;
        game->featureLog.push_back(item);
    }
    // A game whose raw score is exactly its points' half.
    void makePlain(int technology, int design) {
        setPoints(technology, design);
        workOn("Engine", 0.5);
        game->flags.usesSameEngineAsSequel = true;
    }
    // Also tells what the press noted: praise with a plus, criticism with a minus.
    double rate() {
        GameRating rating(company(), *game);
        rating.rate();
        notes.clear();
        for (const auto& text : rating.positiveMessages) notes += "+" + text;
        for (const auto& text : rating.negativeMessages) notes += "-" + text;
        return game->score;
    }

    std::shared_ptr<Game> game;
    std::string notes;
};

TEST_F(GameRatingTest, TheWorstLargeGameStillScoresOne) {
    setPoints(0, 0);
    game->gameSize = "large";
    EXPECT_EQ(rate(), 1);
}

struct RatingCase {
    const char* name;
    std::function<void(Game&)> change;
    double score;
    const char* notes;
};

// 28 points and no focus: 14 × 0.85 = 11.9 of 20.
TEST_F(GameRatingTest, EachFlawAndStrengthCountsAsMuchAsItShould) {
    const auto sequel = addReleased();
    sequel->releaseWeek = 60;
    company().currentWeek = 100;
    const RatingCase cases[] = {
        {"plain", [](Game&) {}, 5.95, ""},
        {"balanced to the limit", [](Game& g) { g.technologyPoints = 24, g.designPoints = 10; }, 8.075,
         "+They achieved a great balance between technology and design."},
        {"too little balance to judge", [](Game& g) { g.technologyPoints = 29, g.designPoints = 0; }, 6.1625,
         ""},
        {"all design", [](Game& g) { g.technologyPoints = 5, g.designPoints = 30; }, 6.5625,
         "-They should focus more on technology."},
        {"all technology", [](Game& g) { g.technologyPoints = 30, g.designPoints = 5; }, 6.5625,
         "-They should focus more on design."},
        {"MMO", [](Game& g) { g.flags.mmo = true; }, 3.85, ""},
        {"better engine", [](Game& g) { g.flags.hasBetterEngineThanSequel = true; }, 7.35, ""},
        {"some bugs", [](Game& g) { g.bugs = 7; }, 4.76, "-Too many bugs."},
        {"bugs everywhere", [](Game& g) { g.bugs = 100; }, 1.19, "-Riddled with bugs."},
        {"terrible combination", [](Game& g) { g.topic->genreWeightings = GenreWeightings({0.6}); }, 5.95,
         "-Gardening and Action is a terrible combination."},
        {"great combination", [](Game& g) { g.topic->genreWeightings = GenreWeightings({1}); }, 5.95,
         "+Gardening and Action is a great combination."},
        {"wrong audience",
         [](Game& g) {
             g.topic->audienceWeightings = AudienceWeightings({1, 0.6, 1});
         },
         3.57, "-Gardening is a horrible topic for Everyone audiences."},
        {"repetition", [](Game& g) { g.topic->id = "Fishing"; }, 3.15, "-Another Action/Gardening game?"},
        {"sequel after 40 weeks", [&](Game& g) { g.sequelTo = sequel->id; }, 5.95, "-Average sequel."},
        {"no points", [](Game& g) { g.technologyPoints = g.designPoints = 0, g.bugs = 1; }, 1,
         "-Riddled with bugs."},
    };
    for (const RatingCase& test : cases) {
        game = company().currentGame = makeGame();
        setPoints(18, 10);
        test.change(*game);
        EXPECT_NEAR(rate(), test.score, 1e-9) << test.name;
        EXPECT_EQ(notes, test.notes) << test.name;
    }
}

TEST_F(GameRatingTest, ASequelComesTooSoonWithin40Weeks) {
    const auto first = addReleased();
    first->releaseWeek = 61;
    company().currentWeek = 100;
    game->sequelTo = first->id;
    EXPECT_NEAR(rate(), 3.15, 1e-9);
    EXPECT_EQ(notes, "-Didn't we just play Mole Patrol recently?-What a horrible sequel!");
    EXPECT_EQ(media->told, "sequel ");  // the first one always gets its story
}

TEST_F(GameRatingTest, TheFocusIsJudgedByMissionAndTime) {
    // For action games the engine matters, dialogues don't.
    workOn("Engine", 0.5);
    EXPECT_NEAR(rate(), 7.7, 1e-9);
    workOn("Dialogs", 0.5);
    EXPECT_NEAR(rate(), 7, 1e-9);
    EXPECT_EQ(notes, "");
    workOn("Story/Quests", 0.5);
    EXPECT_NEAR(rate(), 6.3, 1e-9);
    EXPECT_NE(notes.find(" is a bit odd."), std::string::npos);
    workOn("Dialogs", 0.5);
    EXPECT_NEAR(rate(), 7.7, 1e-9) << "whoever focuses on everything has no odd focus";
    workOn("Gameplay", 0.2);
    EXPECT_NEAR(rate(), 6.65, 1e-9);
    EXPECT_EQ(notes, "-They shouldn't forget about Gameplay.");
    const InLanguage german(InLanguage::Language::German);
    game->featureLog.pop_back();
    workOn("AI", 0.2);
    rate();
    EXPECT_EQ(notes, "-Der Bereich Künstliche Intelligenz kommt zu kurz.");
}

TEST_F(GameRatingTest, SeveralPlatformsAreMeasuredByTheirSpreadAndTheirFit) {
    const auto pc = makePlatform(8, 1);
    pc->id = "PC";
    game->platforms = {pc, makePlatform(2, 1)};
    EXPECT_NEAR(rate(), 5.95, 1e-9);
    game->platforms = {makePlatform(4, 1), makePlatform(2, 1)};
    EXPECT_NEAR(rate(), 5.95 * 0.9, 1e-9);
    game->platforms = {makePlatform(1, 1), makePlatform(1, 1, {1}), makePlatform(1, 1, {0.9})};
    rate();
    EXPECT_EQ(notes, "+Action games work well on " + game->platforms[2]->name + ".");
}

TEST_F(GameRatingTest, APoorCombinationKeepsAGoodGameFromTheTop) {
    makePlain(22, 18);
    game->topic->genreWeightings = GenreWeightings({0.7, 0.7, 0.7, 0.7, 0.7, 0.7});
    EXPECT_EQ(rate(), 8);
}

TEST_F(GameRatingTest, AYoungStudiosMasterpieceStaysBelowNineButCounts) {
    setPoints(50, 30);
    workOn("Engine", 0.5);
    rate();
    EXPECT_GT(game->score, 8.5);
    EXPECT_LE(game->score, 8.95);
    EXPECT_TRUE(game->flags.topScore);
    EXPECT_EQ(company().topScoreAchievements, 1);
    EXPECT_EQ(company().lastTopScore, 48);
}

TEST_F(GameRatingTest, TheThirdTopScoreIsPerfect) {
    company().topScoreAchievements = 2;
    game->flags.hasBetterEngineThanSequel = true;
    setPoints(60, 40);
    workOn("Engine", 0.5);
    EXPECT_EQ(rate(), 10);
}

TEST_F(GameRatingTest, ATeamThatDidMostThingsRightIsNotTornApart) {
    company().lastTopScore = 100;
    company().lastTopScoreWeek = -1000;
    EXPECT_NEAR(rate(), 1.19, 1e-9) << "nothing to praise";
    workOn("Engine", 0.5);
    const double draws = company().randomCalled;
    EXPECT_GT(rate(), 5.5);  // 0.5 + 6 less up to 1
    EXPECT_EQ(company().randomCalled, draws + 1);
    EXPECT_NEAR(game->flags.scoreWithoutBrackets, 1.54, 1e-9);
    EXPECT_EQ(company().lastTopScore, 100);
}

TEST_F(GameRatingTest, AfterFourWeakGamesThePastIsForgotten) {
    company().lastTopScore = 100;
    company().lastTopScoreWeek = -1000;
    for (int i = 0; i < 4; ++i) addReleased(3);
    workOn("Engine", 0.5);
    rate();
    EXPECT_NEAR(company().lastTopScore, 15.4, 1e-9);
    EXPECT_TRUE(game->flags.topScoreDecreased);
}

TEST_F(GameRatingTest, SizeAndTechnologyLimitTheScore) {
    struct Case {
        const char* size;
        int office;
        std::int64_t fans;
        double techLevel;
        int experts;
        double highest;
    };
    static const Case cases[] = {
        {"small", 1, 0, 0, 0, 10},       {"small", 2, 0, 0, 0, 9}, {"medium", 2, 100000, 0, 0, 9},
        {"medium", 2, 100001, 0, 0, 10}, {"large", 3, 0, 0, 0, 7}, {"large", 3, 0, 3, 0, 10},
        {"aaa", 4, 0, 5, 0, 8.2},        {"aaa", 4, 0, 5, 3, 10},  {"aaa", 4, 0, 0, 1, 5.8},
    };
    static const std::string missions[] = {"Engine", "Gameplay", "Graphic"};
    for (const Case& test : cases) {
        game = makeGame();
        game->gameSize = test.size;
        game->flags.techLevel = test.techLevel;
        company().currentLevel = test.office;
        company().fans = test.fans;
        for (int i = 0; i < test.experts; ++i) {
            const auto expert = hire();
            expert->flags.expert = missions[i];
            game->flags.featureResponsibility[missions[i]] = expert->id;
        }
        EXPECT_DOUBLE_EQ(get<Reviews>().getMaxScorePossible(company(), *game), test.highest)
            << test.size << test.techLevel;
        EXPECT_EQ(game->flags.psEnabled, test.experts >= 2);
    }
}

}  // namespace
}  // namespace Quorvane::KVT
