#pragma once

#include "engine/core/Object.h"
#include "engine/ui/Pointer.h"

namespace Quorvane::KVT {

// Keeps its place free of a cutter's area, wherever that lies.
class RaycastCutTarget : public engine::Component {
public:
    void start() override;
};

// Lets touches on the places of all cut targets fall through the area beside it and all that lies in that.
class RaycastCutter : public engine::Component, public engine::HitArea {
public:
    Answer test(engine::Vec2 local) const override;
};

}  // namespace Quorvane::KVT
