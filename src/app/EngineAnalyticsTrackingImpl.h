#pragma once

#include "common/util/Tracking.h"
#include "engine/core/Services.h"

namespace Quorvane::KVT {

class Analytics;

// Hands what the common library tracks to the analytics of the game.
class EngineAnalyticsTrackingImpl : public Common::Tools::ITracking {
public:
    void IdentifyUser(const std::string&, const Properties&) override {}
    void TrackEvent(const std::string& name, const Properties& properties) override;
    void TrackPayment(const Common::Tools::PaymentTrackingInfo& paymentTrackingInfo) override;

private:
    engine::Inject<Analytics> analytics_;
};

}  // namespace Quorvane::KVT
