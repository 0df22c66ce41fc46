#pragma once

#include <optional>

namespace Quorvane::KVT {

class Character;
class Game;
struct ResearchItem;

// The rules of work, time and money that all of the simulation shares.
class General {
public:
    virtual ~General() = default;

    // What a work item is worth for a game, in points.
    virtual double getD(const Game& game, const ResearchItem& workItem) const = 0;
    virtual double getT(const Game& game, const ResearchItem& workItem) const = 0;
    virtual double getR(const Game& game, const ResearchItem& workItem) = 0;  // one draw for a focus item

    int getOptimalTeamSize(const Game& game) const;
    // Percent of what a member of a good team does; none until work was shared out.
    std::optional<double> getEffectiveWorkload(const Character& character, const Game& game) const;
    virtual double getGameSizePointsFactor(const Game& game) const = 0;
};

}  // namespace Quorvane::KVT
