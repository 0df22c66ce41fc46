#include "engine/core/Engine.h"

#include <algorithm>
#include <stdexcept>

#include "engine/core/Log.h"

namespace engine {
namespace {
Engine* running = nullptr;
constexpr double longestStep = 1.0 / 3;  // after a stall, animations must not jump far ahead
}  // namespace

Engine::Engine(std::unique_ptr<TimeSource> time)
    : previous_(std::exchange(running, this)), time_(std::move(time)), start_(time_->seconds()) {
    clock.wallMilliseconds = time_->wallMilliseconds();
}

Engine::~Engine() {
    world.quit();
    for (const auto& child : world.root().children()) child->destroy();
    world.removeDestroyed();
    routines.stopAll();
    devices.clear();  // they may hold services
    services.clear();
    running = previous_;
}

Engine& Engine::current() {
    if (!running) throw std::logic_error("no engine is running");
    return *running;
}

void Engine::readClocks() {
    time_->frameBegins();
    const double now = time_->seconds() - start_;
    const double step = std::clamp(now - clock.realTime, 0.0, longestStep) * timeScale;
    ++clock.frame;
    clock.realTime = now;
    clock.time += step;
    clock.deltaTime = float(step);
    clock.wallMilliseconds = time_->wallMilliseconds();
}

void Engine::withClocksStopped(const std::function<void()>& wait) {
    const double before = time_->seconds();
    wait();
    start_ += time_->seconds() - before;
}

// What has become active since the updates would otherwise be drawn as it was when it was last hidden.
void Engine::updateNewcomers() {
    world.start();
    if (!world.hasNewcomers()) return;
    if (settle) guarded("layout", settle);
    const float step = std::exchange(clock.deltaTime, 0.f);
    world.updateNewcomers();
    clock.deltaTime = step;
}

void Engine::frame() {
    readClocks();
    for (std::size_t i = 0; i < devices.size(); ++i) guarded("device", devices[i]);
    world.start();
    if (dispatchInput) guarded("input", dispatchInput);
    world.start();  // for what a tap has opened
    world.update();
    routines.step();
    world.start();
    world.lateUpdate();
    updateNewcomers();
    if (draw) guarded("drawing", draw);
    world.removeDestroyed();
}

const Clock& clock() { return Engine::current().clock; }
Routines& routines() { return Engine::current().routines; }
Services& services() { return Engine::current().services; }

}  // namespace engine
