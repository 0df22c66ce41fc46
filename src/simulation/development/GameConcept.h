#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Services.h"

namespace Quorvane::KVT {

class Company;
class Game;
class GameManager;
class General;
class Platforms;
struct ResearchItem;

// What the player decides about a game before anybody works on it: what it costs, whether it can be built,
// and what follows from it for the development.
class GameConcept {
public:
    using Features = std::vector<std::shared_ptr<ResearchItem>>;

    static double getBaseCostForGameSize(std::string_view gameSize);
    // With the features that were picked for it. An empty platform slot counts as a platform.
    double getCost(const Game& game, const Features& picked) const;
    static double getShare(const Game& game, const ResearchItem& feature);   // what it adds to that
    double getFeatureCosts(const Game& game, const Features& picked) const;  // of those it does not have yet

    std::string GetCompatibilityWarning(const Game& game) const;  // empty if compatible
    bool isComplete(const Company& company, const Game& game) const;

    static void rename(Game& game, std::string_view title);

    // Fixes the concept of the current game, pays for it and starts the development.
    void confirm(Company& company, std::string_view title, Features picked);

private:
    void saveSpecialGameFlags(const Company& company, Game& game) const;
    void compareWithEarlierGames(const Company& company, Game& game) const;
    void compareWithPredecessor(const Company& company, Game& game) const;

    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
    engine::Inject<Platforms> platforms_;
};

}  // namespace Quorvane::KVT
