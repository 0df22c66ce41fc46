#include "model/Model.h"

#include "engine/core/Services.h"
#include "model/GameGenre.h"
#include "model/LevelCalculator.h"
#include "model/persistence/DataStore.h"

namespace Quorvane::KVT {

void registerModel(engine::Services& services) {
    services.single<LevelCalculator>("LevelCalculator");
    services.single<GameGenre>("GameGenre");
    services.single<DataStore>("DataStore");
}

}  // namespace Quorvane::KVT
