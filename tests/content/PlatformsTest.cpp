#include "content/platforms/Platforms.h"

#include <stdexcept>

#include "support/GameFixture.h"

namespace Quorvane::KVT {
namespace {

class PlatformsTest : public GameFixture {
protected:
    std::shared_ptr<PlatformType> platform(double actionWeight) {
        auto platform = std::make_shared<PlatformType>();
        platform->genreWeightings = GenreWeightings({actionWeight, 1, 1, 1, 1, 0.7});
        platform->audienceWeightings = AudienceWeightings({0.6, 0.7, 0.8});
        return platform;
    }
    Platforms& platforms = get<Platforms>();
    GameGenre& genres = get<GameGenre>();
};

TEST_F(PlatformsTest, TheFirstPlatformCountsMostAndTheThirdAgainstTheGame) {
    const auto a = platform(1), b = platform(0.8), c = platform(0.6);
    const auto fit = [&](const Platforms::List& list) {
        return platforms.getGenreWeighting(list, genres.Action.get(), nullptr);
    };
    EXPECT_DOUBLE_EQ(fit({}), 0);
    EXPECT_DOUBLE_EQ(fit({a}), 1.1);
    EXPECT_DOUBLE_EQ(fit({a, b}), 0.7 * 1.1 + 0.3);
    EXPECT_NEAR(fit({a, b, c}), 1.089, 1e-12);
    EXPECT_DOUBLE_EQ(platforms.getGenreWeighting({c}, genres.Action.get(), genres.Casual.get()),
                     (0.95 + 2 * 0.9) / 3);
}

TEST_F(PlatformsTest, AudiencesReadRawOrRaised) {
    const Platforms::List one = {platform(1)};
    EXPECT_DOUBLE_EQ(platforms.getAudienceWeighting(one, "young", false), 0.65);
    EXPECT_DOUBLE_EQ(platforms.getAudienceWeighting(one, "everyone", false), 0.7 + 0.1);
    EXPECT_DOUBLE_EQ(platforms.getAudienceWeighting(one, "mature", false), 1);
    EXPECT_DOUBLE_EQ(platforms.getAudienceWeighting(one, "mature", true), 0.8);
    EXPECT_DOUBLE_EQ(platforms.getAudienceWeighting({}, "", false), 1);
    EXPECT_THROW(platforms.getAudienceWeighting(one, "nobody", false), std::invalid_argument);
}

TEST_F(PlatformsTest, SmallDevicesRefuseLargeGames) {
    PlatformType portable, console;
    portable.id = "PPS";
    console.id = "TES";
    EXPECT_TRUE(platforms.doesPlatformSupportGameSize(portable, "medium"));
    EXPECT_FALSE(platforms.doesPlatformSupportGameSize(portable, "large"));
    EXPECT_TRUE(platforms.doesPlatformSupportGameSize(console, "aaa"));
}

}  // namespace
}  // namespace Quorvane::KVT
