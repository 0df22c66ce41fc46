/*
 * Applies a click in the concept screens to the game's genre or platform slots, and lists the
 * features a game can use. The picks toggle: choosing what is held removes it, and later entries
 * move up. Feature lists come grouped by category, and sortByTechLevel reorders such a list in
 * place.
 */
#include "simulation/development/ConceptPicks.h"

#include <algorithm>
#include <utility>

#include "app/helpers/KVTExtensions.h"
#include "model/ResearchItem.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

static constexpr std::size_t platformSlots = 3;

void pickGenre(Game& game, int place, const std::shared_ptr<GameGenreType>& genre) {
    auto& current = place == 0 ? game.genre : game.secondGenre;
    const bool isSame = current && current->id == genre->id;
    current = isSame ? nullptr : genre;
    // The first genre may not stay empty while a second is set, so the second moves up.
    if (!game.genre) game.genre = std::exchange(game.secondGenre, nullptr);
}

void pickPlatform(Game& game, int slot, const std::shared_ptr<PlatformType>& platform) {
    auto& platforms = game.platforms;
    if (std::size_t(slot) >= platforms.size()) platforms.resize(platformSlots);
    // The platform is searched in the whole list, so picking it for another slot removes it too.
    if (const auto held = std::ranges::find(platforms, platform); held != platforms.end())
        platforms.erase(held);
    else
        platforms[std::size_t(slot)] = platform;
}

GameFeatures listUsableFeatures(const Game& game, const GameManager& gameManager) {
    const auto available = gameManager.getAvailableGameFeatures(game.engine.get());
    const auto usable = KVTExtensions::filter(
        available, [&](const auto& feature) { return !feature->canUse || feature->canUse(game); });
    return KVTExtensions::groupBy(usable, [](const auto& feature) { return feature->category; });
}

void sortByTechLevel(GameFeatures& features) {
    std::ranges::stable_sort(features, {}, [](const auto& feature) { return feature->techLevel; });
    // Reversing the ascending order puts features without a level last, and turns equal levels
    // around.
    std::ranges::reverse(features);
}

}  // namespace Quorvane::KVT
