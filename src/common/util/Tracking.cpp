#include "common/util/Tracking.h"

#include "engine/services/Locale.h"

namespace Quorvane::Common::Tracking {

void ExternalAnalyticsTrackingImpl::TrackPayment(const Tools::PaymentTrackingInfo& paymentTrackingInfo) {
    Client->Track("payment", {{"price", engine::Locale().plain(paymentTrackingInfo.Price)},
                              {"currency", paymentTrackingInfo.Currency},
                              {"productid", paymentTrackingInfo.ProductId}});
}

}  // namespace Quorvane::Common::Tracking
