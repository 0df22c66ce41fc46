#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "common/logging/Logger.h"
#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Event.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "engine/ui/Pointer.h"
#include "views/StaffSlot.h"

namespace Quorvane::KVT {

class Character;
class DraggableStaffItem;
class GameManager;

// A place for a member of the staff, who can be dragged from one to another. The slot on a member's own tile
// always keeps its face: what leaves it is a copy. Dropped on an occupied slot, a face from a tile replaces
// the one there, and a face from another slot changes places with it. Dropped anywhere else it goes back.
class StaffSlot final : public Common::CachedComponentsBehaviour,
                        public views::StaffSlot,
                        public engine::ClickHandler,
                        public engine::DragHandler,
                        public engine::DropHandler,
                        public engine::HoverHandler {
public:
    bool isStaffWidget = false;  // the slot of a member's own tile
    bool isAcceptingOtherStaffItems = true;
    REFLECT(StaffSlot, isStaffWidget, isAcceptingOtherStaffItems);

    engine::Event<> OnDropped;  // when the player has put somebody here
    engine::Event<> OnTapped;

    void AssignToSlot(std::string_view staffId);
    void Clear() { AssignToSlot({}); }
    void UpdateFace();
    bool IsOccupied() const { return !staffId_.empty(); }
    const std::string& StaffId() const { return staffId_; }
    std::shared_ptr<Character> GetCharacter() const;  // none if nobody is here, or has left the company

    void awake() override;
    void disabled() override;
    void pointerClicks(const engine::Pointer& pointer) override;
    void dragBegins(const engine::Pointer& pointer) override;
    void drags(const engine::Pointer& pointer) override;
    void dragEnds(const engine::Pointer& pointer) override;
    void drops(const engine::Pointer& pointer) override;
    void pointerEnters(const engine::Pointer& pointer) override;
    void pointerLeaves(const engine::Pointer& pointer) override;

private:
    void ClearHighlight();
    DraggableStaffItem& CreateNewItem() const;
    DraggableStaffItem* OwnDraggedItem() const;  // null unless the running drag began here
    void OnItemBeginDrag();
    void EndDrag();

    static inline const Common::Logger log_{"Quorvane.KVT.StaffSlot"};
    engine::Inject<GameManager> gameManager_;
    std::string staffId_;
};

}  // namespace Quorvane::KVT
