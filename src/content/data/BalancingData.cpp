#include "content/data/BalancingData.h"

#include "content/Names.h"
#include "content/Topics.h"
#include "content/data/DataFile.h"
#include "content/data/DataRules.h"
#include "content/missions/Missions.h"
#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "content/training/Training.h"

namespace Quorvane::KVT {

namespace {

struct MissionsFile : MissionItems {
    MissionSettings settings;
    REFLECT_DERIVED(MissionsFile, MissionItems, settings);
};

}  // namespace

void importResearch(const std::string& file, std::string_view json, Research& research) {
    static_cast<ResearchItems&>(research) = readDataFile<ResearchItems>(file, json);
}

void importTraining(const std::string& file, std::string_view json, Training& training) {
    static_cast<TrainingItems&>(training) = readDataFile<TrainingItems>(file, json);
}

void importPlatforms(const std::string& file, std::string_view json, Platforms& platforms) {
    static_cast<PlatformItems&>(platforms) = readDataFile<PlatformItems>(file, json);
}

void importTopics(const std::string& file, std::string_view json, Topics& topics) {
    topics = readDataFile<Topics>(file, json);
}

void importNames(const std::string& file, std::string_view json, Names& names) {
    names = readDataFile<Names>(file, json);
}

void importMissions(const std::string& file, std::string_view json, Missions& missions,
                    MissionSettings& settings) {
    MissionsFile data = readDataFile<MissionsFile>(file, json);
    settings = data.settings;
    missions.SetContents(std::move(data));
}

}  // namespace Quorvane::KVT
