#include "simulation/StaffSearch.h"

#include <algorithm>
#include <cmath>

#include "app/helpers/KVTExtensions.h"
#include "model/Company.h"
#include "model/Notification.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

double getStaffSearchCosts(double budget) {
    const double u = budget;
    const double share = u * u * (2 + u * (-3.5 + u * (3 - 0.5 * u)));  // rises slowly at first
    return std::floor(share * 198 + 2) * 10000;
}

double getStaffSearchWeeks(double budget) { return budget * 1.5 + 1.5; }

int getApplicantCount(double budget) { return int(2 + 3 * std::clamp(budget + 0.2, 0.0, 1.0)); }

void startStaffSearch(GameManager& gameManager, double budget, const std::string& test, int desk) {
    Company& company = *gameManager.company;
    const double costs = getStaffSearchCosts(budget), weeks = getStaffSearchWeeks(budget);
    company.adjustCash(-costs, KVTExtensions::localize("Find Staff", "heading"));
    const auto result = std::make_shared<Notification>();
    result->header = Notification::tagHireStaff;
    result->weeksUntilFired = weeks;
    company.notifications.push_back(result);
    const double seed = std::floor(company.getRandom() * 65535);
    gameManager.uiSettings.findStaffData =
        FindStaffData{costs, budget, seed, desk, company.currentWeek, company.currentWeek + weeks, test};
}

}  // namespace Quorvane::KVT
