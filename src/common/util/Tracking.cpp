/*
 * Passes a payment to the client as an event with price, currency and product in this order, the
 * price as a number.
 */
#include "common/util/Tracking.h"

namespace Quorvane::Common::Tracking {

void ExternalAnalyticsTrackingImpl::TrackPayment(const Tools::PaymentTrackingInfo& paymentTrackingInfo) {
    Client->Track("payment", {{"price", paymentTrackingInfo.Price},
                              {"currency", paymentTrackingInfo.Currency},
                              {"productid", paymentTrackingInfo.ProductId}});
}

}  // namespace Quorvane::Common::Tracking
