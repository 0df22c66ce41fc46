#pragma once

#include <coroutine>
#include <cstdint>
#include <exception>
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/Clock.h"
#include "engine/core/Ref.h"

// Work that spreads over frames, written top to bottom:
//
//     Routine Card::fadeIn(float seconds) {
//         for (float t = 0; t < seconds; t += deltaTime()) { setAlpha(t / seconds); co_await nextFrame(); }
//         Routine bounce = this->bounce();
//         co_await bounce;                       // only named routines can be awaited
//     }
//     startRoutine(fadeIn(0.3f));                // ends when the card's object is deactivated or destroyed
//     routines().start(fadeIn(0.3f), "cards");   // ends when the tag is stopped, or the card is destroyed
//
// A routine is a member of a component or a free function, never a lambda. It takes its parameters by value
// and objects as Ref<>. The compiler frees temporaries with destructors twice inside a co_await expression:
// wait only for the plain values below or for named things.
namespace engine {

class Routines;

// What a suspended routine waits for. Plain data.
struct Wait {
    enum class Kind : std::uint8_t { Frames, Time, RealTime, Condition, Routine };
    Kind kind = Kind::Frames;
    std::uint64_t frame = 0;  // never before this frame
    double until = 0;
    const void* subject = nullptr;
    bool (*ready)(const void*) = nullptr;
    std::uint64_t id = 0;
};

class Routine {
public:
    struct promise_type;
    using Handle = std::coroutine_handle<promise_type>;

    Routine() = default;
    Routine(Routine&& other) noexcept : handle_(std::exchange(other.handle_, nullptr)) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(handle_, other.handle_);
        return *this;
    }
    ~Routine() {
        if (handle_) handle_.destroy();
    }

private:
    friend class Routines;
    friend struct RoutineAwaiter;
    explicit Routine(Handle handle) : handle_(handle) {}
    Handle handle_;
};

// One started routine together with those that it awaits.
struct RoutineTask {
    std::uint64_t id = 0;
    Routine outermost;
    Routine::Handle current;
    Wait wait;
    const Tracked* owner = nullptr;
    std::string tag;
    bool running = false, stopped = false;
};

struct Routine::promise_type {
    promise_type() = default;
    // A member routine also ends when its component is destroyed.
    template <class Self, class... Args>
    requires std::derived_from<std::remove_reference_t<Self>, Tracked>
    explicit promise_type(Self& component, const Args&...) : self(&component), isMember(true) {}

    Routine get_return_object() { return Routine(Handle::from_promise(*this)); }
    std::suspend_always initial_suspend() noexcept { return {}; }
    auto final_suspend() noexcept {
        struct Return {
            bool await_ready() noexcept { return false; }
            std::coroutine_handle<> await_suspend(Handle ended) noexcept {
                promise_type& promise = ended.promise();
                if (!promise.caller) return std::noop_coroutine();
                promise.task->current = promise.caller;
                return promise.caller;
            }
            void await_resume() noexcept {}
        };
        return Return{};
    }
    void return_void() {}
    void unhandled_exception() { error = std::current_exception(); }

    RoutineTask* task = nullptr;
    Handle caller;
    std::exception_ptr error;
    Ref<Tracked> self;
    bool isMember = false;
};

struct WaitAwaiter {
    Wait wait;
    bool await_ready() const { return false; }
    void await_suspend(Routine::Handle handle) const { handle.promise().task->wait = wait; }
    void await_resume() const {}
};

struct RoutineAwaiter {
    Routine::Handle inner;
    bool await_ready() const { return !inner || inner.done(); }
    std::coroutine_handle<> await_suspend(Routine::Handle outer) const {
        inner.promise().caller = outer;
        inner.promise().task = outer.promise().task;
        inner.promise().task->current = inner;
        return inner;
    }
    void await_resume() const {
        if (inner && inner.promise().error) std::rethrow_exception(inner.promise().error);
    }
    static RoutineAwaiter of(const Routine& routine) { return {routine.handle_}; }
};
inline RoutineAwaiter operator co_await(Routine& routine) { return RoutineAwaiter::of(routine); }
void operator co_await(Routine&& unnamed) = delete;

// Identifies a started routine. Stopping one that has ended, or none, is fine.
struct RoutineId {
    std::uint64_t value = 0;
};

class Routines {
public:
    explicit Routines(const Clock& clock) : clock_(clock) {}
    ~Routines();

    // The first step runs inside the call.
    RoutineId start(Routine routine, const Tracked* owner);
    RoutineId start(Routine routine, std::string_view tag = {});
    void stop(RoutineId id);
    void stop(const Tracked* owner);
    void stop(std::string_view tag);
    void stopAll();
    bool isRunning(RoutineId id) const;
    std::size_t count() const { return tasks_.size(); }

    void step();  // once a frame
    const Clock& clock() const { return clock_; }

private:
    RoutineId start(std::unique_ptr<RoutineTask> task);
    void resume(RoutineTask& task);
    bool isDue(RoutineTask& task) const;
    template <class Test>
    void stopIf(Test test);
    void sweep();

    const Clock& clock_;
    std::vector<std::unique_ptr<RoutineTask>> tasks_;
    std::uint64_t lastId_ = 0;
    int depth_ = 0;
};

Routines& routines();  // those of the running engine

WaitAwaiter nextFrame();
WaitAwaiter frames(int count);
WaitAwaiter seconds(double frameClockSeconds);  // at least until the next frame
WaitAwaiter realSeconds(double seconds);
WaitAwaiter ended(RoutineId id);  // of another routine

// Until a named condition holds, asked once a frame from the next frame on.
template <class Condition>
WaitAwaiter until(const Condition& condition) {
    Wait wait = nextFrame().wait;
    wait.kind = Wait::Kind::Condition;
    wait.subject = &condition;
    wait.ready = [](const void* subject) { return bool((*static_cast<const Condition*>(subject))()); };
    return {wait};
}
template <class Condition>
void until(const Condition&& unnamed) = delete;

// Until the sum of frame time times factor() reaches the seconds. The factor may change while waiting: 0
// holds, infinity ends at once.
Routine scaledSeconds(double seconds, std::function<double()> factor);

}  // namespace engine
