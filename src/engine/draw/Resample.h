#pragma once

#include "engine/draw/Bitmap.h"

namespace engine {

// The given part (rows count downwards) at another size, by cubic filtering: small details survive shrinking
// and edges stay crisp. Beyond the edges the outermost pixels repeat.
Bitmap resample(const Bitmap& from, const Rect& part, int width, int height);

}  // namespace engine
