#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "content/research/Research.h"
#include "model/games/EngineType.h"
#include "simulation/contracts/GenericProjectContracts.h"
#include "simulation/contracts/PublisherProjectContracts.h"
#include "support/InLanguage.h"
#include "support/MarketFixture.h"

namespace Quorvane::KVT {
namespace {

struct RunningWorkTest : MarketFixture {
    RunningWorkTest() {
        engine.services.single<GameConfig>("GameConfig");
        engine.services.single<ProjectContracts>("ProjectContracts");
        engine.services.single<GenericProjectContracts>("GenericProjectContracts");
        engine.services.single<PublisherProjectContracts>("PublisherProjectContracts");
    }
    Research& research = get<Research>();
};

TEST_F(RunningWorkTest, AContractMayBeMetInItsLastTick) {
    ProjectContract offer;
    offer.id = "genericContracts";
    offer.requiredD = 5;
    offer.weeksToFinish = 3;
    const auto endsWith = [&](double pointsLeft) {
        company().notifications.clear();
        manager->startContract(offer);
        manager->gameTime += 11999;
        manager->updateContractProgress();
        manager->currentContract->visualDRemaining = pointsLeft;
        manager->gameTime += 1;
        manager->updateContractProgress();
        return KVTExtensions::map(company().notifications, &Notification::header);
    };
    using Headers = std::vector<std::string>;
    EXPECT_EQ(endsWith(1), (Headers{"Contract Failed", "Contract Work"}));
    EXPECT_EQ(endsWith(0), Headers{"Contract Successful"}) << "the contractor writes only once";
    offer.penalty = -7000;
    const InLanguage arabic(InLanguage::Language::Arabic);
    company().flags.contractFinishedShown = false;
    endsWith(1);
    ASSERT_EQ(company().notifications.size(), 2u);
    EXPECT_TRUE(company().notifications[0]->text.ends_with("غرامة العقد: 7K"))
        << company().notifications[0]->text;
    EXPECT_TRUE(company().notifications[1]->text.starts_with("معك \u2068Bruno\u2069."))
        << company().notifications[1]->text;
}

TEST_F(RunningWorkTest, WhoeverThinksAsAContractEndsStopsWorkingToo) {
    ProjectContract offer;
    offer.id = "genericContracts";
    offer.requiredD = offer.weeksToFinish = 3;
    manager->startContract(offer);
    player().tick();
    ASSERT_TRUE(player().state == CharacterState::WorkOnContract && player().working);
    player().currentAnimation = Character::animationNameThinking;
    manager->currentContract->visualDRemaining = 0;
    manager->updateContractProgress();
    player().tick();
    EXPECT_TRUE(player().isIdle() && !player().working);
}

TEST_F(RunningWorkTest, FinishedResearchIsALetterOnlyInTheGarage) {
    manager->uiSettings.selectedChar = player().id;
    const auto letters = [&](const Research::Item& item) {
        company().notifications.clear();
        company().availableResearch = {item};
        manager->doResearch(*item, "research");
        manager->finishResearch(player());
        EXPECT_EQ(company().researchCompleted.back(), item);
        EXPECT_TRUE(player().isIdle() && manager->currentResearches.empty());
        return std::ranges::count(company().notifications, "Research complete", &Notification::header);
    };
    EXPECT_EQ(letters(research.mono), 1);
    company().currentLevel = 2;
    EXPECT_EQ(letters(research.stereo), 0);
}

TEST_F(RunningWorkTest, AnEngineIsFinishedByItsLastPointAndItsPartsCountOnce) {
    for (const std::size_t built : {0u, 1u}) {
        manager->createEngine("Motor", {research.TwoDGraphicsV2, research.saveGame});
        manager->increaseDisplayEnginePoints(&player(), int(manager->currentEngineDev->technologyPoints) - 1);
        manager->finishEngine();
        EXPECT_EQ(company().engines.size(), built);
        manager->increaseDisplayEnginePoints(&player(), 1);
        manager->finishEngine();
        ASSERT_EQ(company().engines.size(), built + 1);
        EXPECT_EQ(company().engines.back()->techLevel, research.TwoDGraphicsV2->techLevel);
        EXPECT_EQ(company().engineParts.size(), 2u);
    }
}

TEST_F(RunningWorkTest, AGameThatIsNotMadeLeavesItsHypeToTheNext) {
    company().conferenceHype = 100;
    company().flags.nextGameHypeBonus = 50;
    for (int i = 0; i < 3; ++i) {
        EXPECT_EQ(company().createNewGame()->hypePoints, 150);
        EXPECT_EQ(company().conferenceHype, 33);
        manager->gameDefinitionCancelled();
    }
}

TEST_F(RunningWorkTest, AnAbandonedEngineLeavesNoTraceInTheNextOne) {
    const Research::Item part = research.TwoDGraphicsV2;
    for (int i = 0; i < 2; ++i) {
        manager->createEngine("Motor", {part});
        manager->increaseDisplayEnginePoints(&player(), 1);
        EXPECT_EQ(part->efficiencyPoints.size(), 1u);
        manager->currentEngineDev = nullptr;
    }
}

TEST_F(RunningWorkTest, ThePreparationShowsAsProgressOnlyWhileItRuns) {
    Game& game = startGame(get<GameGenre>().Action);
    workItem("preparation", 1000)->progress = 0.81;
    EXPECT_DOUBLE_EQ(manager->GameManager::getCurrentGameProgress(), 0.05);
    game.featureLog.push_back(std::exchange(manager->currentFeature, nullptr));
    EXPECT_EQ(manager->GameManager::getCurrentGameProgress(), 0);
}

}  // namespace
}  // namespace Quorvane::KVT
