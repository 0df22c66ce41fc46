#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Services.h"
#include "events/DecisionEvents.h"
#include "simulation/INotificationSource.h"

namespace Quorvane::KVT {

class Company;
class GameConfig;
class GameManager;
class General;
class IPanels;
struct Notification;

// The events that ask the player for a decision, or tell a story with consequences. Some come as soon as
// their condition holds; the random ones are drawn about once a year from those that are available.
// Virtual operations are seams for tests.
class DecisionNotifications : public DecisionEvents, public INotificationSource {
public:
    using Message = std::shared_ptr<Notification>;

    static constexpr std::string_view idRateAppStepFinal = "idRateAppStepFinal";

    DecisionNotifications();
    void Initialize();
    const Events& getAllNotificationsObjects() override { return allNotifications_; }
    Event getEvent(std::string_view id);

    // The messages of the events that fire now, for the company's queue. Polling has side effects: it draws
    // random numbers and sets the events' flags.
    virtual std::vector<Message> getNewNotifications(Company& company);

    // Shows a message at once, bypassing the queue. The action runs after the click on the first page.
    virtual void ShowChoiceFollowUpNotification(const Message& notification,
                                                std::function<void()> onClickAction = {});

    virtual void codingContestParticipationFinished();

    // --- the press
    std::string getCompanyNameForMediaStory() const;  // sometimes misspelled; one draw
    static std::string misspell(std::string_view name);
    bool GetIsValidTimeForInterview() const;  // early in a game's development

private:
    bool isAvailable(const DecisionNotificationType& event, Company& company) const;
    static void recordTrigger(const DecisionNotificationType& event, Company& company);
    std::vector<Message> getRandomEvents(Company& company);  // at most one
    void ShowChoiceRemaining(std::vector<Message> pages, std::function<void()> onClickAction);

    Events allNotifications_;
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
    engine::Inject<IPanels> panels_;
};

}  // namespace Quorvane::KVT
