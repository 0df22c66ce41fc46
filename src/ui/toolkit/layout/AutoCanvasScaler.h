#pragma once

#include "engine/core/Object.h"

namespace engine {
class Canvas;
}

namespace Quorvane::KVT {

// Gives the canvas beside it the size that screens are drawn for on this kind of device.
class AutoCanvasScaler : public engine::Component {
public:
    static void CheckUIScale(engine::Canvas& canvas);
    static engine::Vec2 GetReferenceResolution();

    void start() override;
};

}  // namespace Quorvane::KVT
