#include "content/platforms/Platforms.h"
#include "support/CompanyFixture.h"

namespace Quorvane::KVT {
namespace {

class MarketTest : public CompanyFixture {
protected:
    MarketTest() {
        platform.published = {3, 2, 1};           // week 100
        platform.platformRetireDate = {7, 4, 1};  // week 300
        platform.startAmount = 1;
        platform.unitsSold = 5;
    }
    double size(double week) { return platforms.getMarketSizeForWeek(platform, week, company()); }

    Platforms& platforms = get<Platforms>();
    PlatformType platform;
};

TEST_F(MarketTest, APlatformGrowsInAStraightLineFromItsReleaseToItsEnd) {
    EXPECT_EQ(size(99), 0);
    EXPECT_EQ(size(100), 5000000);
    EXPECT_EQ(size(200), 15000000);
    EXPECT_EQ(size(400), 25000000);
}

TEST_F(MarketTest, KeyPointsBendTheLine) {
    platform.marketKeyPoints = {{{4, 2, 3}, 2}, {{6, 3, 3}, 4}};  // weeks 150 and 250
    EXPECT_EQ(size(125), 7500000);
    EXPECT_EQ(size(150), 10000000);
    EXPECT_EQ(size(200), 15000000);
    EXPECT_EQ(size(275), 22500000);
}

TEST_F(MarketTest, TheGridLiftsTheLargestOfThePCAndTheOwnConsoles) {
    const auto pc = platforms.earlyPlatforms.front();
    auto console = std::make_shared<PlatformType>();
    console->isCustom = true;
    console->published = {1, 1, 1};
    console->startAmount = 0.001;
    company().currentWeek = 10;
    company().licencedPlatforms = {pc, console};
    const double plain = platforms.getMarketSize(*pc, company());
    company().flags.grid = true;
    EXPECT_DOUBLE_EQ(platforms.getMarketSize(*pc, company()), plain * 1.05);
    console->currentSalesCash = 1e9;
    EXPECT_DOUBLE_EQ(platforms.getMarketSize(*pc, company()), plain);
    EXPECT_EQ(platforms.getMarketSize(*console, company()), 105000000);
}

TEST_F(MarketTest, PlatformsLeaveTheMarketButOwnConsolesOnlyWhenSoldOut) {
    auto old = std::make_shared<PlatformType>(platform), console = std::make_shared<PlatformType>(platform);
    console->isCustom = true;
    company().licencedPlatforms = {old, console};
    company().currentWeek = 299.9;
    EXPECT_EQ(platforms.getPlatformsOnMarket(company()), (Platforms::List{old, console}));
    company().currentWeek = 300;
    EXPECT_EQ(platforms.getPlatformsOnMarket(company()), (Platforms::List{console}));
    console->soldOut = true;
    EXPECT_TRUE(platforms.getPlatformsOnMarket(company()).empty());
}

TEST_F(MarketTest, ThePCChangesItsLookAndItsFolder) {
    const PlatformType* pc = platforms.earlyPlatforms.front().get();
    const auto week = [&](int i) { return general->getWeekFromDateString(pc->imageDates.at(i)); };
    EXPECT_EQ(platforms.getPlatformImage(pc, week(1) - 1), "./images/platforms/PC.png");
    EXPECT_EQ(platforms.getPlatformImage(pc, week(1)), "./images/platforms/superb/PC-2.png");
    EXPECT_EQ(platforms.getPlatformImage(pc, week(2)), "./images/platforms/superb/PC-3.png");
    EXPECT_EQ(platforms.getPlatformImage(platforms.laterPlatforms.front().get(), 500),
              "./images/platforms/superb/Vena Gear.png");
    EXPECT_EQ(platforms.getPlatformImage(nullptr, 1), "");
}

}  // namespace
}  // namespace Quorvane::KVT
