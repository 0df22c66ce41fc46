/*
 * Runs the launch-time calculations of Sales on a fixture company: what a game will earn, how far
 * it reaches on its platforms, what share is pirated and which letters follow. Each test sets the
 * score, fans, platforms or features of a game, calls one method and compares the return value or
 * the fields that the call wrote into the game or the company. Exact expectations hold because the
 * company draws from a seeded generator; where they depend on the draws, a test reseeds, checks a
 * range or repeats the call.
 */
#include "simulation/market/Sales.h"
#include "support/MarketFixture.h"

namespace Quorvane::KVT {
namespace {

class LaunchSalesTest : public MarketFixture {
protected:
    // Replaces the whole feature list, so a second call swaps the protection instead of adding
    // another.
    void protect(Game& game, int strength) {
        const auto drm = std::make_shared<ResearchItem>();
        drm->subCategory = "DRM";
        drm->v = strength;
        game.features = {drm};
    }
    Sales& sales = get<Sales>();
};

TEST_F(LaunchSalesTest, TheScoreAndTheFansDecideWhatAGameWillSell) {
    struct Case {
        double score;
        std::int64_t fans;
        // newFans can be negative: a score of 4 costs a company with 2,000 fans about 68 of them.
        double cash, newFans, rank;
    };
    // Worked out apart from the game, with the first draws of the company's generator.
    static const Case cases[] = {
        {5, 0, 164717, 85, 97},
        {7.5, 1000, 417760, 517.366953747347, 30},
        {9.5, 0, 2660980, 3288, 7},
        {4, 2000, 115773, -68.20172248408197, -1},
        {8, 2000000, 6184269, 102097.77830838785, 15},
    };
    for (const Case& test : cases) {
        // Reseeding for each case gives it the same draws wherever it stands in the table; without
        // it the exact sums would depend on the cases before.
        company().seedRandom(7);
        company().fans = test.fans;
        const auto game = makeGame();
        game->score = test.score;
        sales.calculateSales(company(), *game);
        EXPECT_EQ(game->totalSalesCash, test.cash) << test.score;
        EXPECT_NEAR(game->fansChangeTarget, test.newFans, 1e-9) << test.score;
        EXPECT_EQ(game->initialSalesRank, test.rank) << test.score;
        EXPECT_EQ(game->flags.fansAtLaunch, test.fans);
    }
}

TEST_F(LaunchSalesTest, PlatformsShareTheWorkAndTheWeakestOneHoldsTheOthersBack) {
    const auto pc = makePlatform(7, 1);
    pc->id = "PC";
    const auto game = makeGame();
    // Sets the platforms anew but keeps the game, so differences between the results come from the
    // platforms alone.
    const auto reach = [&](Platforms::List platforms) {
        game->platforms = std::move(platforms);
        return sales.CalculateReach(company(), *game, 1, 0, 5);
    };
    using Reach = Sales::Reach;  // of 56,666 on a platform alone
    // Slots without a platform stay 0. Two platforms reach 39,666 + 31,166 = 70,832, a quarter
    // more than the PC alone; adding the third, weaker one leaves 59,499 in all, just 5% more than
    // the PC alone.
    EXPECT_EQ(reach({pc}), (Reach{56666, 0, 0}));
    EXPECT_EQ(reach({pc, makePlatform(4, 1)}), (Reach{39666, 31166, 0}));
    EXPECT_EQ(reach({makePlatform(4, 1), makePlatform(2, 1), pc}), (Reach{19833, 22666, 17000}));
}

TEST_F(LaunchSalesTest, HypeHelpsOnlyWhoKeepsThePromise) {
    const auto game = makeGame();
    const auto firstSales = [&](double score) {
        return sales.CalculateReach(company(), *game, 1, 0, score)[0];
    };
    // Both baselines have to be taken before the hype is set, because the lambda reads the same
    // game each time.
    const double plain6 = firstSales(6), plain4 = firstSales(4);
    game->hypePoints = 500;
    // 500 points add exactly 50,000 at a score of 6, or 100 a point, while at 4 the same hype
    // costs sales.
    EXPECT_EQ(firstSales(6), plain6 + 50000);
    EXPECT_LT(firstSales(4), plain4);
    game->flags.interviewHyped = InterviewHypedType{false, true, {}};
    EXPECT_LT(firstSales(6), plain6) << "after boasting, six is a disappointment";
}

TEST_F(LaunchSalesTest, APublisherReachesTenTimesAsMany) {
    const auto game = makeGame();
    game->gameSize = "medium";
    const double alone = sales.CalculateReach(company(), *game, 1, 0, 5)[0];
    game->flags.royaltyRate = 0.1;
    // The 40,000 passed here count for 30,000, and the factor of ten applies to the sum, not just
    // to the reach without a publisher.
    EXPECT_EQ(sales.CalculateReach(company(), *game, 1, 40000, 5)[0], (alone + 30000) * 10);
}

TEST_F(LaunchSalesTest, PiratesBreakEachProtectionInTime) {
    struct Case {
        double year;
        int strength, verdict;
        double low, high;  // of the pirated share, for a score of 7
    };
    // The same strength of 6 holds in year 11 and is broken by year 16, where the pirated share
    // rises to about half. Without protection the verdict is 0 and the share is the highest in the
    // table.
    static const Case cases[] = {{11, 6, 1, 0.15, 0.25},
                                 {16, 6, -1, 0.4, 0.6},
                                 {11, 8, 2, 0.05, 0.15},
                                 {30, 12, 1, 0.15, 0.25},
                                 {11, 0, 0, 0.7, 0.9}};
    company().flags.pirateMode = true;
    for (const Case& test : cases) {
        // A year has 48 weeks and counting starts at year 1, so year 11 begins in week 480.
        company().currentWeek = (test.year - 1) * 48;
        const auto game = makeGame();
        if (test.strength) protect(*game, test.strength);
        const PiracyPenalty penalty = sales.calculatePiracyPenalty(company(), *game, 7);
        // The verdict is a side effect of calculatePiracyPenalty, which stores it in the flags of
        // the game, so it can be read only after the call.
        EXPECT_EQ(game->flags.drmStrength, test.verdict);
        EXPECT_GE(penalty.piracyFactor, test.low);
        EXPECT_LE(penalty.piracyFactor, test.high);
    }
}

TEST_F(LaunchSalesTest, AGameThatNobodyWantsIsNotPiratedEither) {
    company().flags.pirateMode = true;
    const auto game = makeGame();
    game->score = 1;
    // Without units on its platform and with the lowest score the game has no buyers. The rate
    // must then be a plain 0; a NaN from dividing by zero sales would fail the comparison.
    game->platforms[0]->startAmount = game->platforms[0]->unitsSold = 0;
    sales.calculateSales(company(), *game);
    EXPECT_EQ(game->totalSalesCash, 0);
    EXPECT_EQ(game->flags.piracyRate, 0);
}

TEST_F(LaunchSalesTest, OnlyEarlyProtectionsAnnoyHonestPlayers) {
    const auto game = makeGame();
    protect(*game, 8);
    sales.spawnDrmStory(company(), *game);
    EXPECT_TRUE(company().notifications.empty());
    // Takes the place of the protection of strength 8, which brought no mail. The check for an
    // empty list has to come before this second story.
    protect(*game, 6);
    sales.spawnDrmStory(company(), *game);
    EXPECT_EQ(lastNews().header, "Mail");
    EXPECT_EQ(std::ranges::count(lastNews().text, '\n'), 3);
    EXPECT_GE(lastNews().weeksUntilFired, 2.5);
}

TEST_F(LaunchSalesTest, APirateOfALoneDeveloperNamesNoColleague) {
    const auto game = makeGame();
    // The letters vary by chance, so many are drawn to make it likely that each variant turns up.
    for (int i = 0; i < 300; ++i) sales.spawnPirateStory(company(), *game);
    for (const auto& mail : company().notifications)
        EXPECT_EQ(mail->text.find("works for you"), std::string::npos);
    hire()->name = "Zora";
    // Drops the letters written before Zora was hired, so that the search below sees new ones
    // alone.
    company().notifications.clear();
    for (int i = 0; i < 300; ++i) sales.spawnPirateStory(company(), *game);
    EXPECT_TRUE(std::ranges::any_of(company().notifications, [](const auto& mail) {
        return mail->text.find("but I don't like that Zora works for you") != std::string::npos;
    }));
}

}  // namespace
}  // namespace Quorvane::KVT
