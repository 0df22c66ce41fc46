#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "model/ResearchItem.h"
#include "model/staff/Character.h"

namespace Quorvane::KVT {

// What a save keeps of a staff member. Its research is not here: the running researches name their people.
struct SaveDataCharacter {
    std::optional<int> boostLevel;
    double boostRechargeProgress = 0, bugFixingDelta = 0, relaxDelta = 0;
    int slot = 0;
    ContractProgressType contractProgress;
    std::string currentAnimation;
    std::shared_ptr<ResearchItem> currentFeature;
    double dF = 0, dLeft = 0, efficiency = 0;
    EngineProgressType engineProgress;
    std::optional<double> experience;
    CharacterFlagsType flags;
    std::string id;
    int maxBoostLevel = 0;
    std::string name, nextAnimation;
    bool onFire = false;
    double qualityF = 0, researchF = 0, rLeft = 0, salary = 0;
    Sex sex = Sex::male;
    double speedF = 0;
    CharacterState state = CharacterState::Idle;
    double tF = 0, tLeft = 0;
    CharacterOverlaySaveState visual;
    bool working = false;
    std::vector<SpawnedPoint> spawnedPoints;

    REFLECT(SaveDataCharacter, boostLevel, boostRechargeProgress, bugFixingDelta, relaxDelta, slot,
            contractProgress, currentAnimation, currentFeature, dF, dLeft, efficiency, engineProgress,
            experience, flags, id, maxBoostLevel, name, nextAnimation, onFire, qualityF, researchF, rLeft,
            salary, sex, speedF, state, tF, tLeft, visual, working, spawnedPoints);
    NULL_WHEN_EMPTY(currentAnimation, nextAnimation);
};

}  // namespace Quorvane::KVT
