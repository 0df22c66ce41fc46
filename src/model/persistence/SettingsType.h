#pragma once

#include <map>
#include <optional>
#include <string>
#include <vector>

#include "engine/data/OrderedMap.h"
#include "engine/data/Reflect.h"
#include "model/AchievementType.h"
#include "model/Notification.h"

namespace Quorvane::KVT {

struct TutorialSettings {
    std::vector<std::string> tutorialsShown;  // ids, on this installation
    REFLECT(TutorialSettings, tutorialsShown);
};

struct HighscoreData {
    std::string name;  // of the company
    double score = 0;
    REFLECT(HighscoreData, name, score);
};

// What the player has chosen and reached on this installation, whatever the company.
struct SettingsType {
    std::optional<std::string> animationMode;  // "performance" skips every other frame
    std::optional<TutorialSettings> tutorialSettings;
    std::optional<std::string> tutorialMode;
    std::optional<AchievementsType> achievements;
    engine::OrderedMap<HighscoreData> highScore;  // the best score of each company, by its uid
    bool isAppRatingEnabled = true;
    std::map<NotificationCategory, bool> notificationPopupSettings;

    // Takes over the other record's better scores, achievements and seen tutorials, but none of its choices.
    void addProgressOf(const SettingsType& other);
    void addChoicesOf(const SettingsType& other);                           // those that were not made here
    bool keepBestScore(const std::string& id, const HighscoreData& entry);  // false: a better one is known

    // Whether messages of a category open by themselves.
    bool GetIsAutoPopupNotification(NotificationCategory category);
    void SetIsAutoPopupNotification(NotificationCategory category, bool value);
    static bool GetDefaultNotificationPopupValue(NotificationCategory category);

    REFLECT(SettingsType, animationMode, tutorialSettings, tutorialMode, achievements, highScore,
            isAppRatingEnabled, notificationPopupSettings);
};

}  // namespace Quorvane::KVT
