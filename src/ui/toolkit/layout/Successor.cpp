#include "ui/toolkit/layout/Successor.h"

#include <algorithm>

#include "engine/core/Engine.h"

namespace Quorvane::KVT {

void Successor::disabled() {
    Animator::disabled();
    leftIn_ = engine::clock().frame;
}

bool Successor::TakesOver() const {
    return std::ranges::any_of(engine::sceneRoot().all<Successor>(), [this](const Successor* other) {
        return other->motion == motion && other->leftIn_ == engine::clock().frame;
    });
}

}  // namespace Quorvane::KVT
