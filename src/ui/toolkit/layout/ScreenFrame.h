#pragma once

#include "engine/core/Object.h"
#include "engine/core/RectTransform.h"

namespace Quorvane::KVT {

// Anchors its object to the frame that a sheet, its header and its close button share: the whole screen, or
// the middle of one that is very wide or high.
class ScreenFrame : public engine::Component {
public:
    static constexpr engine::Vec2 largest{1680, 880};

    void awake() override { object().makeRect().largestParent = largest; }
};

}  // namespace Quorvane::KVT
