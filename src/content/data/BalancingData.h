#pragma once

#include <string>
#include <string_view>

#include "content/Names.h"
#include "content/Topics.h"
#include "content/data/DataFile.h"
#include "content/data/DataRules.h"
#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "content/training/Training.h"

namespace Quorvane::KVT {

class Missions;
struct MissionSettings;

// A data file that has been parsed and checked, ready to be copied into the catalogue that the game shares.
// `Items` is the base of the catalogue that the file fills.
template <class T, class Items = T>
class Importable {
public:
    // Throws a DataError that names every fault with its file, entry and member.
    Importable(const std::string& file, std::string_view json) : items_(readDataFile<Items>(file, json)) {}

    void ToImportedType(T& imported) const { static_cast<Items&>(imported) = items_; }

private:
    Items items_;
};

using ResearchImportable = Importable<Research, ResearchItems>;
using TrainingImportable = Importable<Training, TrainingItems>;
using PlatformsImportable = Importable<Platforms, PlatformItems>;

// The missions file fills two services.
void importMissions(const std::string& file, std::string_view json, Missions& missions,
                    MissionSettings& settings);

}  // namespace Quorvane::KVT
