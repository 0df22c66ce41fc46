#include "office/stage/MovingSprite.h"

#include "engine/core/Engine.h"

namespace Quorvane::KVT {

void MovingSprite::enabled() {
    Sprite::enabled();
    if (!frames.empty()) show(0);
}

void MovingSprite::update() {
    if (!isPlaying || frames.size() < 2) return;
    time_ += engine::clock().deltaTime * rate;
    show(std::size_t(time_) % frames.size());
}

void MovingSprite::show(std::size_t frame) {
    picture = frames[frame].picture;
    object().transform.position = frames[frame].position;
}

}  // namespace Quorvane::KVT
