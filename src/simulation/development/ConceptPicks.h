#pragma once

#include <memory>
#include <vector>

namespace Quorvane::KVT {

class Game;
class GameManager;
struct GameGenreType;
struct PlatformType;
struct ResearchItem;

// Write the player's pick into a slot of the game. Picking what the slot already holds clears it.
void pickGenre(Game& game, int place, const std::shared_ptr<GameGenreType>& genre);
void pickPlatform(Game& game, int slot, const std::shared_ptr<PlatformType>& platform);

// The features that the game can use, those of one category side by side.
using GameFeatures = std::vector<std::shared_ptr<ResearchItem>>;
GameFeatures listUsableFeatures(const Game& game, const GameManager& gameManager);
void sortByTechLevel(GameFeatures& features);  // highest first, those without one last

}  // namespace Quorvane::KVT
