#pragma once

#include "common/logging/Logger.h"
#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "model/persistence/SaveGameData.h"
#include "views/WidgetEmptySaveSlot.h"
#include "views/WidgetSaveSlot.h"

namespace Quorvane::KVT {

class GameConfig;
class ShareGameController;

// What the player remembers of a saved game: the office, the name and how things stood.
class WidgetSaveSlot final : public Common::CachedComponentsBehaviour, public views::WidgetSaveSlot {
public:
    void Initialize(const SaveGameData& saveGame);
    static std::string DaysAgo(const SaveGameData& saveGame);  // "3 hours ago"

private:
    void ShowLevel(int level);

    static inline const Common::Logger log_{"Quorvane.KVT.WidgetSaveSlot"};
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<ShareGameController> shareGameController_;
};

// A free slot, into which a shared game can be fetched.
class WidgetEmptySaveSlot final : public Common::CachedComponentsBehaviour,
                                  public views::WidgetEmptySaveSlot {
public:
    void Initialize(const SaveGameData& saveGame);

private:
    engine::Inject<ShareGameController> shareGameController_;
};

}  // namespace Quorvane::KVT
