/*
 * Checks how Reviews turns a score into four reviews, and how the top score of a company raises
 * the barrier for its next one. The barrier tests move the week of the company and read the
 * result, while the review tests repeat getReviews many times because outlets differ by chance.
 * The last test runs the whole path from the points of a game to its reviews and the news about
 * them.
 */
#include "simulation/market/Reviews.h"

#include <set>

#include "support/MarketFixture.h"

namespace Quorvane::KVT {
namespace {

class ReviewsTest : public MarketFixture {
protected:
    // reviewGame receives just the company, so the game has to be its current one; the fixture
    // keeps a second pointer to change it.
    ReviewsTest() { game = company().currentGame = makeGame(); }
    // Leaves the company in the given week, which later calls in a test then build on.
    double barrierAt(double week) {
        company().currentWeek = week;
        return reviews.getCurrentTopScoreBarrier(company());
    }

    Reviews& reviews = get<Reviews>();
    std::shared_ptr<Game> game;
};

TEST_F(ReviewsTest, TheBarrierClimbsAfterATopScore) {
    EXPECT_EQ(barrierAt(1000), 20);
    // The week has to be set first, as updateTopScore remembers it as the start of the climb. From
    // 23 the barrier rises 1.2 a week: 9 in 7.5 weeks, 18 in 15.
    company().currentWeek = 50;
    reviews.updateTopScore(company(), 30);
    EXPECT_EQ(barrierAt(50), 23);
    EXPECT_EQ(barrierAt(57.5), 32);
    EXPECT_EQ(barrierAt(65), 41);
    // The company is in week 65 by now, so a stored 50 proves that an equal score did not restart
    // the climb.
    reviews.updateTopScore(company(), 30);
    EXPECT_EQ(company().lastTopScoreWeek, 50) << "no better than the last one";
}

TEST_F(ReviewsTest, ALaterStudioIsNotMeasuredByASingleLeap) {
    company().lastTopScore = 50;
    company().currentLevel = 2;
    reviews.updateTopScore(company(), 100);
    // The score rose by 50, but at level 2 an increase of 10 is recorded.
    EXPECT_EQ(company().lastTopScoreIncrease, 10);
}

TEST_F(ReviewsTest, FourOutletsWriteFourDifferentTextsNearTheScore) {
    const Reviews::Texts praise = {"Praise"}, criticism = {"Criticism"};
    game->flags.hasCustomName = false;
    for (int i = 0; i < 2000; ++i) {
        // Walks from 1.0 to 9.9 in steps of 0.1 and starts over every 90 rounds; round 95 gives
        // 1.5.
        const double score = 1 + i % 90 / 10.0;
        const auto written = reviews.getReviews(*game, score, praise, criticism);
        std::set<std::string> texts;
        for (const ReviewType& review : written) {
            texts.insert(review.message);
            // Scores are cut to whole numbers, except that 9.5 and more count as 10. Outlets may
            // stray by 2 from a 5, 6 or 7 and by 1 from the others.
            EXPECT_LE(std::abs(review.score - int(score >= 9.5 ? 10 : score)),
                      int(score) / 2 == 3 || int(score) == 5 ? 2 : 1);
            EXPECT_TRUE(review.message != "Praise" || review.score >= 6);
            EXPECT_TRUE(review.message != "Criticism" || review.score < 6);
        }
        ASSERT_EQ(texts.size(), 4);
        EXPECT_EQ(written[0].reviewerName, "Star Games");
        EXPECT_EQ(written[3].reviewerName, "All Games");
    }
}

TEST_F(ReviewsTest, OnlyExpertsGetAnEleven) {
    for (const bool experts : {false, true}) {
        game->flags.psEnabled = experts;
        std::set<int> fourth;
        for (int i = 0; i < 4000; ++i) {
            const auto written = reviews.getReviews(*game, 10, {}, {});
            // The fourth score is counted only after three tens, the case in which an 11 may
            // appear.
            if (written[0].score == 10 && written[1].score == 10 && written[2].score == 10)
                fourth.insert(written[3].score);
        }
        EXPECT_EQ(fourth, (experts ? std::set{9, 10, 11} : std::set{9, 10}));
    }
}

TEST_F(ReviewsTest, AReleaseIsReviewedAndFollowedByNews) {
    game->technologyPoints = 18;
    game->designPoints = 10;
    game->releaseWeek = 11;
    company().currentWeek = 10.7;
    reviews.reviewGame(company());
    EXPECT_EQ(game->reviews.size(), 4);
    const auto& news = company().notifications;
    ASSERT_EQ(news.size(), 3);
    EXPECT_EQ(news[0]->text, "The first reviews for our newly released game, Mole Patrol, came in!");
    // 0.6 weeks after 10.7 is week 11.3, so the news arrives after the release in week 11, and the
    // reviews follow at 11.63.
    EXPECT_NEAR(news[0]->weeksUntilFired, 0.6, 1e-9);
    EXPECT_EQ(news[1]->header, "{Reviews}");
    EXPECT_NEAR(news[1]->weeksUntilFired, 0.93, 1e-7);
    EXPECT_EQ(news[2]->text, "first game");
}

}  // namespace
}  // namespace Quorvane::KVT
