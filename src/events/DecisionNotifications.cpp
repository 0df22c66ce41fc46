#include "events/DecisionNotifications.h"

#include "app/helpers/KVTExtensions.h"
#include "events/DecisionNotificationType.h"

namespace Quorvane::KVT {

std::shared_ptr<DecisionNotificationType> DecisionNotifications::getEvent(std::string_view id) {
    return KVTExtensions::findById(getAllNotificationsObjects(), id);
}

}  // namespace Quorvane::KVT
