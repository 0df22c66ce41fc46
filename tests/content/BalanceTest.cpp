#include <algorithm>

#include "content/Topics.h"
#include "content/missions/Missions.h"
#include "content/platforms/Platforms.h"
#include "content/research/Research.h"
#include "support/GameFixture.h"

namespace Quorvane::KVT {
namespace {

// What the numbers of the data files must allow, whatever they are.
class Balance : public GameFixture {};

// Experts on three such missions lift the limit on the score of the biggest games.
TEST_F(Balance, EachGenreHasThreeMissionsThatMatterForEveryTopic) {
    const auto& missions = get<Missions>();
    for (const auto& topic : get<Topics>().topics)
        for (const auto& genre : get<GameGenre>().getAll()) {
            const auto strong = std::ranges::count_if(missions.DevMissions(), [&](const auto& mission) {
                return missions.getGenreWeighting(*mission, topic.get(), *genre, nullptr) >= 0.9;
            });
            EXPECT_GE(strong, 3) << topic->id << ", " << genre->id;
        }
}

TEST_F(Balance, ANewCompanyFindsAFittingTopicForEachGenre) {
    for (int genre = 0; genre < 6; ++genre) {
        const auto great = std::ranges::count_if(get<Topics>().topics, [&](const auto& topic) {
            return topic->genreWeightings->weights[genre] == 1;
        });
        // One in six: four random topics then hold a great one for some genre nearly always.
        EXPECT_GE(great * 6, std::ssize(get<Topics>().topics)) << get<GameGenre>().getAll()[genre]->id;
    }
}

TEST_F(Balance, ConsolePartsOutsideGraphicsAddUpToAGoodConsole) {
    int sum = 0, styles = 0;
    for (const auto& item : get<Research>().getAllItems()) {
        if (!item->consolePart.value_or(false)) continue;
        if (item->category != "Graphic") sum += *item->v;
        styles += item->techLevel.has_value();
    }
    EXPECT_NEAR(sum, 22, 2);
    EXPECT_GT(styles, 0);
}

// Only using a 3D generation unlocks the next. A 2D style that outranked the first one would hide them all.
TEST_F(Balance, NoCheaperStyleOutranksTheFirst3DGeneration) {
    const ResearchItem& first = *get<Research>().ThreeDGraphicsV1;
    for (const auto& item : get<Research>().graphicItems()) {
        if (!item->id.starts_with("2D") || item->getPointsCost() > first.getPointsCost()) continue;
        EXPECT_LE(item->techLevel, first.techLevel) << item->id;
    }
}

// A console is measured against the most modern platform of the market.
TEST_F(Balance, TheBestGraphicsMatchEveryPlatform) {
    for (const auto& platform : get<Platforms>().allPlatforms())
        EXPECT_LE(platform->techLevel, get<Research>().ThreeDGraphicsV7->techLevel) << platform->id;
}

TEST_F(Balance, SomePlatformIsOnSaleAtAnyTime) {
    for (int year = 1; year <= 36; ++year) {
        const Date date{year, 1, 1};
        const auto onSale = std::ranges::count_if(get<Platforms>().allPlatforms(), [&](const auto& platform) {
            return platform->published <= date && platform->platformRetireDate > date;
        });
        EXPECT_GE(onSale, 2) << "year " << year;
    }
}

}  // namespace
}  // namespace Quorvane::KVT
