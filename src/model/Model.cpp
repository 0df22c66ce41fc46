#include "model/Model.h"

#include "engine/core/Services.h"
#include "model/games/GameGenre.h"
#include "model/persistence/DataStore.h"
#include "model/persistence/SaveSlots.h"
#include "model/persistence/SettingsGameplay.h"
#include "model/staff/LevelCalculator.h"

namespace Quorvane::KVT {

void registerModel(engine::Services& services) {
    services.single<LevelCalculator>("LevelCalculator");
    services.single<GameGenre>("GameGenre");
    services.single<DataStore>("DataStore");
    services.single<SaveSlots>("SaveSlots");
    services.single<SettingsGameplay>("SettingsGameplay");
    services.initialise<DataStore>();
}

}  // namespace Quorvane::KVT
