#include "engine/core/Clock.h"

#include <chrono>
#include <ctime>

namespace engine {
namespace {

class MachineTime : public TimeSource {
public:
    double seconds() override {
        return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
    }
    double wallMilliseconds() override {
        const auto now = std::chrono::system_clock::now();
        const std::time_t whole = std::chrono::system_clock::to_time_t(now);
        std::tm local{};
        localtime_r(&whole, &local);
        return std::chrono::duration<double, std::milli>(now.time_since_epoch()).count() +
               double(local.tm_gmtoff) * 1000;
    }
};

}  // namespace

std::unique_ptr<TimeSource> machineTime() { return std::make_unique<MachineTime>(); }

}  // namespace engine
