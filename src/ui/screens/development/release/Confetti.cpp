#include "ui/screens/development/release/Confetti.h"

#include "engine/core/Engine.h"
#include "engine/ui/Painter.h"

namespace Quorvane::KVT {

void Confetti::Throw() {
    engine::Burst burst;
    burst.pictures = {disc, ribbon, square, strip};
    burst.count = 130;
    burst.area = {1300, 40};
    burst.spread = 28;
    burst.speed = {700, 1150};
    burst.gravity = 620;
    burst.drag = 0.8f;
    burst.life = {2.2f, 3.6f};
    particles_.play(burst);
}

void Confetti::update() { particles_.update(engine::clock().deltaTime); }

void Confetti::draw(engine::Painter& painter) { particles_.draw(painter.renderer); }

}  // namespace Quorvane::KVT
