/*
 * Reports users, events and payments through one interface, whichever service is behind it.
 * MultiTrackingImpl passes calls on to a list and is itself an ITracking, so it can stand wherever
 * a single one is expected. ExternalAnalyticsTrackingImpl translates the calls for a client that
 * comes from a replaceable factory. MakeClient has to be set before Initialize, and the client has
 * to exist before the first tracking call.
 */
#pragma once

#include <functional>
#include <map>
#include <memory>
#include <string>
#include <utility>
#include <variant>
#include <vector>

// Interfaces to analytics services. Nothing here sends anything by itself.
namespace Quorvane::Common::Tools {

struct PaymentTrackingInfo {
    std::string ProductId;
    double Price = 0;
    std::string Currency;
};

class ITracking {
public:
    using Properties = std::map<std::string, std::string>;

    virtual ~ITracking() = default;
    virtual void IdentifyUser(const std::string& userId, const Properties& properties) = 0;
    virtual void TrackEvent(const std::string& name, const Properties& properties) = 0;
    virtual void TrackPayment(const PaymentTrackingInfo& paymentTrackingInfo) = 0;
};

// Forwards each call to several implementations, in the order in which they were added.
class MultiTrackingImpl : public ITracking {
public:
    // Shares ownership, so an implementation lives at least as long as its entry here. The list
    // must not change while a call is being forwarded, since the loops walk it directly.
    std::vector<std::shared_ptr<ITracking>> Implementations;

    void AddTracking(std::shared_ptr<ITracking> tracking) { Implementations.push_back(std::move(tracking)); }
    void IdentifyUser(const std::string& userId, const Properties& properties) override {
        // An exception from one implementation ends the loop, and the later ones miss the call.
        for (const auto& tracking : Implementations) tracking->IdentifyUser(userId, properties);
    }
    void TrackEvent(const std::string& name, const Properties& properties) override {
        for (const auto& tracking : Implementations) tracking->TrackEvent(name, properties);
    }
    void TrackPayment(const PaymentTrackingInfo& paymentTrackingInfo) override {
        for (const auto& tracking : Implementations) tracking->TrackPayment(paymentTrackingInfo);
    }
};

}  // namespace Quorvane::Common::Tools

namespace Quorvane::Common::Tracking {

// The client of an external analytics service. An integration sets MakeClient.
class ExternalAnalyticsClient {
public:
    using Properties = Tools::ITracking::Properties;
    using Values = std::vector<std::pair<std::string, std::variant<std::string, double>>>;  // in order
    using Make = std::function<std::shared_ptr<ExternalAnalyticsClient>(const std::string& token)>;
    // One factory for the whole program. Calling it while it is empty throws
    // std::bad_function_call.
    static inline Make MakeClient;

    virtual ~ExternalAnalyticsClient() = default;
    virtual void Identify(const std::string& customerId, const Properties& properties) = 0;
    virtual void Track(const std::string& event, const Values& values) = 0;
};

class ExternalAnalyticsTrackingImpl : public Tools::ITracking {
public:
    // Null until Initialize or a direct assignment; calling Initialize again replaces it.
    std::shared_ptr<ExternalAnalyticsClient> Client;

    void Initialize(const std::string& token) { Client = ExternalAnalyticsClient::MakeClient(token); }
    void IdentifyUser(const std::string& userId, const Properties& properties) override {
        Client->Identify(userId, properties);
    }
    void TrackEvent(const std::string& name, const Properties& properties) override {
        // Copies the map's entries in the order of their keys, each value as text.
        Client->Track(name, {properties.begin(), properties.end()});
    }
    void TrackPayment(const Tools::PaymentTrackingInfo& paymentTrackingInfo) override;
};

}  // namespace Quorvane::Common::Tracking
