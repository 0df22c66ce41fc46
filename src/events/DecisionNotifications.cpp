#include "events/DecisionNotifications.h"

#include <algorithm>
#include <cmath>
#include <numeric>
#include <stdexcept>

#include "app/GameConfig.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/KVTTextTools.h"
#include "common/extensions/CommonExtensions.h"
#include "events/decisions/Decisions.h"
#include "model/Company.h"
#include "model/Draft.h"
#include "model/ResearchItem.h"
#include "model/games/Game.h"
#include "model/ports/IPanels.h"
#include "model/staff/Character.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

using KVTExtensions::format;
using KVTExtensions::localize;

static_assert(sizeof(DecisionEvents) ==
                  engine::reflection::names<DecisionEvents>.size() * sizeof(DecisionEvents::Event),
              "REFLECT lacks an event, which would never happen");

DecisionNotifications::DecisionNotifications() : DecisionEvents(decisions::all()) {
    const DecisionEvents& events = *this;
    engine::forEachMember(events, [&](std::string_view name, const Event& event) {
        if (!event) throw std::logic_error("the event " + std::string(name) + " is not defined");
        allNotifications_.push_back(event);
    });
}

void DecisionNotifications::Initialize() { general_->registerAsNotificationSource(*this); }

DecisionNotifications::Event DecisionNotifications::getEvent(std::string_view id) {
    return KVTExtensions::findById(getAllNotificationsObjects(), id);
}

// --- polling

bool DecisionNotifications::isAvailable(const DecisionNotificationType& event, Company& company) const {
    const auto found = company.eventTriggerCounts.find(event.id);
    const int count = found == company.eventTriggerCounts.end() ? 0 : found->second;
    if (event.date)
        return count < 1 && std::floor(company.currentWeek) >=
                                general_->getWeekFromDateString(*event.date, event.ignoreGameLengthModifier);
    if (event.maxTriggers != 0 && count >= event.maxTriggers) return false;
    return event.trigger && event.trigger(company);
}

void DecisionNotifications::recordTrigger(const DecisionNotificationType& event, Company& company) {
    ++company.eventTriggerCounts[event.id];
}

std::vector<DecisionNotifications::Message> DecisionNotifications::getNewNotifications(Company& company) {
    // Test all events first: the flags that one builder sets must not affect another's test.
    const auto due = KVTExtensions::filter(getAllNotificationsObjects(), [&](const Event& event) {
        return !event->isRandomEvent && isAvailable(*event, company);
    });
    auto messages = KVTExtensions::map(due, [&](const Event& event) {
        recordTrigger(*event, company);
        return event->notification ? event->notification : event->getNotification(company, nullptr);
    });
    std::erase(messages, nullptr);
    return messages.empty() ? getRandomEvents(company) : messages;
}

std::vector<DecisionNotifications::Message> DecisionNotifications::getRandomEvents(Company& company) {
    using decisions::toGameTime;
    CompanyFlagsType& flags = company.flags;
    const double now = gameManager_->gameTime;
    if (flags.nextRandomEvent == 0) {
        flags.nextRandomEvent = toGameTime(48 + 24 * company.getRandom());
        return {};
    }
    if (flags.nextRandomEvent > now) return {};
    flags.nextRandomEvent = now + toGameTime(36 + 48 * company.getRandom());
    const Event event = KVTExtensions::pickRandom(
        KVTExtensions::filter(getAllNotificationsObjects(), [&](const Event& candidate) {
            return candidate->isRandomEvent && candidate->id != flags.lastRandomEventId &&
                   isAvailable(*candidate, company);
        }));
    if (!event) return {};
    flags.lastRandomEventId = event->id;
    recordTrigger(*event, company);
    return {event->getNotification(company, nullptr)};
}

// --- messages outside of the queue

void DecisionNotifications::ShowChoiceFollowUpNotification(const Message& notification,
                                                           std::function<void()> onClickAction) {
    ShowChoiceRemaining(Notification::split(notification), std::move(onClickAction));
}

void DecisionNotifications::ShowChoiceRemaining(std::vector<Message> pages,
                                                std::function<void()> onClickAction) {
    const Message page = pages.front();
    pages.erase(pages.begin());
    panels_->showDialog(page, [=, this](int selectedOption) {
        if (!pages.empty())
            ShowChoiceRemaining(pages, {});
        else if (page->sourceId == rateAppStep2->id)  // the only question that is ever asked this way
            rateAppStep2->complete({selectedOption, false});
        Common::CommonExtensions::InvokeSafeNoWarning(onClickAction);
    });
}

void DecisionNotifications::codingContestParticipationFinished() {
    Company& company = *gameManager_->company;
    const auto isTakingPart = [](const auto& member) {
        return member->currentResearch && member->currentResearch->id == "codingContest";
    };
    if (std::ranges::any_of(company.staff, isTakingPart)) return;
    const auto winner = *std::ranges::max_element(
        company.staff, {}, [](const auto& member) { return member->flags.codingContestDone; });
    company.notifications.push_back(
        write({.header = localize("Coding Contest", "heading"),
               .text = format(localize("Thanks for agreeing to the coding contest. It was a big success! {0} "
                                       "won the contest and is lucky to distribute the prize of {1} to "
                                       "charity. We have also learned a lot in the process."),
                              winner->name, decisions::money(decisions::codingContestPrize)),
               .icon = NotificationIconType::GamersEnquiry,
               .weeks = 0.6,
               .alert = "Coding Contest"}));
}

// --- the press

std::string DecisionNotifications::getCompanyNameForMediaStory() const {
    Company& company = *gameManager_->company;
    return company.getRandom() > 0.3 ? company.name : misspell(company.name);
}

std::string DecisionNotifications::misspell(std::string_view name) {
    std::vector<std::string> letters = KVTExtensions::splitCharacters(name);
    if (letters.size() > 3) std::swap(letters[2], letters[3]);
    if (letters.size() >= 8) std::swap(letters[5], letters[6]);
    return std::accumulate(letters.begin(), letters.end(), std::string());
}

bool DecisionNotifications::GetIsValidTimeForInterview() const {
    const Company* company = gameManager_->company.get();
    return company && company->currentGame && company->currentGame->state == GameState::development &&
           company->isGameProgressBetween(gameConfig_->notificationGameInterviewAppearProgress,
                                          gameConfig_->notificationGameInterviewAppearProgressMax);
}

}  // namespace Quorvane::KVT
