#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "common/Logger.h"

namespace Quorvane::KVT {

// Hears what the player decides, by named events. Nothing leaves the machine.
class Analytics {
public:
    using Data = std::vector<std::pair<std::string, std::string>>;

    virtual ~Analytics() = default;

    // What is tagged before the service is ready waits for the first event afterwards.
    void tagEvent(std::string_view name, Data data = {});
    bool isServiceReady = true;

protected:
    virtual void TrackEvent(const std::string&, const Data&) {}

private:
    Common::Logger log_{"Quorvane.KVT.Analytics"};
    std::vector<std::pair<std::string, Data>> eventsBeforeInitComplete_;
};

}  // namespace Quorvane::KVT
