#include "ui/toolkit/selection/SelectionItem.h"

#include "engine/motion/Animator.h"
#include "engine/ui/Controls.h"

namespace Quorvane::KVT {

void SelectionItem::SetUp() {
    isSetUp_ = true;
    toggleModeOverride = ToggleModeOverride::Disabled;
    multiSelectionGroup.clear();
    if (Button()) button->SetCallback([this] { OnItemClicked(); });
    // In a list that only shows something, the items can't be pressed.
    if (engine::Button* const pressed = Button() ? button->Button() : nullptr) pressed->isOneChoice = true;
    OnAwake();
}

void SelectionItem::SetIsSelected(bool isSelected) {
    isSelected_ = isSelected;
    OnSetSelected(isSelected);
    SetAnimatorSelected();
}
// An item that is not interactable never looks selected.
void SelectionItem::SetAnimatorSelected() {
    if (Button() && button->Animator())
        button->Animator()->setFlag("Toggled", isSelected_ && button->IsInteractable());
}
void SelectionItem::SetIsInteractable(bool isInteractable) {
    if (Button()) button->SetIsInteractable(isInteractable);
    SetAnimatorSelected();
}

void SelectionItem::OnItemClicked() {
    const auto callback = OnItemClickedCallback;  // a copy: the call may pool and reuse this item
    if (callback) callback(*this);
}

bool SelectionItem::Toggles(bool listToggles) const {
    return toggleModeOverride == ToggleModeOverride::Disabled
               ? listToggles
               : toggleModeOverride == ToggleModeOverride::OverrideToTrue;
}

}  // namespace Quorvane::KVT
