#include "common/panels/PanelFadeState.h"

namespace Quorvane::Common {

void PanelFadeState::awake() {
    for (const auto& child : object().children()) {
        if (auto* group = child->get<StateChangeFadingGroup>())
            groups_[child->name] = group;
        else
            log_.Error(
                child->name +
                " does not have a StateChangeFadingGroup component attached. It will not work for fading.");
        child->setActive(false);
    }
}

StateChangeFadingGroup* PanelFadeState::Find(std::string_view name) const {
    const auto found = groups_.find(name);
    StateChangeFadingGroup* group = found == groups_.end() ? nullptr : found->second.get();
    if (!group) log_.Error("No fading group added for name " + std::string(name));
    return group;
}

float PanelFadeState::GetHalfFadeDuration(std::string_view fadingGroupName) const {
    const StateChangeFadingGroup* group = Find(fadingGroupName);
    return group ? group->totalFadeDuration * 0.5f : 0;
}

float PanelFadeState::Fade(std::string_view fadingGroupName) {
    StateChangeFadingGroup* group = Find(fadingGroupName);
    if (!group) return 0;
    group->object().setActive(true);
    isFadeInProgress_ = true;
    startRoutine(HideAfter(group));
    return group->totalFadeDuration * 0.5f;
}

engine::Routine PanelFadeState::HideAfter(engine::Ref<StateChangeFadingGroup> group) {
    co_await engine::realSeconds(group->totalFadeDuration);
    if (group) group->object().setActive(false);
    isFadeInProgress_ = false;
}

}  // namespace Quorvane::Common
