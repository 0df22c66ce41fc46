/*
 * Compares the generator with known values for number and key seeds, and checks that a negative
 * seed is refused.
 */
#include "model/MersenneTwister.h"

#include <gtest/gtest.h>

#include <stdexcept>

#include "engine/core/Log.h"

namespace Quorvane::KVT {
namespace {

TEST(MersenneTwister, GivesTheReferenceValues) {
    MersenneTwister reference(5489);
    EXPECT_EQ(reference.genrand_uint32(), 3499211612u);
    EXPECT_EQ(reference.genrand_uint32(), 581869302u);
    EXPECT_EQ(MersenneTwister(1).genrand_uint32(), 1791095845u);
    EXPECT_DOUBLE_EQ(MersenneTwister(0).random(), 0.548813502304256);
    EXPECT_EQ(MersenneTwister(0).randomSign(), 1);
    // 0.5488 of 100 is cut to 54, not rounded to 55.
    EXPECT_EQ(MersenneTwister(0).genrand_N(100), 54);
    MersenneTwister keyed(std::vector<std::uint64_t>{0x123, 0x234, 0x345, 0x456});
    EXPECT_EQ(keyed.genrand_uint32(), 1067595299u);
    EXPECT_EQ(keyed.genrand_uint32(), 955945823u);
}

TEST(MersenneTwister, RefusesANegativeSeed) {
    std::string report;
    // Has to listen before the constructor runs, which reports the seed as well as throwing.
    engine::ReportCapture capture([&](engine::Severity, const std::string& text) { report = text; });
    EXPECT_THROW(MersenneTwister(-3), std::invalid_argument);
    EXPECT_TRUE(report.ends_with("number: -3")) << report;
}

}  // namespace
}  // namespace Quorvane::KVT
