#include "engine/core/Routine.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Log.h"

namespace engine {

Routines::~Routines() { stopAll(); }

RoutineId Routines::start(Routine routine, const Tracked* owner) {
    auto task = std::make_unique<RoutineTask>();
    task->outermost = std::move(routine);
    task->owner = owner;
    return start(std::move(task));
}

RoutineId Routines::start(Routine routine, std::string_view tag) {
    auto task = std::make_unique<RoutineTask>();
    task->outermost = std::move(routine);
    task->tag = tag;
    return start(std::move(task));
}

RoutineId Routines::start(std::unique_ptr<RoutineTask> task) {
    const Routine::Handle handle = task->outermost.handle_;
    if (!handle) return {};
    RoutineTask& started = *task;
    started.id = ++lastId_;
    started.current = handle;
    handle.promise().task = &started;
    tasks_.push_back(std::move(task));
    const RoutineId id{started.id};
    ++depth_;
    resume(started);
    --depth_;
    sweep();
    return id;
}

// Whether the component of one of its routines has been destroyed.
static bool isOrphan(const RoutineTask& task) {
    for (Routine::Handle h = task.current; h; h = h.promise().caller)
        if (h.promise().isMember && !h.promise().self) return true;
    return false;
}

void Routines::resume(RoutineTask& task) {
    if (isOrphan(task)) task.stopped = true;
    if (task.stopped) return;
    task.running = true;
    task.current.resume();
    task.running = false;
    const Routine::Handle outermost = task.outermost.handle_;
    if (!outermost.done()) return;
    task.stopped = true;
    if (outermost.promise().error)
        guarded("routine", [&] { std::rethrow_exception(outermost.promise().error); });
}

bool Routines::isDue(RoutineTask& task) const {
    const Wait& wait = task.wait;
    if (clock_.frame < wait.frame) return false;
    switch (wait.kind) {
        case Wait::Kind::Frames:
            return true;
        case Wait::Kind::Time:
            return clock_.time >= wait.until;
        case Wait::Kind::RealTime:
            return clock_.realTime >= wait.until;
        case Wait::Kind::Routine:
            return !isRunning({wait.id});
        case Wait::Kind::Condition: {
            bool ready = false;
            // A condition that throws ends its routine, which would otherwise wait for ever.
            if (!guarded("routine condition", [&] { ready = wait.ready(wait.subject); })) task.stopped = true;
            return ready;
        }
    }
    return true;
}

void Routines::step() {
    const std::size_t count = tasks_.size();
    ++depth_;
    for (std::size_t i = 0; i < count; ++i) {
        RoutineTask& task = *tasks_[i];
        // The condition of an orphan may use what is gone, so it is not asked any more.
        if (!task.stopped && !task.running && (isOrphan(task) || isDue(task))) resume(task);
    }
    --depth_;
    sweep();
}

template <class Test>
void Routines::stopIf(Test test) {
    bool any = false;
    for (auto& task : tasks_)
        if (!task->stopped && test(*task)) any = task->stopped = true;
    if (any) sweep();
}

void Routines::sweep() {
    if (depth_ > 0) return;
    // A routine's destructors may stop other routines, so finished ones leave the list before they are
    // destroyed.
    const auto dead =
        std::stable_partition(tasks_.begin(), tasks_.end(), [](const auto& t) { return !t->stopped; });
    const std::vector<std::unique_ptr<RoutineTask>> gone(std::make_move_iterator(dead),
                                                         std::make_move_iterator(tasks_.end()));
    tasks_.erase(dead, tasks_.end());
}

void Routines::stop(RoutineId id) {
    stopIf([&](const RoutineTask& task) { return task.id == id.value; });
}
void Routines::stop(const Tracked* owner) {
    stopIf([&](const RoutineTask& task) { return task.owner && task.owner == owner; });
}
void Routines::stop(std::string_view tag) {
    stopIf([&](const RoutineTask& task) { return !task.owner && !tag.empty() && task.tag == tag; });
}

void Routines::stopAll() {
    stopIf([](const RoutineTask&) { return true; });
}

bool Routines::isRunning(RoutineId id) const {
    // Ids rise along the list.
    const auto found =
        std::lower_bound(tasks_.begin(), tasks_.end(), id.value,
                         [](const auto& task, std::uint64_t value) { return task->id < value; });
    return found != tasks_.end() && (*found)->id == id.value && !(*found)->stopped;
}

WaitAwaiter frames(int count) {
    Wait wait;
    wait.frame = routines().clock().frame + std::uint64_t(std::max(count, 1));
    return {wait};
}
WaitAwaiter nextFrame() { return frames(1); }

WaitAwaiter seconds(double frameClockSeconds) {
    Wait wait = nextFrame().wait;
    wait.kind = Wait::Kind::Time;
    wait.until = routines().clock().time + frameClockSeconds;
    return {wait};
}
WaitAwaiter realSeconds(double duration) {
    Wait wait = nextFrame().wait;
    wait.kind = Wait::Kind::RealTime;
    wait.until = routines().clock().realTime + duration;
    return {wait};
}
WaitAwaiter ended(RoutineId id) {
    Wait wait = nextFrame().wait;
    wait.kind = Wait::Kind::Routine;
    wait.id = id.value;
    return {wait};
}

Routine scaledSeconds(double duration, std::function<double()> factor) {
    for (double passed = 0; passed < duration;) {
        if (std::isinf(factor())) co_return;
        co_await nextFrame();
        const double speed = factor();
        if (std::isinf(speed)) co_return;
        passed += routines().clock().deltaTime * speed;
    }
}

}  // namespace engine
