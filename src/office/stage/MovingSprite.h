#pragma once

#include <vector>

#include "engine/world/WorldView.h"

namespace Quorvane::KVT {

// Shows pictures in turn, like the screens of the laboratories.
class MovingSprite : public engine::Sprite {
public:
    struct Frame {
        const engine::Picture* picture;
        engine::Vec2 position;
    };
    std::vector<Frame> frames;
    float rate = 0;         // frames per second, on the frame clock
    bool isPlaying = true;  // false holds the current frame

    void enabled() override;
    void update() override;

private:
    void Show(std::size_t frame);

    float time_ = 0;
};

}  // namespace Quorvane::KVT
