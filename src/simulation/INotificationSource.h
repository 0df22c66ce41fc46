#pragma once

#include <memory>
#include <vector>

namespace Quorvane::KVT {

struct DecisionNotificationType;

// A service whose events want to hear what the player answered.
class INotificationSource {
public:
    using Events = std::vector<std::shared_ptr<DecisionNotificationType>>;

    virtual ~INotificationSource() = default;
    virtual const Events& getAllNotificationsObjects() = 0;
};

}  // namespace Quorvane::KVT
