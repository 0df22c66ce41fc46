#include "app/helpers/KVTExtensions.h"
#include "content/missions/Missions.h"
#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "model/games/EngineType.h"
#include "model/games/GameGenre.h"
#include "model/games/PlatformType.h"
#include "simulation/development/DevelopmentStage.h"
#include "simulation/development/GameConcept.h"
#include "simulation/development/ReleaseExperience.h"
#include "support/CompanyFixture.h"

namespace Quorvane::KVT {
namespace {

class GameDecisionsTest : public CompanyFixture {
protected:
    GameDecisionsTest() : game(startGame(get<GameGenre>().Action)) {
        engine.services.single<GameConcept>("GameConcept");
        manager->state = GameManagerState::Idle;
    }
    std::shared_ptr<PlatformType> platform(double costs) {
        const auto result = std::make_shared<PlatformType>();
        result->name = "Machine";
        result->developmentCosts = costs;
        return result;
    }
    std::shared_ptr<ResearchItem> feature(const std::string& category, int v) {
        const auto item = std::make_shared<ResearchItem>();
        item->id = category + std::to_string(v);
        item->category = category;
        item->v = v;
        return item;
    }

    Game& game;
    GameConcept concept_;
    DevelopmentStage stage;
    ReleaseExperience experience;
};

// --- the concept

TEST_F(GameDecisionsTest, TheCostsOfAConcept) {
    EXPECT_EQ(concept_.getCost(game, {}), 0);
    game.gameSize = "medium";
    EXPECT_EQ(concept_.getCost(game, {}), 150000);
    game.platforms = {platform(100000), platform(200000)};
    EXPECT_DOUBLE_EQ(concept_.getCost(game, {}), 652500);
    game.flags.mmo = true;
    EXPECT_DOUBLE_EQ(concept_.getCost(game, {}), 2610000);
    const auto graphics = feature("Graphic", 4);
    EXPECT_DOUBLE_EQ(concept_.getCost(game, {graphics}), 2610000 + GameConcept::getShare(game, *graphics));

    game.gameSize = "small";
    EXPECT_EQ(concept_.getFeatureCosts(game, {graphics}), 43000);  // 30,000 x 1.45, in whole thousands
    game.features = {graphics};
    EXPECT_EQ(concept_.getFeatureCosts(game, {graphics}), 0);
}

TEST_F(GameDecisionsTest, WhatCannotBeBuilt) {
    const auto gameling = KVTExtensions::findById(get<Platforms>().allPlatforms(), "Gameling");
    ASSERT_TRUE(gameling);
    EXPECT_FALSE(concept_.isComplete(company(), game));
    game.platforms = {gameling};
    EXPECT_TRUE(concept_.isComplete(company(), game));
    game.gameSize = "medium";
    EXPECT_TRUE(concept_.isComplete(company(), game));
    game.gameSize = "large";
    EXPECT_EQ(concept_.GetCompatibilityWarning(game), gameling->name + " does not support large games!");
    game.gameSize = "medium";
    game.flags.mmo = true;
    EXPECT_EQ(concept_.GetCompatibilityWarning(game), "MMO's cannot be small or medium.");
    game.gameSize = "large";
    game.platforms = {platform(0)};
    EXPECT_EQ(concept_.GetCompatibilityWarning(game), "");
    game.engine = std::make_shared<EngineType>();
    EXPECT_EQ(concept_.GetCompatibilityWarning(game), "Engine does not support MMO.");
    game.engine->convertedParts = {get<Research>().MMOSupport};
    EXPECT_EQ(concept_.GetCompatibilityWarning(game), "");
}

TEST_F(GameDecisionsTest, AConceptIsComparedWithEarlierGames) {
    const auto earlier = std::make_shared<Game>(company());
    earlier->topic = game.topic;
    earlier->genre = get<GameGenre>().RPG;
    company().trashedGames = {earlier};
    game.title = "Game #2";
    game.platforms = {nullptr, platform(1000)};
    const auto graphics = feature("Graphic", 1), sound = feature("Sound", 1);
    graphics->techLevel = 3;
    concept_.confirm(company(), "Game #2", {graphics, sound});
    EXPECT_FALSE(game.flags.hasCustomName);
    EXPECT_FALSE(game.flags.isNewTopic);
    EXPECT_TRUE(game.flags.isNewCombination);
    EXPECT_EQ(game.researchFactor, 2);
    EXPECT_EQ(game.flags.techLevel, 3);
    EXPECT_EQ(game.platforms.size(), 1u);
    EXPECT_EQ(game.features.size(), 2u);
}

TEST_F(GameDecisionsTest, APackNeedsAGameToExpand) {
    manager->flags.createPack = true;  // left over from a choice that the player cancelled
    concept_.confirm(company(), "For a publisher", {});
    EXPECT_FALSE(game.flags.isExtensionPack);
    game.sequelTo = "base";
    concept_.confirm(company(), "More of it", {});
    EXPECT_TRUE(game.flags.isExtensionPack);
}

// --- a stage

TEST_F(GameDecisionsTest, SlidersShareOutTheTime) {
    EXPECT_EQ(DevelopmentStage::ConvertToDisplayValues({100, 0, 0}), (std::vector<float>{80, 10, 10}));
    EXPECT_EQ(DevelopmentStage::ConvertToDisplayValues({0, 0, 0}),
              (std::vector<float>{33.333332f, 33.333332f, 33.333332f}));
}

TEST_F(GameDecisionsTest, AStagePaysForNewFeaturesAndLoadsPeopleWithWork) {
    game.gameSize = "medium";
    const auto missions = get<Missions>().Stage1Missions;
    for (const auto& mission : missions) game.flags.featureResponsibility[mission->id] = "0";
    const auto old = feature("Engine", 4), fresh = feature("Gameplay", 1);
    old->group = "graphic-type";  // paid with the concept
    game.features = {old};
    company().cash = 100000;
    EXPECT_DOUBLE_EQ(stage.getWorkload(player(), game, missions, {80, 10, 10}), 100);
    stage.confirm(missions, {100, 0, 0}, {old, fresh});
    EXPECT_EQ(company().cash, 90000);  // 5,000, twice as much in a medium game
    EXPECT_EQ(game.costs, 0) << "the prices of patches and shares follow from these";
    EXPECT_EQ(game.getFullCosts(), 10000) << "what the history shows";
    EXPECT_EQ(company().cashLog.back().label, "Dev. stage 1");
    EXPECT_EQ(game.features.size(), 2u);
    EXPECT_EQ(missions[0]->percentage, 80);
    EXPECT_EQ(player().flags.workload, 100);
    EXPECT_EQ(manager->uiSettings.stage1SliderValues, (std::vector<float>{100, 0, 0}));
    EXPECT_DOUBLE_EQ(stage.getWorkload(player(), game, missions, {80, 10, 10}), 200);
}

// --- what a game teaches

TEST_F(GameDecisionsTest, ExperienceOfAFirstGame) {
    const auto mission = get<Missions>().Stage1Missions[0];
    mission->percentage = 100;
    const auto done = std::make_shared<ResearchItem>();
    done->id = mission->id;
    done->missionType = "mission";
    game.featureLog = {done};
    game.flags.devTime = 100;
    game.flags.staffContribution["0"] = 50;
    player().flags.workload = 300;  // all that one person can do for a small game

    ReleaseReport report = experience.CalculateGameCompleteStats(company(), game);
    ASSERT_EQ(report.work.size(), 1u);
    EXPECT_NEAR(report.work[0].xpGain, 131.02, 0.005);
    EXPECT_EQ(report.staff[0].originalItem, &player());
    const double luck = MersenneTwister(0).random();
    EXPECT_DOUBLE_EQ(report.staff[0].xpGain, (80 + 32 * luck) * 0.5 * 0.75 * 1.5);
    EXPECT_EQ(company().randomCalled, 0);

    game.gameSize = "large";
    player().flags.workload = 0;
    game.flags.isNewTopic = game.flags.isNewCombination = true;
    report = experience.CalculateGameCompleteStats(company(), game);
    EXPECT_NEAR(report.bonusFactor, 1.8, 1e-9);
    EXPECT_NEAR(report.work[0].xpGain, 131.02 * 3.78, 0.02);
}

TEST_F(GameDecisionsTest, ALevelIsWorthARaise) {
    Character& worker = hireWorker();
    worker.experience = 0;
    game.flags.devTime = 1;
    game.flags.staffContribution["0"] = game.flags.staffContribution["1"] = 1;
    ReleaseReport report = experience.CalculateGameCompleteStats(company(), game);
    const LevelCalculator levels;
    for (auto& row : report.staff) row.xpGain = levels.getXpForLevel(row.level + 1);
    const ReleaseGains gains = experience.applyXpGains(company(), report);
    ASSERT_EQ(gains.raises.size(), 1u);  // the player pays no raise to himself
    EXPECT_EQ(gains.raises[0].staff.get(), &worker);
    EXPECT_GE(worker.salary, 10000);
    EXPECT_LE(worker.salary, 13000);
    EXPECT_EQ(company().randomCalled, 1);
    experience.announce(company(), gains);
    EXPECT_EQ(company().notifications.back()->header, "Salary increase");
}

}  // namespace
}  // namespace Quorvane::KVT
