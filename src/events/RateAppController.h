#pragma once

#include "common/logging/Logger.h"
#include "engine/core/Services.h"

namespace engine {
struct Configuration;
class Device;
}  // namespace engine

namespace Quorvane::KVT {

class DecisionNotifications;
class GameManager;
class SettingsGameplay;

// Asks the player to rate the game in the store where it came from.
class RateAppController {
public:
    bool CanShowAppRatingDialogue() const;  // never without a store
    void ShowAppRatingDialogue(double weeksUntilFired);

    void UserAccept();  // opens the store
    void UserDecline();

private:
    static inline const Common::Logger log_{"Quorvane.KVT.RateAppController"};
    engine::Inject<engine::Configuration> configuration_;
    engine::Inject<engine::Device> device_;
    engine::Inject<DecisionNotifications> decisionNotifications_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<SettingsGameplay> settingsGameplay_;
};

}  // namespace Quorvane::KVT
