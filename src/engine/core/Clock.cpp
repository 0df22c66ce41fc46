#include "engine/core/Clock.h"

#include <chrono>

namespace engine {
namespace {

class MachineTime : public TimeSource {
public:
    double seconds() override {
        return std::chrono::duration<double>(std::chrono::steady_clock::now().time_since_epoch()).count();
    }
    double wallMilliseconds() override {
        const auto now = std::chrono::system_clock::now();
        return std::chrono::duration<double, std::milli>(now.time_since_epoch()).count();
    }
};

}  // namespace

std::unique_ptr<TimeSource> machineTime() { return std::make_unique<MachineTime>(); }

}  // namespace engine
