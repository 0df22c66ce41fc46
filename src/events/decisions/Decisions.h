#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Services.h"
#include "events/DecisionEvents.h"
#include "model/Draft.h"

// The events themselves, each with up to three functions: whether it can happen now, what it says and asks,
// and what follows from the answer. They draw from the company's generator, so the order of their draws is
// fixed.
namespace Quorvane::KVT::decisions {

inline const Common::Logger logger("Quorvane.KVT.DecisionNotifications");

using Icon = NotificationIconType;
inline constexpr auto optionComment = "decision action button";  // for the translators
inline constexpr double codingContestPrize = 90000;

using Event = std::shared_ptr<DecisionNotificationType>;
using Message = std::shared_ptr<Notification>;
using Answer = DecisionNotificationDecision;

DecisionEvents all();
void addOfficeMoves(DecisionEvents& events);
void addRescues(DecisionEvents& events);
void addEarlyPress(DecisionEvents& events);
void addIncidents(DecisionEvents& events);
void addInterviews(DecisionEvents& events);
void addShares(DecisionEvents& events);
void addFansAndPirates(DecisionEvents& events);
void addOfficeUpgrades(DecisionEvents& events);
void addProductPlacement(DecisionEvents& events);
void addAppRating(DecisionEvents& events);
void addFireEmployee(DecisionEvents& events);
void addEndings(DecisionEvents& events);

// --- shared helpers
Event event(DecisionNotificationType type);
inline bool never(Company&) { return false; }  // the trigger of events that other code raises

Company& company();
double random();
double toGameTime(double weeks);
std::shared_ptr<Character> pickStaff(const Company& company);  // one draw; never the player
std::string nameOf(const std::shared_ptr<Character>& member);  // or a placeholder

std::string money(double amount);      // 12.3K
std::string longMoney(double amount);  // 12,345
void queue(const Draft& draft);        // with its delay
void showNext(const Draft& draft);     // before everything that waits
void followUp(const Draft& draft);     // at once, pausing the game

void fireChosenEmployee();  // the one in fireEmployeeId, if still employed

void adjustEfficiency(double amount, bool includingPlayer = true);
void changeSecrecy(int change);  // ignored until the first interview about a mature game starts the count
void beGood(int amount = 1);     // later events test these counters
void beEvil(int amount = 1);
void tag(std::string_view name, const Answer& answer);  // tells analytics whether the first option was taken

}  // namespace Quorvane::KVT::decisions
