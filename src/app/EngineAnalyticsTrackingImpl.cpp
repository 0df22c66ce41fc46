#include "app/EngineAnalyticsTrackingImpl.h"

#include "app/Analytics.h"
#include "engine/services/Locale.h"

namespace Quorvane::KVT {

void EngineAnalyticsTrackingImpl::TrackEvent(const std::string& name, const Properties& properties) {
    analytics_->tagEvent(name, {properties.begin(), properties.end()});
}

void EngineAnalyticsTrackingImpl::TrackPayment(
    const Common::Tools::PaymentTrackingInfo& paymentTrackingInfo) {
    analytics_->tagEvent("transaction", {{"product", paymentTrackingInfo.ProductId},
                                         {"price", engine::Locale().grouped(paymentTrackingInfo.Price, 2)},
                                         {"currency", paymentTrackingInfo.Currency}});
}

}  // namespace Quorvane::KVT
