#pragma once

#include "common/CachedComponentsBehaviour.h"
#include "common/Logger.h"
#include "engine/core/Services.h"
#include "model/persistence/SaveGameData.h"
#include "views/WidgetSaveSlot.h"

namespace Quorvane::KVT {

class GameConfig;

// What the player remembers of a saved game: the office, the name and how things stood.
class WidgetSaveSlot : public Common::CachedComponentsBehaviour, public views::WidgetSaveSlot {
public:
    void Initialize(const SaveGameData& saveGame);

private:
    void ShowLevel(int level);

    Common::Logger log_{"Quorvane.KVT.WidgetSaveSlot"};
    engine::Inject<GameConfig> gameConfig_;
};

}  // namespace Quorvane::KVT
