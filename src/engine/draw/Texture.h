#pragma once

#include <memory>

#include "engine/draw/Bitmap.h"

struct SDL_Renderer;
struct SDL_Texture;

namespace engine {

// Pictures and texts are drawn anew once their size has been the same for some frames, or is far off.
inline constexpr unsigned settledFrames = 3;
inline constexpr float visibleStretch = 1.15f;

// Pixels that a renderer can copy fast. Invisible borders are not kept, yet width and height count them. A
// texture is destroyed with its renderer and is empty from then on.
class Texture {
public:
    Texture() = default;

    explicit operator bool() const { return width_ > 0 && !texture_.get_deleter().owner.expired(); }
    int width() const { return width_; }
    int height() const { return height_; }

private:
    friend class Renderer;
    struct Destroy {
        std::weak_ptr<SDL_Renderer> owner;  // destroys its textures with itself
        void operator()(SDL_Texture* texture) const;
    };

    std::unique_ptr<SDL_Texture, Destroy> texture_;  // none when nothing of it can be seen
    int width_ = 0, height_ = 0;
    PixelRect kept_;
    bool isOpaque_ = false;
};

}  // namespace engine
