#pragma once

#include <string>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Event.h"
#include "views/DraggableStaffItem.h"

namespace Quorvane::KVT {

class StaffSlot;

// The face under the player's finger. It exists for one drag, and there is only one, whatever other fingers
// do.
class DraggableStaffItem final : public Common::CachedComponentsBehaviour, public views::DraggableStaffItem {
public:
    static inline engine::Ref<DraggableStaffItem> ItemBeingDragged;
    static inline engine::Event<> OnItemBeginDrag, OnItemEndDrag;

    void BeginDrag(StaffSlot& origin);
    void ItemDroppedOnSlot() { isDropped_ = true; }
    void EndDrag();  // a face that no slot took goes back

    const std::string& CharacterId() const { return characterId_; }
    StaffSlot* StaffSlotOnStart() const;

private:
    void ResetToOrigin();

    engine::Ref<StaffSlot> staffSlotOnStart_;
    std::string characterId_;
    bool isDropped_ = false;
};

}  // namespace Quorvane::KVT
