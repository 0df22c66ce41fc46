/*
 * Launches a burst of nine bubbles, then advances and draws it while any is alive.
 */
#include "office/stage/WaterCoolerPlayer.h"

#include "engine/core/Engine.h"
#include "engine/ui/Painter.h"

namespace Quorvane::KVT {
namespace {

constexpr float unit = engine::WorldView::pixelsPerUnit;
constexpr float seconds = 0.9f;  // a bubble's way

}  // namespace

void WaterCoolerPlayer::PlayParticles() {
    // Without gravity or drag, a bubble with top speed and the longest life climbs exactly height;
    // the slowest with the shortest life covers 0.6 * 0.8 = 0.48 of it.
    const float speed = height * unit / seconds;
    engine::Burst burst;
    burst.pictures = {bubble};
    burst.count = 9;
    burst.area = {14, 10};
    burst.spread = 4;
    burst.speed = {speed * 0.6f, speed};
    burst.gravity = burst.drag = 0;
    burst.spin = {};
    burst.size = {0.4f, 1};
    burst.life = {seconds * 0.8f, seconds};
    particles_.play(burst);
}

void WaterCoolerPlayer::update() { particles_.update(engine::clock().deltaTime); }

void WaterCoolerPlayer::paint(engine::Painter& painter) {
    if (!isPlaying()) return;
    // The particles move in pixels, the incoming transform expects world units.
    painter.renderer.setTransform(painter.renderer.transform() * engine::Affine::scaling(1 / unit));
    particles_.draw(painter.renderer);
}

}  // namespace Quorvane::KVT
