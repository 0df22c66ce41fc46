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

// Takes an object that is written beside another in its scene below that one, where it stands.
class SetParent : public engine::Component {
public:
    engine::Ref<engine::Object> parent, child;

    REFLECT(SetParent, parent, child);

    void awake() override;
};

}  // namespace Quorvane::KVT
