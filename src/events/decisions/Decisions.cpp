#include "events/decisions/Decisions.h"

#include <cmath>

#include "app/Analytics.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "events/DecisionNotifications.h"
#include "model/Company.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT::decisions {

DecisionEvents all() {
    DecisionEvents events;
    for (const auto add : {addOfficeMoves, addRescues, addEarlyPress, addIncidents, addInterviews, addShares,
                           addFansAndPirates, addOfficeUpgrades, addProductPlacement, addAppRating,
                           addFireEmployee, addEndings})
        add(events);
    return events;
}

Event event(DecisionNotificationType type) {
    if (type.isGameInterview)
        type.trigger = [trigger = type.trigger](Company& company) {
            return engine::service<DecisionNotifications>().GetIsValidTimeForInterview() && trigger(company);
        };
    return std::make_shared<DecisionNotificationType>(std::move(type));
}

Company& company() { return *engine::service<GameManager>().company; }

double random() { return company().getRandom(); }

double toGameTime(double weeks) { return weeks * GameManager::millisecondsPerWeek; }

std::shared_ptr<Character> pickStaff(const Company& company) {
    return KVTExtensions::pickRandom(KVTExtensions::skip(company.staff, 1));
}

std::string nameOf(const std::shared_ptr<Character>& member) {
    return member ? member->name : "-no staff found-";
}

std::string money(double amount) { return NumberTexts::getShortNumberString(amount); }

std::string longMoney(double amount) { return NumberTexts::getLongNumberString(std::round(amount)); }

void queue(const Draft& draft) { company().notifications.push_back(write(draft)); }

void showNext(const Draft& draft) {
    const auto pages = Notification::split(write(draft));
    auto& active = company().activeNotifications;
    active.insert(active.begin(), pages.begin(), pages.end());
}

void followUp(const Draft& draft) {
    engine::service<DecisionNotifications>().ShowChoiceFollowUpNotification(write(draft));
}

void adjustEfficiency(double amount, bool includingPlayer) {
    for (const auto& member : KVTExtensions::skip(company().staff, includingPlayer ? 0 : 1))
        member->adjustEfficiency(amount);
}

void changeSecrecy(int change) {
    if (auto& secrecy = company().flags.secrecy) *secrecy += change;
}

void beGood(int amount) {
    company().flags.good += amount;
    engine::service<Analytics>().tagEvent("good");
}

void beEvil(int amount) {
    company().flags.evil += amount;
    engine::service<Analytics>().tagEvent("evil");
}

void tag(std::string_view name, const Answer& answer) {
    engine::service<Analytics>().tagEvent(name, {{"decision", answer.decision == 0 ? "True" : "False"}});
}

}  // namespace Quorvane::KVT::decisions
