#include "events/RateAppController.h"

#include "engine/services/Configuration.h"
#include "engine/services/Device.h"

namespace Quorvane::KVT {

bool RateAppController::CanShowAppRating() const { return !configuration_->storePage.empty(); }

void RateAppController::UserAccept() {
    device_->openAddress(configuration_->storePage);
    log_.Info("UserAccept");
}

void RateAppController::UserDecline() { log_.Info("UserDecline"); }

}  // namespace Quorvane::KVT
