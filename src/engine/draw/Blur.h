#pragma once

#include <functional>

#include "engine/draw/Renderer.h"

namespace engine {

// Softens a picture like a Gaussian curve of this width, in pixels.
void blur(Bitmap& bitmap, float sigma);

// What the drawing shows, softly blurred under a veil of night, as a backdrop for what lies above it.
Texture blurredBackdrop(Renderer& renderer, const std::function<void()>& drawing);

}  // namespace engine
