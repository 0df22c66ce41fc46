#pragma once

#include <functional>

#include "engine/draw/Renderer.h"

namespace engine {

// Approximates a Gaussian blur of this width, in pixels.
void blur(Bitmap& bitmap, float sigma);

// Renders the drawing blurred and darkened, as a backdrop: 1 for screens, less where it should stay readable.
Texture blurredBackdrop(Renderer& renderer, const std::function<void()>& drawing, float strength = 1);

}  // namespace engine
