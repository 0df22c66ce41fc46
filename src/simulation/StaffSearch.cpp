/*
 * Turns a budget into a price, a duration and a number of applicants. Starting a search charges
 * the company, queues a notification that is due after those weeks and stores the search in the UI
 * settings; ending it clears that entry.
 */
#include "simulation/StaffSearch.h"

#include <algorithm>
#include <cmath>

#include "app/helpers/KVTExtensions.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "model/ports/IOffice.h"
#include "simulation/CostSliderEase.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

double getStaffSearchCosts(double budget) {
    constexpr double step = 10000, lowest = 2;
    // An eased value of 0 gives 2 steps, so 20000; 1 gives 198 + 2 = 200 steps, so 2000000.
    return std::floor(costSliderEase(budget, 0, 1, 1) * (MAX_BUDGET / step - lowest) + lowest) * step;
}

double getStaffSearchWeeks(double budget) { return budget * 1.5 + 1.5; }

// Budget 0 gives int(2.6) = 2 applicants; from 0.8 upwards the clamp holds it at 5.
int getApplicantCount(double budget) { return int(2 + 3 * std::clamp(budget + 0.2, 0.0, 1.0)); }

void startStaffSearch(GameManager& gameManager, double budget, const std::optional<std::string>& test,
                      int desk) {
    Company& company = *gameManager.company;
    const double costs = getStaffSearchCosts(budget), weeks = getStaffSearchWeeks(budget);
    company.adjustCash(-costs, KVTExtensions::localize("Find Staff", "heading"));
    company.notifications.push_back(
        write({.header = std::string(Notification::tagHireStaff), .weeks = weeks}));
    const double seed = std::floor(company.getRandom() * 65535);
    gameManager.uiSettings.findStaffData =
        FindStaffData{costs, budget, seed, desk, company.currentWeek, company.currentWeek + weeks, test};
}

void endStaffSearch(GameManager& gameManager) {
    gameManager.uiSettings.findStaffData.reset();
    engine::service<IOffice>().refreshHiringButtons();
}

}  // namespace Quorvane::KVT
