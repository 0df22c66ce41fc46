/*
 * Starts the complete application on the test host and lets tests wait for its state machine or
 * switch its state directly.
 */
#pragma once

#include "HostTest.h"
#include "app/GameController.h"
#include "app/root/Application.h"
#include "common/fsm/FSMSystem.h"

// The whole game as the player starts it, up to its first screen.
struct ApplicationTest : HostTest {
    ApplicationTest() { Quorvane::KVT::StartApplication(); }

    Quorvane::KVT::GameController& controller() { return *Quorvane::KVT::GameController::Instance(); }
    Quorvane::Common::FSMSystem& machine() { return *controller().FsmSystem(); }
    void untilScenesStand() {
        // The machine may not exist yet, so its pointer is checked before machine() dereferences
        // it.
        driver.until("the scenes stand",
                     [&] { return controller().FsmSystem() && machine().CurrentState(); });
        driver.frames(1);
    }
    void enter(std::string_view state) {
        machine().ChangeStateNoFade(state);
        driver.frames(1);
    }
};
