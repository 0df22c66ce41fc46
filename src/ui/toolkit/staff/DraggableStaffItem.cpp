/*
 * Carries a staff id from the slot where a drag began until the drag ends, and gives it back to
 * that slot if no drop was recorded.
 */
#include "ui/toolkit/staff/DraggableStaffItem.h"

#include "engine/ui/Graphics.h"
#include "ui/toolkit/staff/StaffSlot.h"
#include "ui/toolkit/staff/WidgetStaffIcon.h"

namespace Quorvane::KVT {

void DraggableStaffItem::BeginDrag(StaffSlot& origin) {
    staffSlotOnStart_ = origin;
    // Copied before the event below, because the origin slot may clear its own id there.
    characterId_ = origin.StaffId();
    face->SetCharacter(*origin.GetCharacter());
    ItemBeingDragged = this;
    OnItemBeginDrag();
}

void DraggableStaffItem::EndDrag() {
    if (!isDropped_) ResetToOrigin();
    ItemBeingDragged = nullptr;
    object().destroy();
    OnItemEndDrag();
}

void DraggableStaffItem::ResetToOrigin() {
    if (staffSlotOnStart_) staffSlotOnStart_->AssignToSlot(characterId_);
}

StaffSlot* DraggableStaffItem::StaffSlotOnStart() const { return staffSlotOnStart_.get(); }

}  // namespace Quorvane::KVT
