#include "events/RateAppController.h"

#include "engine/services/Configuration.h"
#include "engine/services/Device.h"
#include "events/DecisionNotificationType.h"
#include "events/DecisionNotifications.h"
#include "model/Company.h"
#include "model/Notification.h"
#include "model/persistence/SettingsGameplay.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

bool RateAppController::CanShowAppRatingDialogue() const {
    return settingsGameplay_->isAppRatingEnabled() && !configuration_->storePage.empty();
}

void RateAppController::ShowAppRatingDialogue(double weeksUntilFired) {
    Company& company = *gameManager_->company;
    const auto question = decisionNotifications_->getEvent("rateAppStep1")->getNotification(company, nullptr);
    question->weeksUntilFired = weeksUntilFired;
    company.notifications.insert(company.notifications.begin(), question);
    company.calculateCurrentNofitications();
}

void RateAppController::UserAccept() {
    device_->openAddress(configuration_->storePage);
    log_.Info("UserAccept");
}

void RateAppController::UserDecline() { log_.Info("UserDecline"); }

}  // namespace Quorvane::KVT
