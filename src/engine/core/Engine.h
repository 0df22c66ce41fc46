#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "engine/core/Clock.h"
#include "engine/core/Routine.h"
#include "engine/core/Services.h"
#include "engine/core/World.h"

namespace engine {

// One running program: time, services, objects and the order of a frame. It has no window: input, sound
// and drawing plug in through `devices` and `draw`.
class Engine {
public:
    explicit Engine(std::unique_ptr<TimeSource> time = machineTime());
    ~Engine();
    Engine(const Engine&) = delete;
    static Engine& current();

    // Clocks and devices, input, updates, routines, late updates, layout, drawing, destruction. What becomes
    // active after the updates still gets its first one before it is drawn, with no time passed and no keys.
    void frame();
    // Runs `wait`; the clocks do not count the time that it takes, except for the time of day.
    void withClocksStopped(const std::function<void()>& wait);
    void quit() { running_ = false; }
    bool isRunning() const { return running_; }

    int targetFrameRate = 60;  // 0: as fast as the machine allows
    float timeScale = 1;       // of the frame clock; real time is not affected

    Clock clock;
    Services services;
    Routines routines{clock};
    World world;

    std::vector<std::function<void()>> devices;  // polled first in each frame: input, network, sound
    std::function<void()> dispatchInput;  // delivers touches and keys to the objects, before their updates
    std::function<void()> settle;         // ends the input and lays out, for the first updates of newcomers
    std::function<void()> draw;

private:
    void readClocks();
    void updateNewcomers();

    Engine* const previous_;
    std::unique_ptr<TimeSource> time_;
    double start_;
    bool running_ = true;
};

const Clock& clock();  // of the running engine

inline Object& sceneRoot() { return Engine::current().world.root(); }

}  // namespace engine
