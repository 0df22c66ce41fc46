#include "ui/toolkit/layout/RisingSheet.h"

#include <algorithm>

#include "engine/core/Engine.h"
#include "engine/ui/Afterimage.h"

namespace Quorvane::KVT {

void RisingSheet::enabled() {
    const auto hasJustLeft = [](const RisingSheet* sheet) { return sheet->leftIn_ == engine::clock().frame; };
    if (std::ranges::any_of(engine::sceneRoot().all<RisingSheet>(), hasJustLeft)) return;
    Animator::enabled();
    engine::service<engine::Afterimage>().drop();  // it would veil the sheet
}

void RisingSheet::disabled() {
    Animator::disabled();
    leftIn_ = engine::clock().frame;
}

}  // namespace Quorvane::KVT
