#pragma once

#include <array>
#include <optional>
#include <string>
#include <string_view>

#include "common/logging/Logger.h"
#include "engine/core/Services.h"
#include "model/persistence/Setting.h"

namespace Quorvane::KVT {

class DataStore;
struct GameFlags;

// The player's settings on this installation.
class SettingsGameplay {
public:
    Setting<bool> hintsEnabled{"hintsEnabled", true};
    Setting<bool> recordingToolsEnabled{"recordingToolsEnabled", true};
    Setting<bool> fxAllowed{"fxAllowed", true};
    Setting<bool> musicAllowed{"allowBackgroundMusic", true};
    Setting<float> masterVolume{"masterVolume", 100};  // in percent
    Setting<bool> muted{"muted", false};

    static constexpr std::string_view tutorialModeOnlyNew = "onlyNew", tutorialModeEnabled = "always",
                                      tutorialModeDisabled = "never";
    // texts to translate
    static constexpr std::array<const char*, 3> tutorialModes{"Show only new tutorials (recommended)",
                                                              "Show all tutorials",
                                                              "Disable tutorials"};  // by their index

    std::optional<std::string> getAnimationMode() const;
    bool isFrameSkipEnabled() const;

    std::optional<std::string> getTutorialMode() const;
    bool isTutorialOff() const { return getTutorialMode() == tutorialModeDisabled; }
    bool alwaysShowTutorials() const { return getTutorialMode() == tutorialModeEnabled; }
    void setTutorialMode(int index);
    bool wasTutorialShown(std::string_view id) const;  // to any company
    void setTutorialShown(std::string_view id);

    // Whether to ask for a rating; until the question is answered.
    bool isAppRatingEnabled() const;
    void setAppRatingEnabled(bool value);

private:
    static inline const Common::Logger log_{"Quorvane.KVT.SettingsGameplay"};
    engine::Inject<DataStore> dataStore_;
    engine::Inject<GameFlags> gameFlags_;
};

}  // namespace Quorvane::KVT
