#include "simulation/General.h"

#include "model/Game.h"

namespace Quorvane::KVT {

int General::getOptimalTeamSize(const Game& game) const {
    return game.gameSize == "aaa" ? 6 : game.gameSize == "large" ? 5 : game.gameSize == "medium" ? 3 : 1;
}

}  // namespace Quorvane::KVT
