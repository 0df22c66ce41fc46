#pragma once

#include <memory>
#include <vector>

namespace Quorvane::KVT {

class Company;
struct Notification;

// The events that ask the player for a decision.
class DecisionNotifications {
public:
    virtual ~DecisionNotifications() = default;

    virtual std::vector<std::shared_ptr<Notification>> getNewNotifications(Company& company) = 0;
    virtual void codingContestParticipationFinished() = 0;
};

}  // namespace Quorvane::KVT
