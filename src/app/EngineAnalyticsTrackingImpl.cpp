#include "app/EngineAnalyticsTrackingImpl.h"

#include "app/Analytics.h"
#include "common/extensions/CommonExtensions.h"

namespace Quorvane::Common::Tools {

void EngineAnalyticsTrackingImpl::TrackEvent(const std::string& name, const Properties& properties) {
    analytics_->tagEvent(name, {properties.begin(), properties.end()});
}

void EngineAnalyticsTrackingImpl::TrackPayment(const PaymentTrackingInfo& paymentTrackingInfo) {
    analytics_->tagEvent("transaction", {{"product", paymentTrackingInfo.ProductId},
                                         {"price", CommonExtensions::NeutralText(paymentTrackingInfo.Price)},
                                         {"currency", paymentTrackingInfo.Currency}});
}

}  // namespace Quorvane::Common::Tools
