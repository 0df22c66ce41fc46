#pragma once

#include "engine/core/Object.h"

namespace engine {
class Canvas;
}

namespace Quorvane::KVT {

// Gives the canvas on its object the reference size and zoom for this kind of device.
class AutoCanvasScaler : public engine::Component {
public:
    static void CheckUIScale(engine::Canvas& canvas);
    static engine::Vec2 GetReferenceResolution();

    void start() override;
};

}  // namespace Quorvane::KVT
