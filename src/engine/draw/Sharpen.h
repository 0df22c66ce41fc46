#pragma once

#include "engine/draw/Bitmap.h"

namespace engine {

// Gives a part of a picture that was enlarged by this factor its clear edges back.
void sharpen(Bitmap& bitmap, const PixelRect& part, float enlargement);

}  // namespace engine
