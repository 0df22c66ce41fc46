#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Services.h"
#include "events/DecisionNotificationType.h"
#include "events/Draft.h"

// The events themselves, each with up to three functions: whether it can happen now, what it says and asks,
// and what follows from the answer. They draw from the company's generator, so the order of their draws is
// fixed.
namespace Quorvane::KVT::decisions {

using Icon = NotificationIconType;
inline constexpr auto optionComment = "decision action button";  // for the translators

using Event = std::shared_ptr<DecisionNotificationType>;
using Events = std::vector<Event>;
using Message = std::shared_ptr<Notification>;
using Answer = DecisionNotificationDecision;

Events all();
Events officeMoves();
Events rescues();
Events earlyPress();
Events incidents();
Events interviews();
Events shares();
Events fansAndPirates();
Events officeUpgrades();
Events productPlacement();
Events appRating();
Events fireEmployee();
Events endings();

// --- what they share
Event event(DecisionNotificationType type);
inline bool never(Company&) { return false; }  // for events that others raise

Company& company();
double random();
std::shared_ptr<Character> pickStaff(const Company& company);  // one draw; never the player
std::string nameOf(const std::shared_ptr<Character>& member);  // or a placeholder

std::string money(double amount);
void queue(const Draft& draft);     // with its delay
void showNext(const Draft& draft);  // before everything that waits
void followUp(const Draft& draft);  // at once, holding the game

void fireChosenEmployee();  // whom the company's flags name, if they are still there

void adjustEfficiency(double amount, bool includingPlayer = true);
void beGood(int amount = 1);  // other events remember it
void beEvil(int amount = 1);
void tag(std::string_view name, const Answer& answer);  // whether the first option was taken

}  // namespace Quorvane::KVT::decisions
