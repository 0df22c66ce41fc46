#pragma once

#include "engine/ui/Controls.h"

namespace Quorvane::Common {

// A button that acts as soon as it is touched, whether it looks usable or not.
class ButtonPointerDown : public engine::Button {
public:
    void pointerPresses(const engine::Pointer&) override { clicked(); }
    void pointerReleases(const engine::Pointer&) override {}
    void pointerClicks(const engine::Pointer&) override {}
};

}  // namespace Quorvane::Common
