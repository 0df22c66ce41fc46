#include "simulation/Simulation.h"

#include "engine/core/Services.h"
#include "simulation/GameFlags.h"
#include "simulation/GameManager.h"
#include "simulation/market/Sales.h"

namespace Quorvane::KVT {
namespace {

// Keeps the program going while nobody works.
struct IdleGameManager final : GameManager {
    double getCurrentGameProgress() const override { return 0; }
    bool isAnimationSwitchAllowed(const Character&) const override { return true; }
    void workEnded(Character&) override {}
    void finishCurrentMission() override {}
    void increaseResearchProgress(Character&, double) override {}
};

}  // namespace

void registerSimulation(engine::Services& services) {
    services.single<GameFlags>("GameFlags");
    services.single<GameManager, IdleGameManager>("GameManager");
    services.single<Sales>("Sales");
}

}  // namespace Quorvane::KVT
