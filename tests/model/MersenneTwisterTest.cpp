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
}

TEST(MersenneTwister, RefusesANegativeSeed) {
    std::string report;
    engine::ReportCapture capture([&](engine::Severity, const std::string& text) { report = text; });
    EXPECT_THROW(MersenneTwister(-3), std::invalid_argument);
    EXPECT_TRUE(report.ends_with("number: -3")) << report;
}

}  // namespace
}  // namespace Quorvane::KVT
