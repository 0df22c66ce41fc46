#include "common/logging/VQProfiler.h"

#include <chrono>
#include <vector>

namespace Quorvane::Common::VQProfiler {

using Clock = std::chrono::steady_clock;

static const Logger profilerLog("Quorvane.Common.VQProfiler");
static std::vector<Clock::time_point> storedDateTimes;

void StoreTime() { storedDateTimes.push_back(Clock::now()); }

void LogTimeSinceStore(Logger::Channel logUser, std::string_view prefix) {
    if (storedDateTimes.empty())
        return profilerLog.Error(
            "StoredDateTimes.Count == 0. Not used correctly. LogTimeSinceStore() should always be called "
            "after "
            "StoreTime() has been called first.");
    const std::chrono::duration<double, std::milli> passed = Clock::now() - storedDateTimes.back();
    storedDateTimes.pop_back();
    profilerLog.Debug(logUser, std::string(prefix) + std::to_string(passed.count()) + " ms");
}

}  // namespace Quorvane::Common::VQProfiler
