#include "simulation/General.h"

#include "model/Character.h"
#include "model/Game.h"

namespace Quorvane::KVT {

int General::getOptimalTeamSize(const Game& game) const {
    return game.gameSize == "aaa" ? 6 : game.gameSize == "large" ? 5 : game.gameSize == "medium" ? 3 : 1;
}

std::optional<double> General::getEffectiveWorkload(const Character& character, const Game& game) const {
    if (!character.flags.workload) return {};
    return *character.flags.workload * (100 / (300.0 / getOptimalTeamSize(game)));
}

}  // namespace Quorvane::KVT
