/*
 * Derives two identifiers and the local time. Both identifiers are MD5 texts: one hashes the
 * machine's id on each call, the other hashes the ticks at its creation and is then read from its
 * file.
 */
#include "common/util/DeviceHelpers.h"

#include "common/util/CryptoTools.h"
#include "engine/core/Engine.h"
#include "engine/data/TimeText.h"
#include "engine/services/Files.h"
#include "engine/services/Settings.h"

namespace Quorvane::Common {

std::string DeviceHelpers::DeviceId() {
    return CryptoTools::MD5(engine::service<engine::Settings>().machineId());
}

std::int64_t DeviceHelpers::LocalTicks() {
    constexpr std::int64_t ticksUntil1970 = 621'355'968'000'000'000, ticksPerMillisecond = 10'000;
    const double now = engine::clock().wallMilliseconds;
    // The offset is asked for in nanoseconds, hence 1e6, and counted as seconds, hence 1000.
    const double local = now + 1000 * double(engine::utcOffset(std::int64_t(now * 1e6)));
    return ticksUntil1970 + std::int64_t(local * ticksPerMillisecond);
}

std::string LocationController::GetLocationId() {
    static constexpr const char* locationFile = "location.txt";
    static std::string locationText;
    // An empty result isn't remembered, so the next call tries the file again.
    if (!locationText.empty()) return locationText;
    auto& files = engine::service<engine::Files>();
    if (!files.exists(locationFile))
        files.write(locationFile, CryptoTools::MD5(std::to_string(DeviceHelpers::LocalTicks())));
    return locationText = files.read(locationFile).value_or("");
}

}  // namespace Quorvane::Common
