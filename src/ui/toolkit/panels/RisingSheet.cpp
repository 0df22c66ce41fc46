#include "ui/toolkit/panels/RisingSheet.h"

#include <algorithm>

#include "engine/core/Object.h"
#include "engine/motion/Animator.h"

namespace Quorvane::KVT {

engine::Animator* RisingSheetIn(const engine::Object& part) {
    const auto animators = part.all<engine::Animator>();
    const auto sheet = std::ranges::find_if(animators, [](const engine::Animator* animator) {
        return animator->motion == "Sheet" && animator->isActiveAndEnabled();
    });
    return sheet == animators.end() ? nullptr : *sheet;
}

}  // namespace Quorvane::KVT
