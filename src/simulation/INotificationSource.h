#pragma once

#include <memory>
#include <vector>

namespace Quorvane::KVT {

struct DecisionNotificationType;

// A service whose events receive the player's answers.
class INotificationSource {
public:
    using Events = std::vector<std::shared_ptr<DecisionNotificationType>>;

    virtual ~INotificationSource() = default;
    virtual const Events& getAllNotificationsObjects() = 0;
};

}  // namespace Quorvane::KVT
