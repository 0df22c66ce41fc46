/*
 * Drives a state machine with two states, menu and office, which have a panel each and share a
 * third, the overlay. States and panels write each hook call into one common list, and the tests
 * compare that list to pin down the order of calls. A change is first requested and then carried
 * out within a frame, so the tests make a request, step the engine and look at the steps taken.
 */
#include <gtest/gtest.h>
#include <algorithm>

#include "common/fsm/AbstractFSMState.h"
#include "common/fsm/FSMSystem.h"
#include "common/panels/AbstractUIPanel.h"
#include "common/panels/PanelFadeState.h"
#include "engine/core/Engine.h"

namespace Quorvane::Common {
namespace {

using Lines = std::vector<std::string>;

Lines& steps() {
    static Lines lines;
    return lines;
}
// Hands over the list and leaves it empty, so each comparison covers only what happened since the
// last one.
Lines takeSteps() { return std::exchange(steps(), {}); }

std::string textOf(const std::any& value) {
    // The pointer form of any_cast gives null for an empty value or another type, so a hook called
    // without a text is noted without brackets.
    const auto* text = std::any_cast<std::string>(&value);
    return text ? "(" + *text + ")" : "";
}

struct TestPanel : AbstractUIPanel {
    void note(const std::string& hook) { steps().push_back(object().name + "." + hook); }
    void OnInitOnce() override { note("InitOnce"); }
    void OnInitForState(AbstractFSMState& state) override { note("InitFor " + state.StateName); }
    void OnAwake() override { note("Awake"); }
    void OnStart() override { note("Start"); }
    void OnEnter(const std::any& value) override { note("Enter" + textOf(value)); }
    // The step is noted before the callback runs, so it is in the list even when the callback
    // throws.
    void OnLeave() override {
        note("Leave");
        if (onLeave) onLeave();
    }
    void enabled() override { note("enabled"); }
    void disabled() override { note("disabled"); }
    std::function<void()> onLeave;
};

struct TestState : AbstractFSMState {
    using AbstractFSMState::AbstractFSMState;
    void OnInitialize() override { steps().push_back(StateName + ".Initialize"); }
    void OnEnter(const std::any& value) override { steps().push_back(StateName + ".Enter" + textOf(value)); }
    void OnUpdate() override {
        // The callback is taken out before it is called, so it runs in one update only and may set
        // a new one for the next.
        if (onUpdate) std::exchange(onUpdate, {})();
    }
    void OnLeave() override { steps().push_back(StateName + ".Leave"); }
    std::function<void()> onUpdate;
};

struct StateMachineTest : testing::Test {
    StateMachineTest() {
        // The list is static and outlives each test, so what an earlier one left has to be
        // dropped.
        steps().clear();
        menu.MultiPanelDeclarations = {menuPanel, overlay};
        office.MultiPanelDeclarations = {officePanel, overlay};
    }
    TestPanel& panel(const char* name) {
        engine::Object& object = root.addChild(name);
        // Inactive from the start, so that Awake waits until a state shows the panel.
        object.setActive(false);
        return object.add<TestPanel>();
    }
    // Brings the machine into menu and forgets the steps on the way, so tests see only what they
    // cause themselves.
    void start() {
        machine = FSMSystem::CreateFSM("game", {&menu, &office}, "menu");
        engine.frame();
        steps().clear();
    }
    bool reported(std::string_view text) const {
        return std::ranges::any_of(reports, [&](const auto& line) { return line.find(text) != line.npos; });
    }

    Lines reports;
    // Declared after reports, which it fills, and before the engine, so it still catches what is
    // reported while the engine is destroyed.
    engine::ReportCapture capture{
        [this](engine::Severity, const std::string& text) { reports.push_back(text); }};
    // Members are destroyed in reverse order, so the states outlive the engine and the machine in
    // it that points to them.
    TestState menu{"menu"}, office{"office"};
    engine::Engine engine{std::make_unique<engine::SteppedTime>(0.25)};
    engine::Object& root = engine.world.root();
    // These initialisers add objects to root and so have to stand below it.
    TestPanel &menuPanel = panel("menuPanel"), &officePanel = panel("officePanel"),
              &overlay = panel("overlay");
    FSMSystem* machine = nullptr;
};

TEST_F(StateMachineTest, InitialisesAllStatesBeforeItShowsTheFirst) {
    machine = FSMSystem::CreateFSM("game", {&menu, &office}, "office");
    EXPECT_EQ(machine->object().name, "fsm_game");
    engine.frame();
    // Every state is initialised first, in list order and not from the start state on. The overlay
    // gets InitOnce a single time but InitFor once for each state. Each panel is then enabled
    // before its Enter, the state enters after its panels, and Start comes last.
    EXPECT_EQ(takeSteps(), (Lines{"menuPanel.InitOnce", "menuPanel.InitFor menu", "overlay.InitOnce",
                                  "overlay.InitFor menu", "menu.Initialize", "officePanel.InitOnce",
                                  "officePanel.InitFor office", "overlay.InitFor office", "office.Initialize",
                                  "officePanel.Awake", "officePanel.enabled", "officePanel.Enter",
                                  "overlay.Awake", "overlay.enabled", "overlay.Enter", "office.Enter",
                                  "officePanel.Start", "overlay.Start"}));
    EXPECT_EQ(machine->PreviousStateName(), "");
}

TEST_F(StateMachineTest, WithoutAKnownStartStateTheNextOneIsTheFirst) {
    machine = FSMSystem::CreateFSM("game", {&menu, &office}, "nowhere");
    machine->ChangeStateToNextInList();
    EXPECT_EQ(machine->RequestedNewState(), "menu");
}

TEST_F(StateMachineTest, HidesAndShowsSharedPanelsAgainAtEveryChange) {
    start();
    // The parameter reaches every panel of the new state and then the state itself.
    machine->ChangeStateNoFade("office", std::string("news"));
    EXPECT_EQ(takeSteps(), Lines{}) << "a request changes nothing yet";
    machine->OnStateEnter.add(&overlay, [](const std::string& name) { steps().push_back("event " + name); });
    engine.frame();
    // The overlay belongs to both states and is still disabled and enabled again. Its Awake and
    // Start are absent because they already ran in start(). The event comes after everything has
    // left and before anything enters.
    EXPECT_EQ(takeSteps(), (Lines{"menuPanel.disabled", "menuPanel.Leave", "overlay.disabled",
                                  "overlay.Leave", "menu.Leave", "event office", "officePanel.Awake",
                                  "officePanel.enabled", "officePanel.Enter(news)", "overlay.enabled",
                                  "overlay.Enter(news)", "office.Enter(news)", "officePanel.Start"}));
    EXPECT_EQ(overlay.State(), &office);
}

TEST_F(StateMachineTest, TheLastRequestOfAFrameWins) {
    start();
    // Both requests are made within one update. The second replaces the first, parameter included,
    // and is carried out in the same frame.
    menu.onUpdate = [&] {
        machine->ChangeStateNoFade("office", std::string("first"));
        machine->ChangeStateNoFade("menu", std::string("second"));
    };
    engine.frame();
    EXPECT_EQ(machine->CurrentStateName(), "menu");
    EXPECT_EQ(machine->PreviousStateName(), "menu") << "left and entered again";
    EXPECT_EQ(takeSteps().back(), "menu.Enter(second)");
}

TEST_F(StateMachineTest, ARequestMadeWhileLeavingIsDroppedButItsParameterArrives) {
    start();
    // This request comes while the change to office is already under way. The target stays office,
    // but the parameter is read after leaving and is therefore "late"; the second frame shows that
    // no change to menu is left waiting.
    menuPanel.onLeave = [&] { machine->ChangeStateNoFade("menu", std::string("late")); };
    machine->ChangeStateNoFade("office", std::string("early"));
    engine.frame();
    EXPECT_TRUE(std::ranges::count(takeSteps(), "office.Enter(late)"));
    engine.frame();
    EXPECT_EQ(machine->CurrentStateName(), "office");
}

TEST_F(StateMachineTest, AFailingHookStopsNeitherTheOtherPanelsNorTheChange) {
    start();
    // The exception is caught and reported, and the change goes on to office.
    menuPanel.onLeave = [] { throw std::runtime_error("broken panel"); };
    machine->ChangeStateNoFade("office");
    engine.frame();
    EXPECT_TRUE(std::ranges::count(takeSteps(), "office.Enter"));
    EXPECT_TRUE(reported("broken panel"));
}

TEST_F(StateMachineTest, UnknownStatesKeepAnEarlierRequest) {
    start();
    machine->ChangeStateNoFade("office");
    // Names are compared with their case, so this one is unknown; it is reported and the request
    // for office stands.
    machine->ChangeStateNoFade("Office");
    engine.frame();
    EXPECT_EQ(machine->CurrentStateName(), "office");
    EXPECT_TRUE(reported("Cannot switch to given state 'Office'."));
    // The list does not wrap round: after its last state there is only a report.
    machine->ChangeStateToNextInList();
    EXPECT_TRUE(reported("Reached last state in list ('office')."));
}

TEST_F(StateMachineTest, AFadeChangesAtItsHalfAndRefusesOthersUntilItsEnd) {
    engine::Object& covers = root.addChild("covers");
    engine::Object& cover = covers.addChild("default");
    cover.add<StateChangeFadingGroup>();
    covers.add<PanelFadeState>();
    // Adding the fade state has hidden the cover.
    EXPECT_FALSE(cover.isActive());
    start();
    machine->ChangeState("office", "default");
    EXPECT_TRUE(cover.isActive());
    // Eight frames of 0.25 seconds make two seconds. The state changes in frame 4, at one second,
    // under the cover. The request for menu in each pass has to be refused, or office would not
    // last until the end.
    for (int frame = 1; frame <= 8; ++frame) {
        EXPECT_TRUE(machine->GetIsFadeInProgress());
        machine->ChangeStateNoFade("menu");
        engine.frame();
        EXPECT_EQ(machine->CurrentStateName(), frame < 4 ? "menu" : "office") << "after quarter " << frame;
    }
    EXPECT_FALSE(cover.isActive());
    machine->ChangeStateNoFade("menu");
    engine.frame();
    EXPECT_EQ(machine->CurrentStateName(), "menu");
}

TEST_F(StateMachineTest, FindsPanelsByTheirExactType) {
    struct Special : TestPanel {};
    start();
    EXPECT_EQ(menu.GetPanel<TestPanel>(), &menuPanel);
    // A lookup matches neither a derived type nor a base class, although menuPanel is an
    // AbstractUIPanel.
    EXPECT_EQ(menu.GetPanel<Special>(), nullptr);
    EXPECT_EQ(menu.GetPanel<AbstractUIPanel>(), nullptr);
    EXPECT_TRUE(reported("Panel of type Quorvane.Common.AbstractUIPanel does not exist in state menu"));
}

}  // namespace
}  // namespace Quorvane::Common
