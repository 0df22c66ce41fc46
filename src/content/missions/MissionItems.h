#pragma once

#include <memory>
#include <vector>

#include "content/missions/MissionSettings.h"
#include "model/games/BaseMission.h"

namespace Quorvane::KVT {

// What the missions file holds.
struct MissionItems {
    using Stage = std::vector<std::shared_ptr<StageMission>>;

    std::shared_ptr<BaseMission> PreparationMission;
    Stage Stage1Missions, Stage2Missions, Stage3Missions;
    std::shared_ptr<BaseMission> BugFixingMission;
    std::vector<std::shared_ptr<MarketingMission>> MarketingMissions;
    REFLECT(MissionItems, PreparationMission, Stage1Missions, Stage2Missions, Stage3Missions,
            BugFixingMission, MarketingMissions);
};

}  // namespace Quorvane::KVT
