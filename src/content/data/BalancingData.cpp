#include "content/data/BalancingData.h"

#include "content/missions/Missions.h"

namespace Quorvane::KVT {

namespace {

struct MissionsFile : MissionItems {
    MissionSettings settings;
    REFLECT_DERIVED(MissionsFile, MissionItems, settings);
};

}  // namespace

void importMissions(const std::string& file, std::string_view json, Missions& missions,
                    MissionSettings& settings) {
    MissionsFile data = readDataFile<MissionsFile>(file, json);
    settings = data.settings;
    missions.setContents(std::move(data));
}

}  // namespace Quorvane::KVT
