#include "model/persistence/SettingsGameplay.h"

#include "app/helpers/KVTExtensions.h"
#include "model/persistence/DataStore.h"
#include "simulation/GameFlags.h"

namespace Quorvane::KVT {

std::optional<std::string> SettingsGameplay::getAnimationMode() const {
    return dataStore_->settings.animationMode;
}

bool SettingsGameplay::isFrameSkipEnabled() const {
    return gameFlags_->SKIP_FRAME || getAnimationMode() == "performance";
}

std::optional<std::string> SettingsGameplay::getTutorialMode() const {
    return dataStore_->settings.tutorialMode;
}

void SettingsGameplay::setTutorialMode(int index) {
    static constexpr std::string_view modes[] = {tutorialModeOnlyNew, tutorialModeEnabled,
                                                 tutorialModeDisabled};
    if (index < 0 || index >= int(std::size(modes)))
        return log_.Error(Common::Logger::Channel4, "Unknown tutorial mode " + std::to_string(index));
    dataStore_->settings.tutorialMode = modes[index];
    dataStore_->saveSettings();
}

bool SettingsGameplay::wasTutorialShown(std::string_view id) const {
    return KVTExtensions::contains(dataStore_->getTutorialSettings().tutorialsShown, std::string(id));
}

void SettingsGameplay::setTutorialShown(std::string_view id) {
    if (wasTutorialShown(id)) return;
    dataStore_->getTutorialSettings().tutorialsShown.emplace_back(id);
    dataStore_->saveSettings();
}

bool SettingsGameplay::isAppRatingEnabled() const { return dataStore_->settings.isAppRatingEnabled; }

void SettingsGameplay::setAppRatingEnabled(bool value) {
    dataStore_->settings.isAppRatingEnabled = value;
    dataStore_->saveSettings();
}

}  // namespace Quorvane::KVT
