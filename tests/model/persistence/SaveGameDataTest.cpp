#include "model/persistence/SaveGameData.h"

#include <gtest/gtest.h>

#include <functional>

#include "engine/data/Json.h"

namespace Quorvane::KVT {
namespace {

// The table of summaries also comes from a folder that other machines write to.
TEST(SaveGameDataTest, AValueThatNoListCanShowMakesASummaryDamaged) {
    const auto parsedAfter = [](const std::function<void(SaveGameData&)>& change) {
        SaveGameData summary;
        summary.saveTime = SaveGameData::timeOf(1e12);
        change(summary);
        return SaveGameData::parse(engine::toJson(summary));
    };
    EXPECT_FALSE(parsedAfter([](auto& summary) { summary.companyName.assign(200'000, 'a'); }));
    EXPECT_FALSE(parsedAfter([](auto& summary) { summary.currentWeek = -1e9; }));
    EXPECT_FALSE(parsedAfter([](auto& summary) { summary.level = 9; }));
    const auto rich = parsedAfter([](auto& summary) { summary.cash = 1e300; });
    ASSERT_TRUE(rich) << "its company can still be loaded";
    EXPECT_LT(rich->cash, 1e15);
}

}  // namespace
}  // namespace Quorvane::KVT
