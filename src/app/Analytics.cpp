#include "app/Analytics.h"

#include "engine/services/Configuration.h"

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

void Analytics::FetchPrivacyUrl(Answered found, Answered failed) const {
    const std::string& page = configuration_->privacyPolicyPage;
    page.empty() ? failed("this build has no such page") : found(page);
}

}  // namespace Quorvane::KVT
