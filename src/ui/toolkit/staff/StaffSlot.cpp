/*
 * Holds one staff id, shows its face and runs the drag that moves the id to another slot.
 * dragBegins() makes the moving face, and BeginDrag() publishes it in ItemBeingDragged before a
 * slot that isn't a tile empties itself. The origin slot then moves the face and ends the drag,
 * while drops() runs on the target. drops() has to come before dragEnds(), since EndDrag()
 * destroys the face and returns an undropped id to its origin.
 */
#include "ui/toolkit/staff/StaffSlot.h"

#include "common/localisation/TextLocalizer.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "model/Company.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/panels/AbstractKVTWidget.h"
#include "ui/toolkit/staff/DraggableStaffItem.h"
#include "ui/toolkit/staff/WidgetStaffIcon.h"

namespace Quorvane::KVT {

void StaffSlot::awake() {
    DraggableStaffItem::OnItemBeginDrag.add<&StaffSlot::OnItemBeginDrag>(this);
    DraggableStaffItem::OnItemEndDrag.add<&StaffSlot::ClearHighlight>(this);
    ClearHighlight();
    UpdateFace();
}

std::shared_ptr<Character> StaffSlot::GetCharacter() const {
    return gameManager_->company ? gameManager_->company->getStaffById(staffId_) : nullptr;
}

void StaffSlot::AssignToSlot(std::string_view staffId) {
    staffId_ = staffId;
    UpdateFace();
}

void StaffSlot::UpdateFace() {
    const std::shared_ptr<Character> member = GetCharacter();
    // An id that finds no character looks like an empty slot here, though IsOccupied() still
    // returns true for it.
    widgetEmpty->SetIsEnabled(!member);
    goOccupied->setActive(member != nullptr);
    Common::SetTranslatedText(*nameText, member ? member->GetShortenedName() : "");
    if (member) staffIcon->SetCharacter(*member);
}

void StaffSlot::ClearHighlight() { hoverHighlight->object().setActive(false); }

void StaffSlot::pointerClicks(const engine::Pointer& pointer) {
    if (!pointer.isDragging) OnTapped();
}

// --- dragging

// On the outermost canvas, so that it is drawn over the whole screen.
DraggableStaffItem& StaffSlot::CreateNewItem() const {
    engine::Object* screen = &object();
    while (const auto* canvas =
               screen->parent() ? screen->parent()->findInParents<engine::Canvas>() : nullptr)
        screen = &canvas->object();
    return engine::scenes().make<DraggableStaffItem>("DraggableStaffItem", *screen);
}

DraggableStaffItem* StaffSlot::OwnDraggedItem() const {
    DraggableStaffItem* item = DraggableStaffItem::ItemBeingDragged.get();
    return item && item->StaffSlotOnStart() == this ? item : nullptr;
}

void StaffSlot::dragBegins(const engine::Pointer& pointer) {
    // A second drag can't start while one is running, and a slot without a character has nothing
    // to lend.
    if (pointer.id > 0 || DraggableStaffItem::ItemBeingDragged || !GetCharacter()) return;
    CreateNewItem().BeginDrag(*this);
    engine::interface().layOut();  // or its first layout would take it back to the middle of the screen
    drags(pointer);
}

void StaffSlot::OnItemBeginDrag() {
    // All slots hear this event, so each one checks that the drag is its own before it clears
    // itself.
    if (OwnDraggedItem() && !isStaffWidget) Clear();
}

void StaffSlot::drags(const engine::Pointer& pointer) {
    if (DraggableStaffItem* item = OwnDraggedItem(); item && pointer.id <= 0)
        item->SetPosition(pointer.position);
}

void StaffSlot::drops(const engine::Pointer& pointer) {
    DraggableStaffItem* item = DraggableStaffItem::ItemBeingDragged.get();
    if (!item || pointer.id > 0) return;
    if (!isAcceptingOtherStaffItems) return log_.Warn(object().name + " is not accepting staff items.");
    // The origin gets this slot's id before it is overwritten below. If A is dragged from slot 1
    // to B in slot 2, slot 1 is already empty, takes B, and then slot 2 takes A. From a tile
    // nothing is handed back.
    if (StaffSlot* origin = item->StaffSlotOnStart(); origin && !origin->isStaffWidget)
        origin->AssignToSlot(staffId_);
    AssignToSlot(item->CharacterId());
    item->ItemDroppedOnSlot();
    OnDropped();
}

void StaffSlot::dragEnds(const engine::Pointer& pointer) {
    if (pointer.id <= 0) EndDrag();
}
// A slot switched off in the middle of its drag ends it, or ItemBeingDragged could stay set and
// block further drags.
void StaffSlot::disabled() { EndDrag(); }

void StaffSlot::EndDrag() {
    if (DraggableStaffItem* item = OwnDraggedItem()) item->EndDrag();
}

void StaffSlot::pointerEnters(const engine::Pointer& pointer) {
    if (DraggableStaffItem::ItemBeingDragged && pointer.id <= 0 && isAcceptingOtherStaffItems)
        hoverHighlight->object().setActive(true);
}
void StaffSlot::pointerLeaves(const engine::Pointer& pointer) {
    if (pointer.id <= 0) ClearHighlight();
}

}  // namespace Quorvane::KVT
