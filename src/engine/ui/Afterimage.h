#pragma once

#include <cstdint>
#include <functional>

#include "engine/draw/Texture.h"

namespace engine {

class Renderer;

// What was last shown, fading out over what has taken its place. So a sudden change looks soft, while taps
// already reach what is new.
class Afterimage {
public:
    // Without a renderer it does nothing.
    Afterimage(Renderer* renderer, std::function<void()> paint)
        : renderer_(renderer), paint_(std::move(paint)) {}

    void keep();  // before anything changes; the first call in a frame counts
    void drop() { picture_ = {}; }
    void draw();  // last of all

private:
    Renderer* const renderer_;
    const std::function<void()> paint_;
    Texture picture_;
    float gone_ = 0;  // from 0 to 1
    std::uint64_t keptIn_ = 0;
};

}  // namespace engine
