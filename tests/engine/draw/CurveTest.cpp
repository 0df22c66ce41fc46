/*
 * Checks that a curve gives the right value at, between and beyond its keys, and that the same
 * keys can be read from text.
 */
#include "engine/draw/Curve.h"

#include <gtest/gtest.h>

namespace engine {
namespace {

TEST(CurveTest, RunsThroughItsKeys) {
    const Curve fade({{0, 1}, {1, 0}});
    // A key is time, value, slope in, slope out. Halfway from time 1 to 3 the values average to
    // 15, and the slope of 2 over a span of 2 adds .125 * 2 * 2 = .5, hence 15.5 at time 2.
    const Curve steep({{1, 10, 0, 2}, {3, 20, 0, 0}, {4, 0}});
    const std::tuple<Curve, float, float> cases[]{{fade, -1, 1},
                                                  {fade, 0, 1},
                                                  {fade, .25f, .84375f},
                                                  {fade, .5f, .5f},
                                                  {fade, 1, 0},
                                                  {fade, 2, 0},
                                                  {steep, 0, 10},
                                                  {steep, 2, 15.5f},
                                                  {steep, 3, 20},
                                                  {steep, 3.5f, 10},
                                                  {Curve::linear(), .3f, .3f},
                                                  {Curve(), .5f, .875f}};
    for (const auto& [curve, time, value] : cases) EXPECT_NEAR(curve(time), value, 1e-5) << time;
    EXPECT_GT(Curve::overshoot()(.6f), 1.1f);
}

TEST(CurveTest, ReadsAuthoredText) {
    Curve curve;
    ASSERT_TRUE(parseText("0 1, .5 2 3, 1 0 -1 4", curve));
    ASSERT_EQ(curve.keys().size(), 3u);
    EXPECT_EQ(curve.keys()[1].slopeOut, 3);
    EXPECT_EQ(curve.keys()[2].slopeIn, -1);
    EXPECT_EQ(curve.keys()[2].slopeOut, 4);
    // The same curve is read into again, so the word has to replace the three keys from before.
    ASSERT_TRUE(parseText("linear", curve));
    EXPECT_FLOAT_EQ(curve(.3f), .3f);
    // Refused are too few or too many numbers, a time that does not increase, a trailing comma and
    // nan.
    for (const char* wrong : {"", "fast", "0", "0 1 2 3 4", "0 1, 0 2", "0 1,", "0 nan"})
        EXPECT_FALSE(parseText(wrong, curve)) << wrong;
}

}  // namespace
}  // namespace engine
