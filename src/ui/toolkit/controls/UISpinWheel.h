#pragma once

#include "engine/ui/Graphics.h"

namespace Quorvane::KVT {

// Wedges around a middle that turn while something is busy. Without wedges it turns what lies in it. Whatever
// screen follows it was waited for, and so answers at once.
class UISpinWheel : public engine::Graphic {
public:
    float trisAngle = 25;
    int trisCount = 5;
    float rotation = 0;
    float autoSpin = 0;  // degrees a second

    REFLECT_DERIVED(UISpinWheel, Graphic, trisAngle, trisCount, rotation, autoSpin);

    void update() override;
    void draw(engine::Painter& painter) override;
};

}  // namespace Quorvane::KVT
