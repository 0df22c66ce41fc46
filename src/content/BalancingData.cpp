#include "content/BalancingData.h"

#include "content/DataCheck.h"
#include "content/DataRules.h"
#include "content/Missions.h"
#include "content/Names.h"
#include "content/Platforms.h"
#include "content/Research.h"
#include "content/Topics.h"
#include "content/Training.h"
#include "engine/data/Json.h"

namespace Quorvane::KVT {

namespace {

// In the data files weights are plain lists and dates are texts.
engine::Converters dataConverters() {
    engine::Converters converters;
    converters.read<Date>([](const engine::JsonReader& json) {
        try {
            return Date::FromString(json.text());
        } catch (const std::invalid_argument& e) {
            json.fail(e.what());
        }
    });
    converters.read<GenreWeightings>(
        [](const engine::JsonReader& json) { return GenreWeightings(json.get<std::vector<double>>()); });
    converters.read<AudienceWeightings>(
        [](const engine::JsonReader& json) { return AudienceWeightings(json.get<std::vector<double>>()); });
    converters.read<MissionOverrides>([](const engine::JsonReader& json) {
        return MissionOverrides(json.get<std::vector<std::vector<double>>>());
    });
    return converters;
}

template <class Data>
Data read(const std::string& file, std::string_view json) {
    Data data;
    try {
        engine::readJson(json, data, dataConverters());
    } catch (const engine::JsonError& e) {
        throw DataError(file + ": " + e.what());
    }
    DataCheck check(file);
    checkData(data, check);
    check.throwFaults();
    return data;
}

struct MissionsFile : MissionItems {
    MissionSettings settings;
    REFLECT_DERIVED(MissionsFile, MissionItems, settings);
};

}  // namespace

void importResearch(const std::string& file, std::string_view json, Research& research) {
    static_cast<ResearchItems&>(research) = read<ResearchItems>(file, json);
}

void importTraining(const std::string& file, std::string_view json, Training& training) {
    static_cast<TrainingItems&>(training) = read<TrainingItems>(file, json);
}

void importPlatforms(const std::string& file, std::string_view json, Platforms& platforms) {
    static_cast<PlatformItems&>(platforms) = read<PlatformItems>(file, json);
}

void importTopics(const std::string& file, std::string_view json, Topics& topics) {
    topics = read<Topics>(file, json);
}

void importNames(const std::string& file, std::string_view json, Names& names) {
    names = read<Names>(file, json);
}

void importMissions(const std::string& file, std::string_view json, Missions& missions,
                    MissionSettings& settings) {
    MissionsFile data = read<MissionsFile>(file, json);
    settings = data.settings;
    missions.SetContents(std::move(data));
}

}  // namespace Quorvane::KVT
