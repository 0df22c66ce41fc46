#include "events/decisions/Decisions.h"

#include "app/Analytics.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/NumberTexts.h"
#include "events/DecisionNotifications.h"
#include "model/Company.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT::decisions {

Events all() {
    Events all;
    for (const auto group : {officeMoves, rescues, earlyPress, incidents, interviews, shares, fansAndPirates,
                             officeUpgrades, productPlacement, appRating, fireEmployee, endings})
        all = KVTExtensions::concat(std::move(all), group());
    return all;
}

Event event(DecisionNotificationType type) {
    return std::make_shared<DecisionNotificationType>(std::move(type));
}

Company& company() { return *engine::service<GameManager>().company; }

double random() { return company().getRandom(); }

std::shared_ptr<Character> pickStaff(const Company& company) {
    return KVTExtensions::pickRandom(KVTExtensions::skip(company.staff, 1));
}

std::string nameOf(const std::shared_ptr<Character>& member) {
    return member ? member->name : "-no staff found-";
}

std::string money(double amount) { return NumberTexts::getShortNumberString(amount); }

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
