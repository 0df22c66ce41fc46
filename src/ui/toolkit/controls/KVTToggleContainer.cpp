#include "ui/toolkit/controls/KVTToggleContainer.h"

#include <algorithm>

#include "engine/motion/Animator.h"

namespace Quorvane::KVT {

void KVTToggleContainer::SetIsSelected(bool isSelected) {
    if (toggleGroup_.empty() && group)
        for (KVTToggleContainer* toggle : group->all<KVTToggleContainer>()) toggleGroup_.push_back(toggle);
    if (std::ranges::find(toggleGroup_, this) == toggleGroup_.end()) return SetSelected(isSelected);
    if (!isSelected)
        return log_.Warn(
            "Cannot disable toggles in a toggle group. Only another toggl of the group can be enabled which "
            "disables all other toggles in the group.");
    for (const auto& toggle : ToggleGroup(toggleGroup_))
        if (toggle) toggle->SetSelected(toggle == this);
}

void KVTToggleContainer::SetSelected(bool isSelected) {
    if (goSelected) goSelected->setActive(isSelected);
    if (Animator()) animator->setFlag("Toggled", isSelected);
}

}  // namespace Quorvane::KVT
