#include "simulation/market/Sales.h"

#include "model/Game.h"

namespace Quorvane::KVT {

int Sales::getUnitPrice(const Game& game) const {
    return game.gameSize == "aaa" ? 18 : game.gameSize == "large" ? 14 : game.gameSize == "medium" ? 11 : 7;
}

}  // namespace Quorvane::KVT
