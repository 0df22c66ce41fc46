#include <set>

#include "app/resources/AbstractImageResource.h"
#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "engine/ui/Label.h"
#include "office/people/CharacterOverlay.h"
#include "office/stage/GameCamera.h"
#include "office/stage/WaterCoolerPlayer.h"
#include "play/BusyOffice.h"
#include "support/Fakes.h"
#include "support/HostTest.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/main/office/PanelGameStats.h"
#include "ui/toolkit/hud/WidgetGameStatsCounter.h"

namespace Quorvane::KVT {
namespace {

struct OfficeTest : HostTest {
    void flyFor(double seconds) {
        office.driver.until("points fly", [&] { return pending() > 3; });
        office.driver.wait(seconds);
    }
    int pending() const {
        int count = 0;
        for (const auto& member : office.company().staff) count += int(member->spawnedPoints.size());
        return count;
    }
    int landed() const {
        const Game& game = *office.company().currentGame;
        return game.designPoints + game.technologyPoints + game.bugs + office.company().researchPoints;
    }
    // Nobody begins anything new, and all that flies lands.
    int landedInTheEnd() {
        office.manager->currentFeature = nullptr;
        office.manager->plannedFeatures.clear();
        for (const auto& member : office.company().staff) member->state = CharacterState::Idle;
        office.driver.wait(5);
        EXPECT_EQ(pending(), 0);
        EXPECT_EQ(office.manager->spawnedPoints, 0);
        return landed();
    }

    BusyOffice office{host, 3};
};

using HeadquartersTest = HostTest;

TEST_F(HeadquartersTest, IsRebuiltWhileAGameHasNoPlatformYet) {
    BusyOffice headquarters(host, 4);
    headquarters.developGame();
    headquarters.company().currentGame->platforms.assign(3, nullptr);
    headquarters.visuals->reset();
    headquarters.company().currentGame->platforms.clear();
}

TEST_F(HeadquartersTest, HaveNoPlaceForAnAirConditioningThatWasOfferedBeforeTheMove) {
    BusyOffice office(host, 4);
    for (const int level : {3, 4}) {
        office.company().currentLevel = level;
        office.visuals->loadStage();
        office.visuals->installAirCon();
        EXPECT_EQ(office.driver.seek("airCon") != nullptr, level == 3);
    }
}

TEST_F(HeadquartersTest, HoldTheLargePicturesOfTheShownOfficeOnly) {
    BusyOffice office(host, 2);
    const auto held = [&] {
        std::set<std::string> keys;
        for (SpriteRendererResource* holder : root.all<SpriteRendererResource>())
            if (holder->IsLoaded()) keys.insert(holder->ResourceKey());
        return keys;
    };
    const auto picturesOf = [](int level) {
        const auto keys = engine::service<ResourceKeys>().getLevelResources({level});
        return std::set(keys.begin(), keys.end());
    };
    EXPECT_EQ(held(), picturesOf(2));
    office.company().currentLevel = 3;
    office.visuals->nextLevel();
    office.driver.until("the move is over", [&] { return !engine::service<UI>().isTransitionVisible(); });
    EXPECT_EQ(held(), picturesOf(3));
}

TEST_F(HeadquartersTest, TheWaterCoolerBubblesOnlyWhereItStands) {
    BusyOffice office(host, 1);
    auto* cooler = root.all<WaterCoolerPlayer>().at(0);
    office.visuals->playWaterCooler();
    office.company().currentLevel = 2;
    office.visuals->loadStage();
    EXPECT_FALSE(cooler->isPlaying()) << "what was researched in the garage";
    office.visuals->playWaterCooler();
    EXPECT_TRUE(cooler->isPlaying());
    office.driver.wait(2);
    EXPECT_FALSE(cooler->isPlaying());
}

TEST_F(OfficeTest, WorkBeginsWithTyping) {
    office.developGame();
    const auto isTyping = [](const auto& member) { return member->currentAnimation == "typing"; };
    const auto& item = *office.manager->currentFeature;
    while (!std::ranges::any_of(office.company().staff, isTyping)) {
        ASSERT_EQ(item.progress, 0);
        host.frame();
    }
    office.driver.wait(0.5);
    EXPECT_GT(item.progress, 0);
}

TEST_F(OfficeTest, PointsCountWhenTheirBubblesLand) {
    office.developGame();
    office.driver.until("points fly", [&] { return office.manager->spawnedPoints > 0; });
    EXPECT_EQ(landed(), 0);
    for (int frame = 0; frame < 300; ++frame) {
        ASSERT_EQ(office.manager->spawnedPoints, pending()) << frame;
        host.frame();
    }
    EXPECT_GT(landed(), 0);
}

TEST_F(OfficeTest, PointsAreNotExplainedDuringThePreparation) {
    const auto tutorial = std::make_shared<FakeTutorial>();
    engine::services().instance<Tutorial>("fake", tutorial);
    office.developGame();
    const auto isExplainedDuring = [&](const char* missionType) {
        const auto& points = office.company().currentGame->designPoints;
        const auto before = points;
        office.driver.until("a point lands", [&] {
            if (const auto& item = office.manager->currentFeature) item->missionType = missionType;
            return points > before;
        });
        return std::ranges::count(tutorial->shown, "gamePoints") > 0;
    };
    EXPECT_FALSE(isExplainedDuring("preparation"));
    EXPECT_TRUE(isExplainedDuring("mission"));
}

TEST_F(OfficeTest, ASaveKeepsThePointsInFlight) {
    office.developGame();
    for (const double moment : {0.0, 0.7}) {
        flyFor(moment);
        const int known = landed() + pending(), flying = pending();
        office.reload();
        EXPECT_EQ(office.manager->spawnedPoints, flying);
        EXPECT_EQ(landed() + pending(), known);
    }
    const int known = landed() + pending();
    EXPECT_EQ(landedInTheEnd(), known);
}

TEST_F(OfficeTest, WorkIsCompletedThoughSomeOfItsPointsLeftWithAFiredMember) {
    const auto completes = [&](std::string_view point, const std::function<bool()>& isComplete) {
        const std::shared_ptr<Character> leaver = office.company().staff.back();
        office.driver.until(
            "a point flies",
            [&] { return std::ranges::count(leaver->spawnedPoints, point, &SpawnedPoint::type); }, 60);
        leaver->fire();
        bool isLoaded = false;
        office.manager->testSaveLoad([&] { isLoaded = true; });
        office.driver.until("the game is loaded", [&] { return isLoaded; });
        office.driver.until("the work is complete", isComplete, 300);
    };
    office.manager->createEngine("Kite", {engine::service<Research>().stereo});
    completes("e", [&] { return !office.company().engines.empty(); });

    ProjectContract offer;
    offer.id = "genericContracts";
    offer.requiredD = offer.requiredT = 20;
    offer.weeksToFinish = 1000;
    office.manager->startContract(offer);
    completes("d", [&] { return !office.manager->currentContract; });
}

TEST_F(OfficeTest, AfterALoadTheProjectBarShowsWhatIsDeveloped) {
    const auto isProjectShownAfterALoad = [this] {
        office.company().staff[0]->spawnedPoints = {{3000, 1, "r", office.manager->gameTime, 0}};
        office.manager->spawnedPoints = 1;
        bool isLoaded = false;
        office.manager->testSaveLoad([&] { isLoaded = true; });
        office.driver.until("the game is loaded", [&] { return isLoaded; });
        return engine::service<PanelGameStats>().containerProject->isActiveSelf();
    };
    EXPECT_FALSE(isProjectShownAfterALoad()) << "only a research point flies";
    office.manager->transitionToState(GameManagerState::CreateGame);
    EXPECT_FALSE(isProjectShownAfterALoad()) << "a concept is no project yet";
    office.manager->gameDefinitionCancelled();
    Game& game = office.developGame();
    game.platforms = {engine::service<Platforms>().allPlatforms().at(0)};
    game.designPoints = 12;
    EXPECT_TRUE(isProjectShownAfterALoad());
    const std::string& design = engine::service<PanelGameStats>().widgetStatDesign->textCounter->text;
    EXPECT_EQ(design, "12");
    engine::service<PanelGameStats>().endDevelopment();
    office.visuals->updatePoints();  // for a laboratory, while the game waits for its release
    EXPECT_EQ(design, "0");
}

TEST_F(OfficeTest, PeopleComeAndGoWhilePointsFly) {
    office.developGame();
    flyFor(0.2);
    const int known = landed() + pending();
    const std::shared_ptr<Character> leaver = office.company().staff.back();
    leaver->fire();
    Character& successor = office.hire();
    office.visuals->reloadAllCharacters();
    successor.startAnimations();
    office.visuals->nextLevel();
    office.driver.wait(0.1);
    EXPECT_TRUE(office.manager->isGamePaused());
    office.driver.until(
        "the office has moved", [&] { return !office.manager->isGamePaused(); }, 600);
    EXPECT_EQ(landedInTheEnd(), known);
    EXPECT_TRUE(leaver->spawnedPoints.empty());
    EXPECT_TRUE(office.visuals->getCharacterOverlay(successor, true));
    EXPECT_FALSE(office.visuals->getCharacterOverlay(*leaver, true));
}

TEST_F(OfficeTest, AMemberOnVacationStaysFadedAcrossALoad) {
    const auto opacity = [this] {
        const auto* overlay = office.visuals->getCharacterOverlay(*office.company().staff[1], true);
        return overlay->saveState().sitBackAnimation->alpha;
    };
    office.company().staff[1]->efficiency = 0.1;
    office.company().staff[1]->goOnVacation();
    office.driver.wait(2);
    ASSERT_EQ(opacity(), 0.5);
    office.reload();
    office.driver.frames(5);
    EXPECT_EQ(opacity(), 0.5);
}

}  // namespace
}  // namespace Quorvane::KVT
