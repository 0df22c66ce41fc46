#pragma once

#include "engine/core/Services.h"
#include "simulation/GameFlags.h"

namespace Quorvane::KVT {

// How the player wants to play, on this installation.
class SettingsGameplay {
public:
    bool isFrameSkipEnabled() const { return gameFlags_->SKIP_FRAME; }

private:
    engine::Inject<GameFlags> gameFlags_;
};

}  // namespace Quorvane::KVT
