#pragma once

#include <string_view>

#include "common/logging/Logger.h"

// Times a piece of work by hand: StoreTime() before it, LogTimeSinceStore() after it. Pairs may be nested.
// The times are logged at Debug level, which is masked out unless a developer enables the channel.
namespace Quorvane::Common::VQProfiler {

void StoreTime();
void LogTimeSinceStore(Logger::Channel logUser, std::string_view prefix);

}  // namespace Quorvane::Common::VQProfiler
