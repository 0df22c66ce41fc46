#pragma once

#include <functional>

#include "engine/draw/Renderer.h"

namespace engine {

// Approximates a Gaussian blur of this width, in pixels.
void blur(Bitmap& bitmap, float sigma);

// Renders the drawing blurred and darkened, as a backdrop for screens.
Texture blurredBackdrop(Renderer& renderer, const std::function<void()>& drawing);

}  // namespace engine
