#include "app/helpers/CompressionTools.h"
#include "app/helpers/KVTExtensions.h"
#include "content/Content.h"
#include "content/missions/Missions.h"
#include "engine/data/Json.h"
#include "engine/services/Assets.h"
#include "engine/services/Files.h"
#include "model/Company.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SaveGameData.h"
#include "model/persistence/backends/DataStoreEditorCloudMockup.h"
#include "play/FullDisk.h"
#include "simulation/CompanyFounding.h"
#include "simulation/manager/GameManager.h"
#include "support/ApplicationTest.h"
#include "support/Fakes.h"

namespace Quorvane::KVT {
namespace {

struct SavedGamesTest : ApplicationTest {
    SavedGamesTest() {
        bind<Tutorial, FakeTutorial>();
        bind<Media, FakeMedia>();
        bind<Achievements, FakeAchievements>();
        bind<DecisionNotifications, FakeDecisionNotifications>();
        untilScenesStand();
        loadContent(engine::service<engine::Assets>());
        manager->_setupNewGame();
        manager->foundCompany({.companyName = "Copper Kite", .playerName = "Robin Vale"});
    }
    template <class Service, class Fake>
    void bind() {
        engine::services().instance<Service>("fake", std::make_shared<Fake>());
    }
    // Tells how it went.
    std::string save(const std::string& slot) {
        std::string result;
        manager->save(
            slot, [&] { result += "saved"; }, [&](auto&) { result += "failed"; }, true, true);
        driver.frames(20);
        return result;
    }
    std::string reload(const std::string& slot) {
        std::string result;
        manager->reload(
            slot, [&] { result += "loaded"; }, [&](const std::string& message) { result += message; }, false);
        driver.until("the slot is read", [&] { return !result.empty(); });
        return result;
    }

    engine::Inject<GameManager> manager;
    engine::Inject<DataStore> store;
    engine::Inject<Missions> missions;
};

TEST_F(SavedGamesTest, AGameComesBackAsItWas) {
    manager->gameTime = 41000;
    manager->company->cash = 12345;
    missions->Stage1Missions[0]->percentage = 80;
    missions->Stage1Missions[0]->experience = 150;
    manager->flags.achievementsDisabled = true;
    EXPECT_EQ(save("2"), "saved");

    manager->_setupNewGame();
    EXPECT_FALSE(manager->flags.achievementsDisabled) << "a new company earns its own";
    missions->Stage1Missions[0]->percentage = 10;
    const double idBefore = manager->gameId;
    EXPECT_EQ(reload("2"), "loaded");
    EXPECT_EQ(manager->company->name, "Copper Kite");
    EXPECT_EQ(manager->company->cash, 12345);
    EXPECT_EQ(manager->gameTime, 41000);
    EXPECT_EQ(manager->state, GameManagerState::Idle);
    EXPECT_EQ(missions->Stage1Missions[0]->percentage, 80);
    EXPECT_EQ(missions->Stage1Missions[0]->experience, 150);
    EXPECT_TRUE(manager->flags.achievementsDisabled);
    EXPECT_NE(manager->gameId, idBefore);
    EXPECT_EQ(manager->_timeModifier, 1);
}

TEST_F(SavedGamesTest, TheListOfSlots) {
    for (const char* slot : {"3", "1", "auto"}) {
        if (slot != std::string("auto")) manager->company->uid = slot;  // another company
        EXPECT_EQ(save(slot), "saved");
        driver.wait(2);
    }
    store->setValue("4", "{\"slot\":");  // a damaged summary without a game is left out
    const auto slots = KVTExtensions::map(manager->getSaveGames(), &SaveGameData::slot);
    EXPECT_EQ(slots, (std::vector<std::string>{"auto", "1", "3"}));
    EXPECT_EQ(manager->getGameToContinue()->slot, "auto");
    EXPECT_EQ(manager->getSaveGames()[1].companyName, "Copper Kite");
}

TEST_F(SavedGamesTest, ADamagedSlotIsToldAndKept) {
    const std::string damaged = "{\"company";
    store->saveToSlotAsync("1", damaged, {}, {});
    EXPECT_TRUE(reload("1").starts_with("This save slot is corrupt"));
    save("1");
    EXPECT_EQ(engine::readText(folder.path / "damaged_local_slot_1.txt"), damaged);
    EXPECT_EQ(reload("1"), "loaded");
}

TEST_F(SavedGamesTest, TheDevelopersCloudKeepsItsFilesApartAndUnpacksThem) {
    DataStoreEditorCloudMockup cloud;
    std::string answers;
    const auto note = [&](const std::string& text) { answers += text + ";"; };
    const std::string packed = engine::toJson(CompressedSaveData{CompressionTools::CompressAsString("game")});
    for (const std::string& text : {packed, std::string("plain")}) {
        cloud.saveTextToFile(
            "slot_1", text, [&] { cloud.readTextFromFile("slot_1", note, note); }, note);
        driver.frames(3);
    }
    cloud.Disable();
    cloud.readTextFromFile("slot_1", note, note);
    EXPECT_EQ(answers, "game;plain;Cloud service disabled;");
    EXPECT_FALSE(store->getLocalSlot("1"));
}

TEST_F(SavedGamesTest, AFullDiskFailsAndKeepsTheOldSummary) {
    save("1");
    const FullDisk full;
    manager->company->cash = 5;
    EXPECT_EQ(save("1"), "failed");
    EXPECT_EQ(manager->getSaveGames()[0].cash, 70000);
}

}  // namespace
}  // namespace Quorvane::KVT
