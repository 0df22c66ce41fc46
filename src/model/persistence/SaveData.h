#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "model/GameManagerState.h"
#include "model/ProjectContract.h"
#include "model/UISettings.h"
#include "model/games/EngineType.h"
#include "model/persistence/SaveDataCompany.h"

namespace Quorvane::KVT {

// One saved game.
struct SaveData : SaveParts {
    using Item = std::shared_ptr<ResearchItem>;
    static constexpr int currentVersion = 7;

    std::shared_ptr<ProjectContract> currentContract;
    std::shared_ptr<EngineDevType> currentEngineDev;
    Item currentHwProject;
    std::vector<Item> currentResearches;
    Item currentRnDProject;
    GameManagerFlags flags;
    double gameTime = 0;
    double oldTimeModifier = 0;
    bool playerPause = false;
    std::optional<std::string> slot;
    int spawnedPoints = 0;
    GameManagerState state = GameManagerState::GameStarting;
    bool systemPause = false;
    double timeModifier = 0;
    UISettings uiSettings;
    int version = 0;
    std::vector<MissionXP> missionXP;
    Item currentFeature;
    std::optional<SaveDataCompany> company;
    std::vector<Feature> featureXP;
    std::optional<std::vector<CompanyFeature>> plannedFeatures;
    std::string appPlatform = "mobile";

    REFLECT(SaveData, currentContract, currentEngineDev, currentHwProject, currentResearches,
            currentRnDProject, flags, gameTime, oldTimeModifier, playerPause, slot, spawnedPoints, state,
            systemPause, timeModifier, uiSettings, version, missionXP, currentFeature, company, featureXP,
            plannedFeatures, appPlatform);
};

}  // namespace Quorvane::KVT
