#pragma once

#include "HostTest.h"
#include "model/Company.h"
#include "model/staff/Character.h"
#include "office/sprites/AnimationSpriteSheets.h"
#include "simulation/GameFlags.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

// Replaces the simulation in tests that only need its clock.
struct ClockManager : GameManager {
    double getCurrentGameProgress() const override { return 0; }
    bool isAnimationSwitchAllowed(const Character&) const override { return true; }
    void workEnded(Character&) override {}
    void finishCurrentMission() override {}
    void increaseResearchProgress(Character&, double) override {}
};

struct AnimationTest : HostTest {
    AnimationTest() {
        host.engine.services.instance<GameManager>("GameManager", manager);
        host.engine.services.instance("GameFlags", std::make_shared<GameFlags>());
    }

    std::shared_ptr<ClockManager> manager = std::make_shared<ClockManager>();
};

}  // namespace Quorvane::KVT
