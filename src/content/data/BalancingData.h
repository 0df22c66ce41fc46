#pragma once

#include <string>
#include <string_view>

namespace Quorvane::KVT {

class Missions;
class Platforms;
class Research;
class Training;
struct MissionSettings;
struct Names;
class Topics;

// Each reads one data file into the catalogue that the whole game shares. A file with a fault changes nothing
// and throws a DataError, which names every fault with its file, entry and member.
void importResearch(const std::string& file, std::string_view json, Research& research);
void importTraining(const std::string& file, std::string_view json, Training& training);
void importPlatforms(const std::string& file, std::string_view json, Platforms& platforms);
void importTopics(const std::string& file, std::string_view json, Topics& topics);
void importMissions(const std::string& file, std::string_view json, Missions& missions,
                    MissionSettings& settings);
void importNames(const std::string& file, std::string_view json, Names& names);

}  // namespace Quorvane::KVT
