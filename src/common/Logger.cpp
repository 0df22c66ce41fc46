#include "common/Logger.h"

#include "engine/core/Log.h"

namespace Quorvane::Common {

static std::string line(const std::string& type, std::string_view message) {
    return "[" + type + "](Channel2): " + std::string(message);
}

void Logger::Warn(std::string_view message) const {
    engine::report(engine::Severity::Warning, line(type_, message));
}

void Logger::Error(std::string_view message) const {
    engine::report(engine::Severity::Error, line(type_, message));
}

}  // namespace Quorvane::Common
