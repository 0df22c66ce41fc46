#pragma once

#include <optional>
#include <string>

namespace Quorvane::KVT {

class GameManager;

// Looking for somebody to hire. The budget runs from 0 to 1; more of it finds more and better people, but
// takes longer.
inline constexpr double MAX_BUDGET = 2000000;  // the price of the fullest search
double getStaffSearchCosts(double budget);
double getStaffSearchWeeks(double budget);
int getApplicantCount(double budget);

// Pays and draws the seed of the applicants, who arrive when the weeks are over.
void startStaffSearch(GameManager& gameManager, double budget, const std::optional<std::string>& test,
                      int desk);
void endStaffSearch(GameManager& gameManager);  // whether somebody was hired or not

}  // namespace Quorvane::KVT
