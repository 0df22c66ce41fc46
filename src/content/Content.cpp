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
    const auto import = [&](const std::string& file, auto function, auto&... catalogues) {
        const auto text = assets.text("data/" + file);
        if (!text) throw DataError(file + ": there is no such file");
        function(file, *text, catalogues...);
    };
    import("missions.json", importMissions, services.get<Missions>(), services.get<MissionSettings>());
    import("topics.json", importTopics, services.get<Topics>());
    import("research.json", importResearch, services.get<Research>());
    import("training.json", importTraining, services.get<Training>());
    import("platforms.json", importPlatforms, services.get<Platforms>());
    import("names.json", importNames, services.get<Names>());
    services.get<Research>().Initialize();
    services.get<Training>().Initialize();
}

}  // namespace Quorvane::KVT
