#include <gtest/gtest.h>

#include <stdexcept>

#include "engine/core/Log.h"
#include "model/games/GameGenre.h"
#include "model/games/Weightings.h"

namespace Quorvane::KVT {
namespace {

TEST(GameGenre, TheFirstOfTwoGenresCountsDouble) {
    const GameGenre genres;
    const GenreWeightings weightings({1, 0.9, 0.8, 0.7, 0.6, 0.5});
    EXPECT_DOUBLE_EQ(genres.getGoldenRatio(*genres.Action, genres.Adventure.get()), 4.0 / 3);
    EXPECT_DOUBLE_EQ(genres.getGenreWeighting(weightings, *genres.RPG), 0.8);
    EXPECT_DOUBLE_EQ(genres.getGenreWeighting(weightings, *genres.RPG, genres.Casual.get()), 0.7);
}

TEST(GameGenre, KnowsACopyByItsId) {
    const GameGenre genres;
    EXPECT_EQ(genres.getIndexOf({"RPG", "a copy"}), 2);
    EXPECT_EQ(genres.getIndexOf({"Puzzle", "Puzzle"}), -1);
    EXPECT_THROW(genres.getGoldenRatio({"Puzzle", "Puzzle"}), std::invalid_argument);
}

TEST(Weightings, GrowToTheEntryThatIsLearned) {
    AudienceWeightings known;
    known.set(4, 0.9);
    EXPECT_EQ(known.weights, (std::vector<double>{0, 0, 0, 0, 0.9}));
    EXPECT_FALSE(known.IsInitialized(3));
    EXPECT_TRUE(known.IsInitialized(4));
    EXPECT_THROW(known.set(-1, 1), std::out_of_range);

    int reports = 0;
    engine::ReportCapture capture([&](engine::Severity, const std::string&) { ++reports; });
    EXPECT_EQ(known[5], 0);
    EXPECT_EQ(reports, 1);
}

}  // namespace
}  // namespace Quorvane::KVT
