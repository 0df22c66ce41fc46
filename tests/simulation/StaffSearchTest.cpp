#include "simulation/StaffSearch.h"

#include <gtest/gtest.h>

using namespace Quorvane::KVT;

TEST(StaffSearch, CostsAndLastsMoreWithTheBudget) {
    const struct {
        double budget, costs, weeks;
    } cases[] = {{0, 20000, 1.5},     {0.1, 50000, 1.65},    {0.25, 180000, 1.875},
                 {0.5, 480000, 2.25}, {0.75, 960000, 2.625}, {1, 2000000, 3}};
    for (const auto& expected : cases) {
        EXPECT_EQ(getStaffSearchCosts(expected.budget), expected.costs) << expected.budget;
        EXPECT_DOUBLE_EQ(getStaffSearchWeeks(expected.budget), expected.weeks);
    }
}
