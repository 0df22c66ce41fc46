#include "ui/toolkit/layout/RaycastCutter.h"

#include <algorithm>
#include <vector>

#include "engine/core/RectTransform.h"

namespace Quorvane::KVT {

static std::vector<engine::Ref<RaycastCutTarget>> rectTargets;

void RaycastCutTarget::start() {
    std::erase_if(rectTargets, [](const auto& target) { return !target; });
    rectTargets.push_back(this);
}

RaycastCutter::Answer RaycastCutter::test(engine::Vec2 local) const {
    const engine::Vec2 point = object().toWorld(local);
    const auto contains = [point](const auto& target) {
        return target && target->object().isActive() &&
               target->object().rect()->box().contains(target->object().toLocal(point));
    };
    return std::ranges::any_of(rectTargets, contains) ? Answer::Closed : Answer::Passes;
}

}  // namespace Quorvane::KVT
