#pragma once

#include <cstdint>
#include <memory>

namespace engine {

// The source of time: the machine's clock, or a stepped one for tests and fast runs.
class TimeSource {
public:
    virtual ~TimeSource() = default;
    virtual double seconds() = 0;           // real time, from any origin
    virtual double wallMilliseconds() = 0;  // since 1970, UTC; only TimeText.h knows the time zone
    virtual void frameBegins() {}
};

std::unique_ptr<TimeSource> machineTime();

// Advances by a fixed step each frame, however long the frame takes.
class SteppedTime : public TimeSource {
public:
    explicit SteppedTime(double step = 1.0 / 60, double wallStart = 1.6e12)
        : step(step), wallStart_(wallStart) {}
    double seconds() override { return now_; }
    double wallMilliseconds() override { return wallStart_ + now_ * 1000; }
    void frameBegins() override { now_ += step; }
    void advance(double seconds) { now_ += seconds; }

    double step;

private:
    double wallStart_, now_ = 0;
};

// The times that one frame sees. Game time, which stops on pause, belongs to the simulation.
struct Clock {
    std::uint64_t frame = 0;
    double realTime = 0;  // seconds since start
    double time = 0;      // frame clock: like real time, but a long stall counts as a third of a second
    float deltaTime = 0;  // its last step
    double wallMilliseconds = 0;
};

}  // namespace engine
