#include "ui/toolkit/layout/FadingVeil.h"

#include <algorithm>

#include "engine/core/Engine.h"
#include "engine/ui/Afterimage.h"
#include "engine/ui/Graphics.h"

namespace Quorvane::KVT {

void FadingVeil::enabled() {
    const auto hasJustLeft = [](const FadingVeil* veil) { return veil->leftIn_ == engine::clock().frame; };
    if (!std::ranges::any_of(engine::sceneRoot().all<FadingVeil>(), hasJustLeft)) return Animator::enabled();
    object().get<engine::CanvasGroup>()->alpha = 1;
    engine::service<engine::Afterimage>().drop();  // the last box would lie over the new one
}

void FadingVeil::disabled() {
    Animator::disabled();
    leftIn_ = engine::clock().frame;
}

}  // namespace Quorvane::KVT
