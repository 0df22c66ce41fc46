#pragma once

#include "engine/core/Object.h"
#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

// Scales a picture with all that lies on it until it covers the screen. It is never drawn smaller than it was
// made, so phones see its middle.
class CoveringArt : public engine::Component {
public:
    engine::Ref<engine::Object> title;  // shrinks where the art is cut at its sides

    REFLECT(CoveringArt, title);

    void enabled() override { Cover(); }
    void lateUpdate() override { Cover(); }

private:
    void Cover();
};

}  // namespace Quorvane::KVT
