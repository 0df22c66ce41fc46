#include "app/Analytics.h"

namespace Quorvane::KVT {

void Analytics::tagEvent(std::string_view name, Data data) {
    if (isServiceReady) {
        for (const auto& [waitingName, waitingData] : std::exchange(eventsBeforeInitComplete_, {}))
            TrackEvent(waitingName, waitingData);
        return TrackEvent(std::string(name), data);
    }
    log_.Error("The analytics services are not yet initialised. Cannot track the event " + std::string(name));
    eventsBeforeInitComplete_.emplace_back(name, std::move(data));
}

}  // namespace Quorvane::KVT
