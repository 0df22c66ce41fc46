#include "content/BalancingData.h"

#include "content/DataFile.h"
#include "content/DataRules.h"
#include "content/Missions.h"
#include "content/Names.h"
#include "content/Platforms.h"
#include "content/Research.h"
#include "content/Topics.h"
#include "content/Training.h"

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
