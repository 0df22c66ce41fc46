/*
 * Fills the blocks of a category grid with selectable items made from one template and passes
 * changes of selection on to the panel. A subclass calls PopulateCategory() from its OnPopulate();
 * each call first adds a block sized for its item count, then starts filling it. Selecting and
 * deselecting arrive at two virtual hooks, which by default keep just the last selected item.
 */
#pragma once

#include <string_view>
#include <utility>
#include <vector>

#include "ui/screens/development/grid/CategoryGridPanel.h"
#include "ui/toolkit/selection/SelectionListController.h"

namespace Quorvane::KVT {

// A category grid screen for one item class. The first such item in its scene is the template for all.
template <class ItemType>
class AbstractScrollableCategoryGridPanel : public CategoryGridPanel {
protected:
    using Items = std::vector<Item>;

    void OnInitOnce() override {
        CategoryGridPanel::OnInitOnce();
        itemTemplate_ = object().template find<ItemType>();
        // The template stays in the scene, so it is hidden to keep it from showing as an entry
        // itself.
        itemTemplate_->SetActive(false);
        widgetSelectionList.IsToggleModeEnabled = true;
        widgetSelectionList.OnItemDeselectedCallback.add(this,
                                                         [this](ItemType& item) { OnItemDeselected(item); });
    }
    SelectionList& Entries() override { return widgetSelectionList; }

    virtual void OnItemSelected(ItemType& item) { SetLastSelectedItem(item.Content()); }
    virtual void OnItemDeselected(ItemType&) { SetLastSelectedItem({}); }

    void PopulateCategory(const Items& items, ResearchCategory category) {
        Fill(AddBlock(category, items.size()), items);
    }
    // Unlike the other overload, this one doesn't assign the block's category, which
    // Grid().FindBlock() compares.
    void PopulateCategory(const Items& items, std::string_view categoryName,
                          const engine::Picture* itemImage) {
        Fill(Grid().AddBlock(categoryName, itemImage, items.size()), items);
    }

    SelectionListController<ItemType> widgetSelectionList;

private:
    // All blocks fill at the same time.
    void Fill(CategoryGrid::Block& block, const Items& items) {
        // The block is already hidden and its tab disabled when there are no items.
        if (items.empty()) return;
        widgetSelectionList.Populate(*itemTemplate_, block.object(), items, itemFadeDelay,
                                     [this](ItemType& item) { OnItemSelected(item); },
                                     {.stopRunningCoroutines = false, .clearContentChildren = false});
    }

    engine::Ref<ItemType> itemTemplate_;
};

}  // namespace Quorvane::KVT
