#pragma once

#include <memory>

#include "engine/draw/Bitmap.h"

struct SDL_Renderer;
struct SDL_Texture;

namespace engine {

// Pixels that a renderer can copy fast. Invisible borders are not kept, yet width and height count them.
class Texture {
public:
    Texture() = default;

    explicit operator bool() const { return width_ > 0; }
    int width() const { return width_; }
    int height() const { return height_; }

private:
    friend class Renderer;
    struct Destroy {
        std::shared_ptr<SDL_Renderer> owner;  // textures must go before their renderer
        void operator()(SDL_Texture* texture) const;
    };

    std::unique_ptr<SDL_Texture, Destroy> texture_;
    int width_ = 0, height_ = 0;
    PixelRect kept_;
    bool isOpaque_ = false;
};

}  // namespace engine
