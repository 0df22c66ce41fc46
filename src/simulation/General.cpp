#include "simulation/General.h"

#include <algorithm>
#include <cmath>

#include "app/helpers/KVTExtensions.h"
#include "model/Character.h"
#include "model/EngineType.h"
#include "model/Game.h"
#include "simulation/GameFlags.h"

namespace Quorvane::KVT {

int General::getOptimalTeamSize(const Game& game) const {
    return game.gameSize == "aaa" ? 6 : game.gameSize == "large" ? 5 : game.gameSize == "medium" ? 3 : 1;
}

std::optional<double> General::getEffectiveWorkload(const Character& character, const Game& game) const {
    if (!character.flags.workload) return {};
    return *character.flags.workload * (100 / (300.0 / getOptimalTeamSize(game)));
}

double General::getGameSizeDurationFactor(std::string_view gameSize) const {
    if (gameSize == "small") return gameFlags_->SMALL_GAME_DURATION_FACTOR;
    if (gameSize == "medium") return gameFlags_->MEDIUM_GAME_DURATION_FACTOR;
    if (gameSize == "large") return gameFlags_->LARGE_GAME_DURATION_FACTOR;
    return gameSize == "aaa" ? gameFlags_->AAA_GAME_DURATION_FACTOR : 1;
}

double General::getMultiPlatformDurationFactor(const Game& game, bool ignoreOptimized) const {
    const bool optimized = !ignoreOptimized && game.engine &&
                           KVTExtensions::findById(game.engine->convertedParts, "MultiPlatformOptimized");
    const auto platforms = std::ranges::count_if(game.platforms, [](const auto& p) { return p != nullptr; });
    const double growth = (gameFlags_->MULTIPLATFORM_DURATION_FACTOR - 1) * (optimized ? 0.5 : 1) + 1;
    return platforms < 2 ? 1 : std::pow(growth, platforms - 1);
}

}  // namespace Quorvane::KVT
