#include "ui/toolkit/selection/SelectionItem.h"

#include "engine/motion/Animator.h"
#include "engine/ui/Interface.h"

namespace Quorvane::KVT {

void SelectionItem::SetUp() {
    isSetUp_ = true;
    toggleModeOverride = ToggleModeOverride::Disabled;
    multiSelectionGroup.clear();
    if (Button())
        button->SetCallback([this] {
            if (!engine::interface().pointer().isRepeated) OnItemClicked();  // a double click is one choice
        });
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
