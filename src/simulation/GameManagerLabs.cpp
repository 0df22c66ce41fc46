/*
 * Prices the two laboratories by month and builds up their costs in small steps as time passes,
 * for the monthly payment to collect.
 */
#include <cmath>

#include "model/Company.h"
#include "simulation/GameManager.h"

// The laboratories.
namespace Quorvane::KVT {

double GameManager::getLabCostPerMonth(int zone) const {
    if (!company) return 0;
    const CompanyFlagsType& labs = company->flags;
    const auto cost = [](std::int64_t highest, double share) {
        // Rounds down to full ten thousands: a share of 0.567 of 1,000,000 costs 560,000.
        return std::floor(double(highest) * share / 10000) * 10000;
    };
    if (zone == 2 && labs.rndLabUnlocked) return cost(getMaxRndBudget(), labs.rndBudget);
    if (zone == 0 && labs.hwLabUnlocked) return cost(getMaxHwBudget(), labs.hwBudget);
    return 0;
}

void GameManager::calculateFractionalLabCosts(double delta) {
    // A month has 16,000 milliseconds, four weeks of 4,000, and 16,000 * 0.0625 / 1000 is 1.
    constexpr double monthShare = 0.0625 / 1000;  // a millisecond's
    if (!company) return;
    company->flags.fractionalHwLabCosts += getLabCostPerMonth(0) * monthShare * delta;
    company->flags.fractionalRndLabCosts += getLabCostPerMonth(2) * monthShare * delta;
}

}  // namespace Quorvane::KVT
