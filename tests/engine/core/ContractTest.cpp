#include <gtest/gtest.h>

#include <cmath>

#include "engine/core/Engine.h"
#include "engine/core/Event.h"
#include "engine/core/Log.h"

namespace engine {
namespace {

struct CoreTest : testing::Test {
    static std::vector<std::string>& log() {
        static std::vector<std::string> lines;
        return lines;
    }
    CoreTest() { log().clear(); }

    Engine engine{std::make_unique<SteppedTime>(0.1)};
    Object& root = engine.world.root();
    std::vector<std::string> errors;
    ReportCapture capture{[this](Severity, const std::string& text) { errors.push_back(text); }};
};

struct Witness : Component {
    void note(const char* step) { CoreTest::log().push_back(object().name + "." + step); }
    void awake() override { note("awake"); }
    void enabled() override { note("enabled"); }
    void start() override { note("start"); }
    void update() override { note("update"); }
    void disabled() override { note("disabled"); }
    void destroyed() override { note("destroyed"); }
};

using Lines = std::vector<std::string>;

TEST_F(CoreTest, ActivatesParentsFirstAndStartsBeforeTheFirstUpdate) {
    Object& parent = root.addChild("parent");
    parent.setActive(false);
    parent.add<Witness>();
    parent.addChild("child").add<Witness>();
    EXPECT_EQ(log(), Lines{});
    parent.setActive(true);
    EXPECT_EQ(log(), (Lines{"parent.awake", "child.awake", "parent.enabled", "child.enabled"}));
    log().clear();
    engine.frame();
    EXPECT_EQ(log(), (Lines{"parent.start", "child.start", "parent.update", "child.update"}));
    log().clear();
    parent.destroy();
    EXPECT_EQ(log(), Lines{});
    engine.frame();
    EXPECT_EQ(log(), (Lines{"parent.update", "child.update", "parent.disabled", "child.disabled",
                            "parent.destroyed", "child.destroyed"}));
}

TEST_F(CoreTest, WhatATapOpensStartsBeforeItsFirstUpdate) {
    Object& popup = root.addChild("popup");
    popup.setActive(false);
    popup.add<Witness>();
    engine.dispatchInput = [&] { popup.setActive(true); };
    engine.frame();
    EXPECT_EQ(log(), (Lines{"popup.awake", "popup.enabled", "popup.start", "popup.update"}));
}

struct SwitchesItselfOff : Component {
    void awake() override { object().setActive(false); }
};

TEST_F(CoreTest, AnObjectThatSwitchesItselfOffWhileWakingIsNeverEnabled) {
    Object& object = root.addChild("popup");
    object.setActive(false);
    object.add<SwitchesItselfOff>();
    object.add<Witness>();
    object.setActive(true);
    EXPECT_FALSE(object.isActive());
    EXPECT_EQ(log(), Lines{});
    object.setActive(true);
    EXPECT_EQ(log(), (Lines{"popup.awake", "popup.enabled"}));
}

struct Early : Witness {
    static constexpr int updateOrder = -1;
};

TEST_F(CoreTest, UpdatesByOrderThenByActivation) {
    root.addChild("second").add<Witness>();
    root.addChild("first").add<Early>();
    engine.frame();
    log().clear();
    engine.frame();
    EXPECT_EQ(log(), (Lines{"first.update", "second.update"}));
}

struct SwitchesOn : Component {
    Ref<Object> other;
    void lateUpdate() override { other->setActive(true); }
};

struct Waited : Witness {
    void update() override {
        note("update");
        passed = clock().deltaTime;
    }
    void lateUpdate() override { note("lateUpdate"); }
    float passed = -1;
};

TEST_F(CoreTest, NothingIsDrawnBeforeItsFirstUpdate) {
    Object& screen = root.addChild("screen");
    screen.setActive(false);
    const Waited& waited = screen.add<Waited>();
    root.addChild("state").add<SwitchesOn>().other = screen;
    engine.settle = [] { log().push_back("layout"); };
    engine.draw = [] { log().push_back("draw"); };
    engine.frame();
    EXPECT_EQ(log(), (Lines{"screen.awake", "screen.enabled", "screen.start", "layout", "screen.update",
                            "screen.lateUpdate", "draw"}));
    EXPECT_EQ(waited.passed, 0);
    log().clear();
    engine.frame();
    EXPECT_EQ(log(), (Lines{"screen.update", "screen.lateUpdate", "draw"}));
    EXPECT_GT(waited.passed, 0);
}

TEST_F(CoreTest, ReferencesToDestroyedThingsReadAsNone) {
    Object& object = root.addChild("gone");
    const Ref<Object> reference = object;
    const Ref<Witness> component = object.add<Witness>();
    object.destroy();
    EXPECT_TRUE(reference && component);
    engine.frame();
    root.addChild("takes its slot").add<Witness>();
    EXPECT_FALSE(reference || component);
    EXPECT_EQ(component.get(), nullptr);
}

TEST_F(CoreTest, ReparentingKeepsThePlaceWhenAsked) {
    Object& moved = root.addChild("moved");
    moved.transform.position = {10, 20};
    Object& target = root.addChild("target");
    target.transform = {{100, 0}, {2, 2}, 90};
    moved.setParent(target, true);
    EXPECT_NEAR(moved.worldPosition().x, 10, 1e-3);
    EXPECT_NEAR(moved.worldPosition().y, 20, 1e-3);
    EXPECT_EQ(root.findPath("target/moved"), &moved);
}

// --- routines

struct Worker : Component {
    Routine count(int times) {
        for (int i = 0; i < times; ++i) {
            ++steps;
            co_await nextFrame();
        }
        finished = true;
    }
    Routine outer() {
        Routine inner = count(2);
        co_await inner;
        Routine immediate = count(0);
        co_await immediate;
        ++steps;
    }
    Routine failing() {
        Routine broken = fail();
        co_await broken;
    }
    Routine fail() {
        co_await nextFrame();
        throw std::runtime_error("broken step");
    }
    Routine waitForSteps() {
        const auto isDone = [this] { return *shared > 0; };
        co_await until(isDone);
    }
    int steps = 0;
    bool finished = false;
    std::unique_ptr<int> shared = std::make_unique<int>(0);
};

TEST_F(CoreTest, ARoutineStepsAtOnceAndThenOncePerFrame) {
    Worker& worker = root.addChild("worker").add<Worker>();
    worker.startRoutine(worker.outer());
    EXPECT_EQ(worker.steps, 1);
    engine.frame();
    EXPECT_EQ(worker.steps, 2);
    engine.frame();
    EXPECT_EQ(worker.steps, 3) << "awaiting a routine that ends at once costs no frame";
    EXPECT_EQ(engine.routines.count(), 0u);
}

TEST_F(CoreTest, RoutinesEndWithTheirOwner) {
    Worker& worker = root.addChild("worker").add<Worker>();
    worker.startRoutine(worker.count(9));
    worker.object().setActive(false);
    worker.object().setActive(true);
    engine.frame();
    EXPECT_EQ(worker.steps, 1);

    const RoutineId tagged = engine.routines.start(worker.count(9), "tag");
    worker.object().setActive(false);
    engine.frame();
    EXPECT_EQ(worker.steps, 3) << "a tag does not care for the object's activity";
    const RoutineId waiting = engine.routines.start(worker.waitForSteps(), "tag");
    worker.object().destroy();
    engine.frame();
    engine.frame();
    EXPECT_FALSE(engine.routines.isRunning(tagged) || engine.routines.isRunning(waiting));
}

TEST_F(CoreTest, RoutinesOfAComponentThatIsOffEndWithItsObject) {
    Worker& worker = root.addChild("worker").add<Worker>();
    worker.startRoutine(worker.count(9));
    worker.setEnabled(false);
    engine.frame();
    EXPECT_EQ(worker.steps, 2);
    worker.object().setActive(false);
    engine.frame();
    EXPECT_EQ(worker.steps, 2);
}

Routine waitAll(std::vector<std::string>* times, double from) {
    const auto note = [&](const char* what) {
        times->push_back(what + std::to_string(int(std::lround((clock().time - from) * 10))));
    };
    co_await seconds(0.25);
    note("seconds");
    co_await seconds(0);
    note("none");
    co_await frames(2);
    note("frames");
    const auto condition = [&] { return clock().time - from > 0.75; };
    co_await until(condition);
    note("until");
    double speed = 0;
    const auto factor = [&] { return speed += 0.5; };
    Routine scaled = scaledSeconds(0.3, factor);
    co_await scaled;
    note("scaled");
}

TEST_F(CoreTest, WaitsEndInTheRightFrame) {
    std::vector<std::string> times;
    engine.routines.start(waitAll(&times, engine.clock.time));
    for (int i = 0; i < 12; ++i) engine.frame();
    EXPECT_EQ(times, (Lines{"seconds3", "none4", "frames6", "until8", "scaled10"}));
}

TEST_F(CoreTest, AnExceptionEndsOnlyItsOwnStep) {
    Worker& worker = root.addChild("worker").add<Worker>();
    worker.startRoutine(worker.failing());
    worker.startRoutine(worker.count(3));
    for (int i = 0; i < 3; ++i) engine.frame();
    EXPECT_TRUE(worker.finished);
    EXPECT_EQ(errors, Lines{"routine: broken step"});
}

// --- events

struct Listener : Component {
    void heard(int value) {
        sum += value;
        if (victim) victim->remove<&Listener::heard>(other.get());
    }
    int sum = 0;
    Event<int>* victim = nullptr;
    Ref<Listener> other;
};

TEST_F(CoreTest, EventsBearChangesWhileTheyRun) {
    Event<int> event;
    Listener& first = root.addChild("first").add<Listener>();
    Listener& second = root.addChild("second").add<Listener>();
    event.add<&Listener::heard>(&first);
    event.add<&Listener::heard>(&first);
    event.add<&Listener::heard>(&second);
    event(1);
    EXPECT_EQ(first.sum, 1) << "subscribing twice leaves one";
    first.victim = &event;
    first.other = second;
    event(1);
    EXPECT_EQ(first.sum, 2);
    EXPECT_EQ(second.sum, 1) << "removed before its turn";
    first.object().destroy();
    engine.frame();
    EXPECT_TRUE(event.empty());
}

// --- services

struct Bravo;
struct Alpha {
    Inject<Bravo> bravo;
    int value = 1;
};
struct Bravo {
    Inject<Alpha> alpha;
    int sum() { return alpha->value + 1; }
};

TEST_F(CoreTest, ServicesMayReferToOneAnotherInCircles) {
    engine.services.single<Alpha>("Alpha");
    engine.services.single<Bravo>("Bravo");
    EXPECT_EQ(engine.services.get<Alpha>().bravo->sum(), 2);
}

TEST_F(CoreTest, AMissingBindingNamesWhatIsWantedAndByWhom) {
    Alpha alone;
    try {
        alone.bravo->sum();
        FAIL();
    } catch (const std::logic_error& error) {
        EXPECT_NE(std::string(error.what()).find("Bravo"), std::string::npos) << error.what();
        EXPECT_NE(std::string(error.what()).find("ContractTest.cpp"), std::string::npos) << error.what();
    }
}

}  // namespace
}  // namespace engine
