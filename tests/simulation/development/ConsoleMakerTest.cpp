#include "simulation/development/ConsoleMaker.h"

#include "content/research/Research.h"
#include "model/games/PlatformType.h"
#include "support/CompanyFixture.h"

using namespace Quorvane::KVT;

using ConsoleMakerTest = CompanyFixture;

TEST_F(ConsoleMakerTest, CostsRiseWithQualityAndParts) {
    const struct {
        double budget, millions;
    } cases[] = {{0, 11}, {0.25, 12}, {0.5, 15}, {0.75, 20}, {0.9, 25}, {1, 30}};
    for (const auto& expected : cases)
        EXPECT_EQ(getConsoleCosts(expected.budget, {}), expected.millions * 1000000) << expected.budget;
    const auto part = std::make_shared<ResearchItem>();
    part->engineCost = 70000;
    EXPECT_EQ(getConsoleCosts(0, {part}), 18000000);
}

TEST_F(ConsoleMakerTest, BodiesComeAgainOnceAllHaveBeenUsed) {
    auto& used = company().flags.boolFlags;
    const auto offer = [&] {
        std::string bodies;
        for (const auto& console : getUnusedCustomConsoles(company()))
            bodies += std::to_string(console.id) + "/" + std::to_string(console.variation) + " ";
        return bodies;
    };
    EXPECT_EQ(offer(), "1/1 1/2 1/3 2/1 2/2 2/3 ");
    used["console1Used"] = used["console2Used"] = true;
    EXPECT_EQ(offer(), "3/1 3/2 3/3 4/1 4/2 ");
    used["console3Used"] = used["console4Used"] = true;
    EXPECT_EQ(offer(), "1/1 1/2 1/3 2/1 2/2 2/3 ");
}

TEST_F(ConsoleMakerTest, SuitsWhatTheCompanyHasNotDone) {
    ConsoleMaker maker;
    for (int i = 0; i < 3; ++i) {
        auto game = std::make_shared<Game>(company());
        game->genre = get<GameGenre>().Action;
        game->targetAudience = "young";
        company().gameLog.push_back(game);
    }
    EXPECT_EQ(maker.getCalculatedPlatformGenreWeightings(company()).weights,
              std::vector<double>({0.7, 1, 1, 1, 1, 1}));
    EXPECT_EQ(ConsoleMaker::getCalculatedPlatformAudienceWeightings(company()).weights,
              std::vector<double>({1, 0.8, 0.8}));
}

TEST_F(ConsoleMakerTest, SucceedsByItsTechnologyItsQualityAndItsParts) {
    company().availablePlatforms = {std::make_shared<PlatformType>()};
    company().availablePlatforms[0]->techLevel = 4;
    const std::vector<std::string> parts{"CoOp", "SkillTrees"};
    const struct {
        int techLevel;
        double quality;
        std::vector<std::string> parts;
        double success;
    } cases[] = {{4, 0.4, parts, 1.021}, {4, 1, parts, 1.063}, {4, 0.4, {}, 0.77}, {2, 0, {}, 0.42}};
    for (const auto& expected : cases) {
        ResearchItem project;
        project.techLevel = expected.techLevel;
        project.qF = expected.quality;
        project.features = expected.parts;
        EXPECT_NEAR(ConsoleMaker().make(company(), project, 1)->successFactor, expected.success, 1e-9);
    }
}

TEST_F(ConsoleMakerTest, RefusesWhatWouldNeverBeFinishedOrSold) {
    engine.services.single<ConsoleMaker>("ConsoleMaker");
    const Research& research = get<Research>();
    const ResearchItem sound = planConsole(company(), "Moonbox", {}, 1, {research.surround});
    const ResearchItem whole = planConsole(company(), "Moonbox", {}, 1, {research.ThreeDGraphicsV2});
    ResearchItem unknownPart = whole, noLevel = whole, noReference = whole;
    unknownPart.features.push_back("gone");
    noLevel.techLevel.reset();
    noReference.techLevel = -1;
    EXPECT_TRUE(ConsoleMaker().canMake(whole));
    const std::size_t platforms = company().licencedPlatforms.size();
    for (const ResearchItem& project : {sound, unknownPart, noLevel, noReference}) {
        manager->startProject(project);
        EXPECT_FALSE(manager->currentHwProject);
        manager->currentHwProject = std::make_shared<ResearchItem>(project);  // as from a shared save
        manager->finishProject(manager->currentHwProject);
        EXPECT_FALSE(manager->currentHwProject);
        EXPECT_EQ(company().licencedPlatforms.size(), platforms);
    }
}
