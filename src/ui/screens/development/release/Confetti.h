#pragma once

#include "engine/core/Object.h"
#include "engine/data/Reflect.h"
#include "engine/draw/Particles.h"

namespace Quorvane::KVT {

// Bits of paper for a success, thrown from below the middle of its object.
class Confetti final : public engine::Component {
public:
    const engine::Picture *disc = nullptr, *ribbon = nullptr, *square = nullptr, *strip = nullptr;
    REFLECT(Confetti, disc, ribbon, square, strip);

    void Throw();

    void enabled() override { particles_.alive().clear(); }
    void update() override;
    void draw(engine::Painter& painter) override;

private:
    engine::Particles particles_;
};

}  // namespace Quorvane::KVT
