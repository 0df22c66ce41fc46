#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Services.h"

namespace engine {
struct Configuration;
}

namespace Quorvane::KVT {

// Receives named events about the player's decisions. Nothing leaves the machine.
class Analytics {
public:
    using Data = std::vector<std::pair<std::string, std::string>>;

    virtual ~Analytics() = default;

    // Events tagged before the service is ready are queued until the first one afterwards.
    void tagEvent(std::string_view name, Data data = {});
    bool isServiceReady = true;

    // Asks for the page on which players decide about their data. Calls one of the two callbacks.
    using Answered = std::function<void(const std::string&)>;
    void FetchPrivacyUrl(Answered found, Answered failed) const;

protected:
    virtual void TrackEvent(const std::string&, const Data&) {}

private:
    static inline const Common::Logger log_{"Quorvane.KVT.Analytics"};
    engine::Inject<engine::Configuration> configuration_;
    std::vector<std::pair<std::string, Data>> eventsBeforeInitComplete_;
};

}  // namespace Quorvane::KVT
