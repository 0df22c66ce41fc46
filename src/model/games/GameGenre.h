#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

struct GenreWeightings;

struct GameGenreType {
    std::string id, name;

    const std::string& Name() const { return name; }
    std::string NameLocalized() const;
    REFLECT(GameGenreType, id, name, Name(), NameLocalized());
};

// The six genres. They are compared by their ids, since a game may carry a copy.
class GameGenre {
public:
    GameGenre();

    std::shared_ptr<GameGenreType> Action, Adventure, RPG, Simulation, Strategy, Casual;

    std::vector<std::shared_ptr<GameGenreType>> getAll() const;
    int getIndexOf(const GameGenreType& genre) const;  // -1: none of the six

    // How many technology points a well-balanced game has for each design point.
    double getGoldenRatio(const GameGenreType& genre, const GameGenreType* secondGenre = nullptr) const;
    double getGenreWeighting(const std::optional<GenreWeightings>& weightings, const GameGenreType& genre,
                             const GameGenreType* secondGenre = nullptr) const;

private:
    int knownIndexOf(const GameGenreType& genre) const;
};

}  // namespace Quorvane::KVT
