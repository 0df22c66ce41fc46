/*
 * Checks that dates are read from year/month/week text and written back.
 */
#include "model/Date.h"

#include <gtest/gtest.h>

#include <stdexcept>

namespace Quorvane::KVT {
namespace {

TEST(Date, ReadsAndWritesItsText) {
    EXPECT_EQ(Date::FromString("12/3/4"), (Date{12, 3, 4}));
    // Spaces and a plus sign are accepted, and a fourth part is ignored.
    EXPECT_EQ(Date::FromString(" 12 /+3/4/9"), (Date{12, 3, 4}));
    EXPECT_EQ((Date{12, 3, 4}).ToString(), "12/3/4");
    for (const char* text : {"", "1/1", "1//1", "1/a/1", "1/1/"})
        EXPECT_THROW(Date::FromString(text), std::invalid_argument) << text;
}

}  // namespace
}  // namespace Quorvane::KVT
