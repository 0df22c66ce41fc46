#include <functional>

#include "content/research/Research.h"
#include "engine/data/Json.h"
#include "model/games/EngineType.h"
#include "model/games/PlatformType.h"
#include "model/persistence/SaveData.h"
#include "model/persistence/SaveText.h"
#include "support/Installations.h"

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

TEST_F(SaveCheckTest, AnEngineUnderWayIsMadeOfTheCataloguesOwnParts) {
    const auto sdk = engine::service<Research>().sdk;
    ASSERT_EQ(load([&](SaveData& d) { d.currentEngineDev = buildOf(*sdk); }), "");
    EXPECT_EQ(manager().currentEngineDev->parts.at(0), sdk) << "or it earns no licence fees";
}

}  // namespace
}  // namespace Quorvane::KVT
