#include "office/stage/MovingSprite.h"

#include "engine/core/Engine.h"

namespace Quorvane::KVT {

void MovingSprite::enabled() {
    Sprite::enabled();
    if (!frames.empty()) Show(0);
}

void MovingSprite::update() {
    if (!isPlaying || frames.size() < 2) return;
    time_ += engine::clock().deltaTime * rate;
    Show(std::size_t(time_) % frames.size());
}

void MovingSprite::Show(std::size_t frame) {
    picture = frames[frame].picture;
    object().transform.position = frames[frame].position;
}

}  // namespace Quorvane::KVT
