#pragma once

#include "engine/draw/Particles.h"
#include "engine/world/WorldView.h"

namespace Quorvane::KVT {

// Bubbles rise in the water cooler when a research is finished.
class WaterCoolerPlayer : public engine::WorldGraphic {
public:
    const engine::Picture* bubble = nullptr;
    float height = 0;  // that they rise, in world units

    void PlayParticles();
    bool isPlaying() { return !particles_.alive().empty(); }
    void update() override;
    void paint(engine::Painter& painter) override;

private:
    engine::Particles particles_;
};

}  // namespace Quorvane::KVT
