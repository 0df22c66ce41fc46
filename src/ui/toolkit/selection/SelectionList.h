#pragma once

#include <any>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/core/Object.h"
#include "ui/toolkit/selection/SimpleSelectionItemDIPool.h"

namespace engine {
class ScrollView;
}

namespace Quorvane::KVT {

class SelectionItem;

// How a list is filled.
struct SelectionListParams {
    bool stopRunningCoroutines = true;  // earlier fills of the same list
    bool clearContentChildren = true;
    std::any setContentParams{};  // given to each entry
    bool autoSelectFirstItem = false;
    std::any autoScrollToItem{};  // one of the values
    engine::Ref<engine::ScrollView> scrollRect{};
    std::function<void()> OnPopulateFinished{};
};

// The part of a list that does not depend on its item type: items appear one after the other, and a tap
// selects one of them, or one per group.
class SelectionList : public engine::Tracked {
public:
    bool IsToggleModeEnabled = false;          // a second tap deselects
    bool IsGroupSelectionModeEnabled = false;  // each group has a choice of its own

    void OnItemClicked(SelectionItem& item);
    void Clear(engine::Object& contentTransform);
    void ClearItemSelection();  // the items keep their selected flag
    void ReturnToPool(SelectionItem& item);
    void StopAllCoroutines();  // that fill this list

protected:
    // Shows the value with that index on an item.
    using Show = std::function<void(SelectionItem&, std::size_t)>;
    struct Fill {
        engine::Ref<engine::Object> itemTemplate;  // null: use the content's existing children
        engine::Ref<engine::Object> content;
        std::size_t count;
        float delay;
        int scrollTo;  // index of the value to scroll to; 0 or less: none
        Show show;
        SelectionListParams options;
    };
    void Start(Fill fill);

    virtual void OnItemSelectedCallbackInvokeSafe(SelectionItem& item) = 0;
    virtual void ReportDeselected(SelectionItem& item) = 0;

private:
    engine::Routine Run(Fill fill);
    SelectionItem* NextItem(const Fill& fill, std::size_t index, const std::vector<SelectionItem*>& placed);
    static void ScrollTo(const Fill& fill);
    void Deselect(SelectionItem& item);
    void ClickSingle(SelectionItem& item, bool toggles);
    void ClickInGroup(SelectionItem& item, bool toggles);

    using ItemRef = engine::Ref<SelectionItem>;
    SimpleSelectionItemDIPool itemPool_;
    std::map<const engine::Object*, std::vector<ItemRef>> items_;  // by their parent
    ItemRef selectedItem_;
    std::map<std::string, ItemRef> selectedGroupItems_;
};

}  // namespace Quorvane::KVT
