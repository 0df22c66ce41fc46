/*
 * Builds the six genres and turns a genre into a position that indexes the tables of ratios and
 * weightings. Lookups go through getIndexOf, which matches ids, so copies work as well as the
 * originals. For two genres, both calculations count the first one twice and the second once.
 */
#include "model/games/GameGenre.h"

#include <stdexcept>

#include "app/helpers/KVTExtensions.h"
#include "common/logging/Logger.h"
#include "model/games/Weightings.h"

namespace Quorvane::KVT {

// The one text serves as the id and as the key for localization, so renaming a genre changes its
// identity too.
static std::shared_ptr<GameGenreType> genre(const char* name) {
    return std::make_shared<GameGenreType>(GameGenreType{name, name});
}

std::string GameGenreType::NameLocalized() const { return KVTExtensions::localize(name, "genre"); }

GameGenre::GameGenre()
    : Action(genre("Action")),
      Adventure(genre("Adventure")),
      RPG(genre("RPG")),
      Simulation(genre("Simulation")),
      Strategy(genre("Strategy")),
      Casual(genre("Casual")) {}

// The order is fixed: the ratios below and the columns of GenreWeightings follow it.
std::vector<std::shared_ptr<GameGenreType>> GameGenre::getAll() const {
    return {Action, Adventure, RPG, Simulation, Strategy, Casual};
}

int GameGenre::getIndexOf(const GameGenreType& genre) const {
    const auto all = getAll();
    for (std::size_t i = 0; i < all.size(); ++i)
        if (all[i]->id == genre.id) return int(i);
    return -1;
}

// Throws rather than let -1 index a table.
int GameGenre::knownIndexOf(const GameGenreType& genre) const {
    const int index = getIndexOf(genre);
    if (index < 0) throw std::invalid_argument("unknown genre: " + genre.name);
    return index;
}

// Action alone gives 1.8; Action with RPG gives (2 * 1.8 + 0.6) / 3 = 1.4.
double GameGenre::getGoldenRatio(const GameGenreType& genre, const GameGenreType* secondGenre) const {
    static constexpr double ratios[] = {1.8, 0.4, 0.6, 1.6, 1.4, 0.5};
    const double ratio = ratios[knownIndexOf(genre)];
    return secondGenre ? (2 * ratio + ratios[knownIndexOf(*secondGenre)]) / 3 : ratio;
}

double GameGenre::getGenreWeighting(const std::optional<GenreWeightings>& weightings,
                                    const GameGenreType& genre, const GameGenreType* secondGenre) const {
    static const Common::Logger log("Quorvane.KVT.GameGenre");
    if (!weightings) {
        log.Error("Todo fix weightings undefined on custom platform when loading save game");
        // A neutral weight, returned before the genres are looked up, so even an unknown one does
        // not throw here.
        return 1;
    }
    const double weight = (*weightings)[knownIndexOf(genre)];
    // Weights of 1 and 0.7 combine to (0.7 + 2 * 1) / 3 = 0.9.
    return secondGenre ? ((*weightings)[knownIndexOf(*secondGenre)] + 2 * weight) / 3 : weight;
}

}  // namespace Quorvane::KVT
