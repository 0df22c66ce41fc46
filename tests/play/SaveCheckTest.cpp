#include <functional>

#include "content/research/Research.h"
#include "engine/data/Json.h"
#include "engine/ui/Label.h"
#include "model/games/EngineType.h"
#include "model/games/PlatformType.h"
#include "model/persistence/SaveData.h"
#include "model/persistence/SaveText.h"
#include "support/Installations.h"
#include "ui/toolkit/controls/KVTFilledImage.h"

// Saves that are well-formed but make no sense, loaded into the running game. tools/mutate finds more.
namespace Quorvane::KVT {
namespace {

struct SaveCheckTest : Installations {
    using Change = std::function<void(SaveData&)>;

    SaveCheckTest() { found("Moonlit"); }

    // Tells why the stored game was refused after that change; empty if it was loaded.
    std::string load(const Change& change) {
        SaveData data = fromSaveText(storedSave());
        change(data);
        store().saveToSlotAsync("2", toSaveText(data), {}, {});
        std::optional<std::string> result;
        manager().reload(
            "2", [&] { result = ""; }, [&](const std::string& reason) { result = reason; }, true);
        driver().untilArrived("the load", [&] { return result.has_value(); });
        return *result;
    }
    static std::string runningGame() { return toSaveText(manager().getCurrentGamePersistableData()); }
    static std::shared_ptr<EngineDevType> buildOf(const ResearchItem& part) {
        const auto copy = std::make_shared<ResearchItem>(part);
        return std::make_shared<EngineDevType>(EngineDevType{"Kite", 0, 0, 50, 50, 50, {copy}, copy});
    }
};

TEST_F(SaveCheckTest, WhatCannotBePlayedIsRefusedAndChangesNothing) {
    const std::pair<const char*, Change> cases[] = {
        {"state: ", [](SaveData& d) { d.company->currentGame.reset(); }},
        {"state: ", [](SaveData& d) { d.company->currentGame->platforms.clear(); }},
        {"state: ", [](SaveData& d) { d.state = GameManagerState::GameDefinition; }},
        {"currentFeature.id", [](SaveData& d) { d.currentFeature->id = "gone"; }},
        {"plannedFeatures[0].id", [](SaveData& d) { d.plannedFeatures->at(0).id = "gone"; }},
        {"featureLog[1].id", [](SaveData& d) { d.company->currentGame->featureLog.at(1).id = "gone"; }},
        {"featureLog[0].missionType",
         [](SaveData& d) { d.company->gameLog.at(0).featureLog.at(0).missionType = ""; }},
        {"lastUpdate", [](SaveData& d) { d.company->currentGame->featureLog.at(0).lastUpdate = -1; }},
        {"currentEngineDev.parts", [](SaveData& d) { d.currentEngineDev = buildOf({}); }},
        {"company.engines", [](SaveData& d) { d.company->engines.reset(); }},
        {"currentZone", [](SaveData& d) { d.company->flags.currentZone = 3; }},
        {"progressF", [](SaveData& d) { d.company->hwCrew.emplace(1).at(0).state.progressF = 20000; }},
        {"spawnedPoints[0].id", [](SaveData& d) { d.company->staff->at(0).spawnedPoints.at(0).id = -1; }},
        {"progress", [](SaveData& d) { d.currentFeature->progress = 1e300; }},
        {"findStaffData.seed", [](SaveData& d) { d.uiSettings.findStaffData.emplace().seed = -1; }},
        {"findStaffData.ratio", [](SaveData& d) { d.uiSettings.findStaffData.emplace().ratio = 1e9; }},
        {"findStaffData.slot", [](SaveData& d) { d.uiSettings.findStaffData.emplace().slot = 7; }},
        {"contractssmall.seed",
         [](SaveData& d) { d.company->flags.projectContractSettings["contractssmall"].seed = -1; }},
        {"currentContract.rF",
         [](SaveData& d) { (d.currentContract = std::make_shared<ProjectContract>())->rF = 1e300; }},
        {"updates[0].p",
         [](SaveData& d) {
             d.company->staff->at(0).visual.currentTraining = {0, {{2e9, "d", 0}}};
         }},
        {"missionXP[4].percentage", [](SaveData& d) { d.missionXP.at(4).percentage = 1e300; }},
        {"researchFactor", [](SaveData& d) { d.company->currentGame->researchFactor = 1e300; }},
        {"currentFeature.duration", [](SaveData& d) { d.currentFeature->duration = 1e300; }},
        {"notifications[0].text",
         [](SaveData& d) {
             std::string pages;
             for (int i = 0; i < 100'000; ++i) pages += Notification::pageBreak;
             d.company->notifications->push_back(std::make_shared<Notification>("News", pages));
         }},
    };
    const std::string before = runningGame();
    for (const auto& [place, change] : cases) {
        const std::string reason = load(change);
        EXPECT_NE(reason.find(place), reason.npos) << place << " in: " << reason;
        EXPECT_TRUE(runningGame() == before) << place;
    }
}

TEST_F(SaveCheckTest, WhatHasAHarmlessReadingKeepsTheCompany) {
    const auto change = [](SaveData& d) {
        d.playerPause = true;
        d.oldTimeModifier = 0;
        for (SaveDataGame* game : {&*d.company->currentGame, &d.company->gameLog.at(0)}) {
            game->topic = game->genre = game->platforms.at(0) = "gone";
            game->flags.sequelsTooClose = true;
        }
        d.company->sideNotifications.spawnedNotifications.emplace_back();
        d.company->notifications->push_back(std::make_shared<Notification>(Notification::tagFeatureList));
        d.currentHwProject = std::make_shared<ResearchItem>();
        d.currentHwProject->id = "custom console";
        d.currentHwProject->startPoints = d.currentHwProject->remainingPoints = 10;
    };
    ASSERT_EQ(load(change), "");
    EXPECT_FALSE(manager().currentHwProject) << "a console without a tech level";
    player().confirm("PanelDevelopmentStage", "stage");
    player().releaseGame();
    const SaveDataGame released = fromSaveText(runningGame()).company->gameLog.back();
    EXPECT_EQ(released.topic, "gone") << "for the day that the catalogue has it again";
    EXPECT_GT(released.totalSales, 0);
}

TEST_F(SaveCheckTest, WhatHasGrownTooLargeIsCutBackAndGoesOnGrowing) {
    const auto change = [](SaveData& d) {
        d.gameTime = 1e300;  // far ahead of the company's week
        d.company->randomCalled = 2'000'000'000;
        d.company->staff->at(0).dF = 1e300;
        d.company->staff->at(0).spawnedPoints.resize(3'000);
        d.company->cashLog.resize(3'000, {1, "Sales"});
        d.company->gameLog.at(0).so = true;  // or each would have a card over the office
        d.company->gameLog.resize(2'100, d.company->gameLog.at(0));
        d.company->gameLog.back().title = "Moon";
        d.company->flags.lastRandomEventId.resize(1'000'000, 'x');
        d.company->availablePlatforms.resize(1'500, d.company->licencedPlatforms.at(0));
        d.company->features->resize(1'500, d.company->features->at(0));
        auto& missions = d.company->currentGame->featureLog;
        missions.resize(1'500, missions.at(1));
        const auto message = std::make_shared<Notification>("News", "Text");
        d.company->activeNotifications->resize(1'500, message);
    };
    ASSERT_EQ(load(change), "");
    const double week = manager().company->currentWeek;
    EXPECT_EQ(week, manager().getCurrentWeekFractional());
    EXPECT_EQ(manager().company->gameLog.back()->title, "Moon");
    EXPECT_LT(manager().company->gameLog.size(), 2'100u);
    EXPECT_LT(manager().company->availablePlatforms.size() + manager().company->features.size(), 100u);
    EXPECT_LT(manager().company->currentGame->featureLog.size(), 20u);
    EXPECT_LE(manager().company->activeNotifications.size(), 100u);
    driver().wait(2);
    EXPECT_GT(manager().company->currentWeek, week);
    EXPECT_NO_THROW(fromSaveText(runningGame()));
}

TEST_F(Installations, TheFirstGameOfAStartMayHaveMoreSideMessagesThanPlaces) {
    start();
    player().untilLoaded();
    SaveData data = fromSaveText(storedSave());
    for (int i = 0; i < 7; ++i)
        data.company->sideNotifications.spawnedNotifications.push_back(
            {std::make_shared<Notification>("News", "Text"), 0});
    writeFile("local_slot_1.txt", toSaveText(data));
    start();
    player().continueGame();
    EXPECT_EQ(manager().company->name, "Copper Kite");
}

TEST_F(SaveCheckTest, AnEngineUnderWayIsMadeOfTheCataloguesOwnParts) {
    const auto sdk = engine::service<Research>().sdk;
    ASSERT_EQ(load([&](SaveData& d) {
                  d.currentEngineDev = buildOf(*sdk);
                  d.currentEngineDev->progress = 0.4;
                  d.company->currentGame.reset();
                  d.currentFeature.reset();
                  d.plannedFeatures.reset();
                  d.state = GameManagerState::Idle;
              }),
              "");
    EXPECT_EQ(manager().currentEngineDev->parts.at(0), sdk) << "or it earns no licence fees";
    driver().wait(0.2);
    EXPECT_FLOAT_EQ(driver().find("PanelGameStats/progressBar").get<KVTFilledImage>()->Fill(), 0.4f);
    EXPECT_EQ(driver().find("PanelGameStats/textState").get<engine::Label>()->text, sdk->name);
}

}  // namespace
}  // namespace Quorvane::KVT
