#pragma once

#include <memory>
#include <string_view>
#include <vector>

#include "simulation/INotificationSource.h"

namespace Quorvane::KVT {

class Company;
struct Notification;

// The events that ask the player for a decision.
class DecisionNotifications : public INotificationSource {
public:
    virtual std::vector<std::shared_ptr<Notification>> getNewNotifications(Company& company) = 0;
    virtual void codingContestParticipationFinished() = 0;

    const Events& getAllNotificationsObjects() override { return allNotifications_; }
    std::shared_ptr<DecisionNotificationType> getEvent(std::string_view id);

protected:
    Events allNotifications_;
};

}  // namespace Quorvane::KVT
