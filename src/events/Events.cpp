#include "events/Events.h"

#include "engine/core/Services.h"
#include "events/DecisionNotifications.h"
#include "events/Media.h"
#include "events/RateAppController.h"
#include "events/Tutorial.h"

namespace Quorvane::KVT {

void registerEvents(engine::Services& services) {
    services.single<DecisionNotifications>("DecisionNotifications");
    services.single<Media>("Media");
    services.single<RateAppController>("RateAppController");
    services.single<Tutorial>("Tutorial");
    services.initialise<DecisionNotifications>();
    services.initialise<Media>();
    services.initialise<Tutorial>();
}

}  // namespace Quorvane::KVT
