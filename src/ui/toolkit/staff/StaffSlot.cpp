#include "ui/toolkit/staff/StaffSlot.h"

#include "app/GameConfig.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "model/Company.h"
#include "model/staff/Character.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/panels/AbstractKVTWidget.h"

namespace Quorvane::KVT {

std::shared_ptr<Character> StaffSlot::GetCharacter() const {
    return gameManager_->company ? gameManager_->company->getStaffById(staffId_) : nullptr;
}

void StaffSlot::AssignToSlot(std::string_view staffId) {
    staffId_ = staffId;
    const std::shared_ptr<Character> member = GetCharacter();
    widgetEmpty->SetIsEnabled(!IsOccupied());
    imageFace->object().setActive(member != nullptr);
    hoverHighlight->object().setActive(false);
    Common::SetTranslatedText(*nameText, member && !isStaffWidget ? member->GetShortenedName() : "");
    if (member) imageFace->picture = gameConfig_->GetFace(*member);
}

// Dragging
// -----------------------------------------------------------------------------------------------------

void StaffSlot::dragBegins(const engine::Pointer& pointer) {
    if (pointer.id > 0 || dragged_ || !GetCharacter()) return;
    dragged_ = this;
    engine::Object* screen = &object();
    while (const auto* canvas =
               screen->parent() ? screen->parent()->findInParents<engine::Canvas>() : nullptr)
        screen = &canvas->object();
    engine::Object& face = engine::scenes().make("DraggableStaffItem", *screen);
    face.find<engine::Image>()->picture = imageFace->picture;
    draggedFace_ = &face;
    imageFace->object().setActive(isStaffWidget);
    drags(pointer);
}

void StaffSlot::drags(const engine::Pointer& pointer) {
    if (dragged_ == this && pointer.id <= 0 && draggedFace_) draggedFace_->setWorldPosition(pointer.position);
}

void StaffSlot::drops(const engine::Pointer& pointer) {
    if (!dragged_ || pointer.id > 0) return;
    if (isStaffWidget) return log_.Warn(object().name + " is not accepting staff items.");
    const std::string before = staffId_;
    AssignToSlot(dragged_->staffId_);
    if (!dragged_->isStaffWidget && dragged_ != this) dragged_->AssignToSlot(before);
    OnDropped();
}

void StaffSlot::dragEnds(const engine::Pointer& pointer) {
    if (pointer.id <= 0) EndDrag();
}
void StaffSlot::disabled() { EndDrag(); }

void StaffSlot::EndDrag() {
    if (dragged_ != this) return;
    dragged_ = nullptr;
    if (draggedFace_) draggedFace_->destroy();
    imageFace->object().setActive(GetCharacter() != nullptr);
}

void StaffSlot::pointerEnters(const engine::Pointer& pointer) {
    if (dragged_ && pointer.id <= 0 && !isStaffWidget) hoverHighlight->object().setActive(true);
}
void StaffSlot::pointerLeaves(const engine::Pointer&) { hoverHighlight->object().setActive(false); }

}  // namespace Quorvane::KVT
