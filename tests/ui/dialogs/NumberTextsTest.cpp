#include <gtest/gtest.h>

#include <utility>

#include "common/localisation/Loca.h"
#include "ui/dialogs/UI.h"

namespace Quorvane::KVT {
namespace {

TEST(NumberTexts, AreShortOrGrouped) {
    static const std::pair<double, const char*> shorts[] = {
        {1000000, "1M"}, {999999, "1,000K"}, {999.95, "1000"}, {1050, "1K"},        {1150, "1.2K"},
        {12.34, "12.3"}, {0, "0"},           {-500, "-500"},   {-1500000, "-1.5M"},
    };
    for (const auto& [value, text] : shorts) EXPECT_EQ(UI::getShortNumberString(value), text);
    static const std::pair<double, const char*> longs[] = {{1200, "1,200"},  {-2, "-2"},   {1.5, "1.5"},
                                                           {12.25, "12.25"}, {2.999, "3"}, {0.001, "0"}};
    for (const auto& [value, text] : longs) EXPECT_EQ(UI::getLongNumberString(value), text);
}

TEST(NumberTexts, PercentagesHaveTheDecimalSeparatorOfTheLanguage) {
    using Common::Loca;
    EXPECT_EQ(UI::getPercentNumberString(12.345), "12.3 %");
    const auto before = std::exchange(Loca::CurrentLanguage, Common::ExtendedSystemLanguage::German);
    EXPECT_EQ(UI::getPercentNumberString(12.345), "12,3 %");
    Loca::CurrentLanguage = before;
}

}  // namespace
}  // namespace Quorvane::KVT
