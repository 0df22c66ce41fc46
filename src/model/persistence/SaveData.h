#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "model/EngineType.h"
#include "model/ProjectContract.h"
#include "model/persistence/SaveDataCompany.h"

namespace Quorvane::KVT {

// The state of the development of a game.
enum class GameManagerState {
    GameStarting,
    Idle,
    CreateGame,
    GameDefinition,
    PickWorkItems,
    ExecuteWorkItems,
    ReleaseGame
};
ENUM_NAMES(GameManagerState, GameStarting, Idle, CreateGame, GameDefinition, PickWorkItems, ExecuteWorkItems,
           ReleaseGame);

struct GameManagerFlags {
    bool selectGameActive = false;  // the player chooses a released game for a sequel or a pack
    bool createPack = false;
    float gameLengthModifier = 1.16667f;
    bool sequel = false;
    std::string selectedGameId;
    bool achievementsDisabled = false;
    REFLECT(GameManagerFlags, selectGameActive, createPack, gameLengthModifier, sequel, selectedGameId,
            achievementsDisabled);
};

// A running search for staff.
struct FindStaffData {
    double costs = 0, ratio = 0;
    std::optional<double> seed;
    int slot = 0;  // the desk to fill
    double startWeek = 0, targetWeek = 0;
    std::string tests;
    REFLECT(FindStaffData, costs, ratio, seed, slot, startWeek, targetWeek, tests);
};

// The player's last choices on the screens.
struct UISettings {
    std::string selectedChar;  // the staff member that commands apply to
    std::vector<float> stage1SliderValues, stage2SliderValues, stage3SliderValues;
    std::vector<std::string> selectedGameFeatures, selectedConsoleFeatures;
    std::optional<FindStaffData> findStaffData;
    std::string selectedContractType;
    std::vector<std::string> selectedEngineParts;
    REFLECT(UISettings, selectedChar, stage1SliderValues, stage2SliderValues, stage3SliderValues,
            selectedGameFeatures, selectedConsoleFeatures, findStaffData, selectedContractType,
            selectedEngineParts);
};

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
