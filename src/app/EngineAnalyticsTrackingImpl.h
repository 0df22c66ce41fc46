#pragma once

#include "common/util/Tracking.h"
#include "engine/core/Services.h"

namespace Quorvane::KVT {

class Analytics;
}

namespace Quorvane::Common::Tools {

// Forwards the common library's tracking calls to the game's Analytics.
class EngineAnalyticsTrackingImpl : public ITracking {
public:
    void IdentifyUser(const std::string&, const Properties&) override {}
    void TrackEvent(const std::string& name, const Properties& properties) override;
    void TrackPayment(const PaymentTrackingInfo& paymentTrackingInfo) override;

private:
    engine::Inject<KVT::Analytics> analytics_;
};

}  // namespace Quorvane::Common::Tools
