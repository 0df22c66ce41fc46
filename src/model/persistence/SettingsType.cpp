#include "model/persistence/SettingsType.h"

namespace Quorvane::KVT {

// An answer is kept, so that a later change of the defaults doesn't surprise the player.
bool SettingsType::GetIsAutoPopupNotification(NotificationCategory category) {
    return notificationPopupSettings.try_emplace(category, GetDefaultNotificationPopupValue(category))
        .first->second;
}

void SettingsType::SetIsAutoPopupNotification(NotificationCategory category, bool value) {
    notificationPopupSettings[category] = value;
}

bool SettingsType::GetDefaultNotificationPopupValue(NotificationCategory category) {
    using enum NotificationCategory;
    return category != Default && category != SalesReports && category != GameReports && category != Others;
}

}  // namespace Quorvane::KVT
