#pragma once

#include "engine/core/Object.h"
#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

// Has no effect now that canvases zoom as a whole. It goes with the last scene that names it.
class LargerOnTablets : public engine::Component {
public:
    float factor = 1;
    REFLECT(LargerOnTablets, factor);
};

}  // namespace Quorvane::KVT
