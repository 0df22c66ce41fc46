#pragma once

#include <exception>
#include <map>
#include <string>
#include <string_view>

#include "common/logging/Logger.h"
#include "engine/core/Object.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "engine/services/Http.h"

namespace Quorvane::Common {

// Posts error reports to a configured address. Without one it only logs an error.
class ErrorReporter : public engine::Component {
public:
    std::string reportUrl, applicationName;
    bool useDeviceNameAsLocation = true;
    REFLECT(ErrorReporter, reportUrl, applicationName, useDeviceNameAsLocation);

    static ErrorReporter* Instance() { return instance_.get(); }

    void ReportError(std::string_view message, const std::exception* exception = nullptr);
    void ReportFullSystemInfo();  // what is known of the machine

    void awake() override { instance_ = this; }

private:
    std::string Address() const;

    static inline engine::Ref<ErrorReporter> instance_;
    engine::Inject<engine::Http> http_;
    std::map<int, engine::HttpCall> running_;  // by the number of the report
    int reports_ = 0;
    static inline const Logger log_{"Quorvane.Common.ErrorReporter"};
};

}  // namespace Quorvane::Common
