#pragma once

#include "engine/core/Object.h"
#include "engine/ui/Pointer.h"

namespace Quorvane::KVT {

// Marks a rectangle that no RaycastCutter takes touches on.
class RaycastCutTarget : public engine::Component {
public:
    void start() override;
};

// Lets touches fall through its object and its children wherever a RaycastCutTarget lies.
class RaycastCutter : public engine::Component, public engine::HitArea {
public:
    Answer test(engine::Vec2 local) const override;
};

}  // namespace Quorvane::KVT
