#pragma once

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "views/GameBox.h"

namespace Quorvane::KVT {

class Game;
class GameConfig;

// The retail box of a game: its genre gives the colour, its topic the emblem.
class GameBox : public Common::CachedComponentsBehaviour, public views::GameBox {
public:
    void Show(const Game& game);
    static void ShowPlatforms(engine::Label& label, const Game& game);  // their number where names don't fit

private:
    engine::Inject<GameConfig> gameConfig_;
};

}  // namespace Quorvane::KVT
