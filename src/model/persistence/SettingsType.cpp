#include "model/persistence/SettingsType.h"

#include <algorithm>

#include "common/extensions/CommonExtensions.h"

namespace Quorvane::KVT {

bool SettingsType::keepBestScore(const std::string& id, const HighscoreData& entry) {
    const auto known = highScore.find(id);
    if (known != highScore.end() && known->second.score > entry.score) return false;
    highScore[id] = entry;
    return true;
}

void SettingsType::addChoicesOf(const SettingsType& other) {
    if (!animationMode) animationMode = other.animationMode;
    if (!tutorialMode) tutorialMode = other.tutorialMode;
    isAppRatingEnabled = isAppRatingEnabled && other.isAppRatingEnabled;
    notificationPopupSettings.insert(other.notificationPopupSettings.begin(),
                                     other.notificationPopupSettings.end());
}

void SettingsType::addProgressOf(const SettingsType& other) {
    for (const auto& [id, entry] : other.highScore) keepBestScore(id, entry);
    if (other.tutorialSettings) {
        if (!tutorialSettings) tutorialSettings.emplace();
        for (const std::string& id : other.tutorialSettings->tutorialsShown)
            Common::CommonExtensions::AddIfNotContains(tutorialSettings->tutorialsShown, id);
    }
    if (!other.achievements) return;
    if (!achievements) achievements.emplace();
    auto& earned = achievements->achieved;
    for (const AchievementType& entry : other.achievements->achieved)
        if (std::ranges::find(earned, entry.id, &AchievementType::id) == earned.end())
            earned.push_back(entry);
}

// The default is stored, so that a later change of the defaults doesn't surprise the player.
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
