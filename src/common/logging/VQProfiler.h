#pragma once

#include <string_view>

#include "common/logging/Logger.h"

// Times a piece of work by hand: StoreTime() before it, LogTimeSinceStore() behind it. Pairs may be nested.
// The times are messages for debugging, which reach the console only if that channel is let through.
namespace Quorvane::Common::VQProfiler {

void StoreTime();
void LogTimeSinceStore(Logger::Channel logUser, std::string_view prefix);

}  // namespace Quorvane::Common::VQProfiler
