#include "engine/core/Random.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cctype>

namespace engine {
namespace {

TEST(Random, IdentifiersRepeatOnlyWithTheSeed) {
    seedRandom(5);
    const std::string first = randomId();
    std::string shape = first;
    std::ranges::replace_if(
        shape, [](unsigned char c) { return std::isdigit(c) || (c >= 'a' && c <= 'f'); }, 'x');
    EXPECT_EQ(shape, "xxxxxxxx-xxxx-xxxx-xxxx-xxxxxxxxxxxx");
    EXPECT_EQ(first[14], '4');
    EXPECT_NE(std::string("89ab").find(first[19]), std::string::npos) << first;
    EXPECT_NE(first, randomId());
    seedRandom(5);
    EXPECT_EQ(first, randomId());
}

}  // namespace
}  // namespace engine
