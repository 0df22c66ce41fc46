/*
 * Runs the value routines on a clock that moves 0.25 seconds a frame and compares every value they
 * hand out. The fixture's update callback collects the values and its finish callback counts the
 * endings. Waiting without a duration and the writing of times and numbers are checked as well.
 */
#include "common/panels/GUITools.h"

#include <gtest/gtest.h>

#include "engine/core/Engine.h"

namespace Quorvane::Common::GUITools {
namespace {

using Values = std::vector<float>;

struct GUIToolsTest : testing::Test {
    // Starting a routine already runs its first step, so the first value comes before any frame.
    // Stopping them all at the end keeps an endless routine from calling into locals of a test
    // that is over. The values start afresh with each run, but finished goes on counting.
    Values run(engine::Routine routine, int frames = 8) {
        values.clear();
        engine.routines.start(std::move(routine));
        for (int i = 0; i < frames; ++i) engine.frame();
        engine.routines.stopAll();
        return values;
    }

    Values values;
    int finished = 0;
    Update update = [this](float value) { values.push_back(value); };
    Finish finish = [this] { ++finished; };
    engine::Engine engine{std::make_unique<engine::SteppedTime>(0.25)};
};

TEST_F(GUIToolsTest, MovesFromOneValueToAnother) {
    EXPECT_EQ(run(FromToLerpCoroutineRealTime(0, 10, 1, 0, update, finish)), (Values{0, 0, 2.5, 5, 7.5, 10}));
    EXPECT_EQ(finished, 1);
    EXPECT_EQ(run(FromToLerpCoroutineRealTime(0, 10, 0.5, 0.5, update, {})), (Values{0, 0, 5, 10}));
    EXPECT_EQ(run(FromToLerpCoroutineGameTime(0, 10, 0.5, 0, update, {})), (Values{0, 0, 5, 10}));
    // Without a maximum of its own the larger end serves as the divisor, 2 / 8 = 0.25 and 8 / 8 =
    // 1; in the next line the given 4 does, so the result may exceed 1.
    EXPECT_EQ(run(FromToNormalizedLerpCoroutine(2, 8, 0, 0.25, 0, update)), (Values{0.25, 0.25, 1}));
    EXPECT_EQ(run(FromToNormalizedLerpCoroutine(2, 8, 4, 0, 0, update)), (Values{0.5, 2}));
}

TEST_F(GUIToolsTest, FollowsAClockOfItsOwn) {
    float time = 0;
    const Value clock = [&] { return time += 0.5f; };
    // An empty clock yields no value at all, yet finish is still called.
    EXPECT_EQ(run(FromToLerpCoroutineCustomTime({}, 0, 10, 1, 0, update, finish)), Values{});
    EXPECT_EQ(finished, 1);
    run(FromToLerpCoroutineCustomTime(clock, 0, 10, 4, 0, update, finish));
    EXPECT_EQ(values.back(), 10);
    EXPECT_EQ(finished, 2);
}

TEST_F(GUIToolsTest, FollowsATargetAndStopsThere) {
    float current = 0;
    const Update follow = [&](float value) { values.push_back(current = value); };
    // The speed of 2 allows 0.5 a frame, and the last step is cut to 0.2 so that it does not
    // overshoot 1.2. Each value is stored in current, from which the next step starts.
    EXPECT_EQ(
        run(InterpolateToForeverCoroutineRealTime([&] { return current; }, [] { return 1.2f; }, 2, 1, follow),
            3),
        (Values{0, 0.5, 1, 1.2f}));
}

TEST_F(GUIToolsTest, WaitingForNoTimeCostsNoFrame) {
    engine.routines.start(WaitForSecondsRealTime(0));
    EXPECT_EQ(engine.routines.count(), 0u);
}

TEST(GUIToolsTexts, WriteTimesAndNumbers) {
    // Seconds get two digits only after written minutes. Zero minutes are written when no seconds
    // follow, as in "2h0m", but left out before them, as in "1d0h5s".
    const std::pair<float, const char*> times[] = {{3725, "1h2m05s"}, {7200, "2h0m"},      {90000, "1d1h0m"},
                                                   {65, "1m05s"},     {42, "42s"},         {0, ""},
                                                   {86405, "1d0h5s"}, {86700, "1d0h5m00s"}};
    for (const auto& [seconds, text] : times) EXPECT_EQ(GetTimeString(seconds), text);
    EXPECT_EQ(GetTimeString(3725, true), "1h 2m 05s");
    EXPECT_EQ(FormatCashNumber(1234567, ","), "1,234,567");
    // The sign must not count as a digit, or a separator would follow it.
    EXPECT_EQ(FormatCashNumber(-100, ","), "-100");
}

}  // namespace
}  // namespace Quorvane::Common::GUITools
