#pragma once

#include "engine/core/Object.h"
#include "engine/data/Reflect.h"
#include "engine/ui/Layout.h"

namespace Quorvane::KVT {

// Lays a group out once more when what it holds has settled.
class ResetLayoutOnEnable : public engine::Component {
public:
    engine::Ref<engine::Group> layoutGroup;

    REFLECT(ResetLayoutOnEnable, layoutGroup);

    void enabled() override;
};

// Reparents an object when the scene starts, keeping its position on the screen.
class SetParent : public engine::Component {
public:
    engine::Ref<engine::Object> parent, child;

    REFLECT(SetParent, parent, child);

    void awake() override;
};

// Puts its object at the upper right corner of the view of a camera at the origin.
class CameraUI : public engine::Component {
public:
    void start() override;
};

}  // namespace Quorvane::KVT
