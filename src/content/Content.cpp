#include "content/Content.h"

#include "content/Achievements.h"
#include "content/Knowledge.h"
#include "content/Names.h"
#include "content/Topics.h"
#include "content/data/BalancingData.h"
#include "content/data/DataCheck.h"
#include "content/missions/Missions.h"
#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "content/training/Training.h"
#include "engine/core/Services.h"
#include "engine/services/Assets.h"

namespace Quorvane::KVT {

void registerContent(engine::Services& services) {
    services.single<Research>("Research");
    services.single<Training>("Training");
    services.single<Platforms>("Platforms");
    services.single<Topics>("Topics");
    services.single<Missions>("Missions");
    services.single<MissionSettings>("MissionSettings");
    services.single<Knowledge>("Knowledge");
    services.single<Names>("Names");
    services.single<Achievements>("Achievements");
    services.initialise<Achievements>();
}

void loadContent(const engine::Assets& assets) {
    engine::Services& services = engine::services();
    const auto read = [&](const std::string& file) {
        const auto text = assets.text("data/" + file);
        if (!text) throw DataError(file + ": there is no such file");
        return *text;
    };
    importMissions("missions.json", read("missions.json"), services.get<Missions>(),
                   services.get<MissionSettings>());
    Importable<Topics>("topics.json", read("topics.json")).ToImportedType(services.get<Topics>());
    ResearchImportable("research.json", read("research.json")).ToImportedType(services.get<Research>());
    TrainingImportable("training.json", read("training.json")).ToImportedType(services.get<Training>());
    PlatformsImportable("platforms.json", read("platforms.json")).ToImportedType(services.get<Platforms>());
    Importable<Names>("names.json", read("names.json")).ToImportedType(services.get<Names>());
    services.get<Research>().Initialize();
    services.get<Training>().Initialize();
}

}  // namespace Quorvane::KVT
