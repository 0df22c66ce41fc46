#pragma once

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "views/GameBox.h"

namespace Quorvane::KVT {

class Game;
class GameConfig;

// The box that a game is sold in, as far as its concept goes.
class GameBox : public Common::CachedComponentsBehaviour, public views::GameBox {
public:
    void Show(const Game& game);

private:
    engine::Inject<GameConfig> gameConfig_;
};

}  // namespace Quorvane::KVT
