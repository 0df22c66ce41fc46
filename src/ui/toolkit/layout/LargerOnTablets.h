#pragma once

#include "engine/core/Object.h"
#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

// Screens are laid out once, for phones. A tablet has more room around the middle: what lies there grows.
class LargerOnTablets : public engine::Component {
public:
    float factor = 1.4f;
    REFLECT(LargerOnTablets, factor);

    void awake() override;
};

}  // namespace Quorvane::KVT
