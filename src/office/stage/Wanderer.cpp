/*
 * Walks a sprite along its points and fades it at both ends, on a clock that wraps after the pass
 * and the rest.
 */
#include "office/stage/Wanderer.h"

#include <algorithm>
#include <cmath>

#include "engine/core/Engine.h"
#include "office/stage/MovingSprite.h"

namespace Quorvane::KVT {

void Wanderer::update() {
    time = std::fmod(time + engine::clock().deltaTime, seconds + rest);
    const float left = seconds - time;
    sprite->color.a = left <= 0 ? 0 : fade > 0 ? std::min(1.f, std::min(time, left) / fade) : 1;
    if (left <= 0 || way.size() < 2) return;
    const float part = time / seconds * float(way.size() - 1);
    // Rounding can lift part to the last point, where no leg begins.
    const auto leg = std::min(std::size_t(part), way.size() - 2);
    object().transform.position = engine::lerp(way[leg], way[leg + 1], part - float(leg));
}

}  // namespace Quorvane::KVT
