#pragma once

#include <memory>
#include <utility>
#include <vector>

#include "ui/screens/development/grid/CategoryGridPanel.h"
#include "ui/toolkit/selection/SelectionListController.h"

namespace Quorvane::KVT {

struct ResearchItem;

// A screen with a grid of such entries. The first one in its scene is the template for all.
template <class ItemType>
class AbstractScrollableCategoryGridPanel : public CategoryGridPanel {
protected:
    using Items = std::vector<std::shared_ptr<ResearchItem>>;

    void OnInitOnce() override {
        CategoryGridPanel::OnInitOnce();
        itemTemplate_ = object().template find<ItemType>();
        itemTemplate_->SetActive(false);
        widgetSelectionList.IsToggleModeEnabled = true;
        widgetSelectionList.OnItemDeselectedCallback = [this](ItemType& item) { OnItemDeselected(item); };
    }
    SelectionList& Entries() override { return widgetSelectionList; }

    virtual void OnItemSelected(ItemType& item) = 0;
    virtual void OnItemDeselected(ItemType& item) = 0;

    void PopulateCategory(Items items, ResearchCategory category) {
        if (items.empty()) return Grid().AddEmptyTab(category);
        Fill(Grid().AddBlock(category), std::move(items));
    }
    void Fill(WidgetResearchCategoryGrid& block, Items items) {
        // All blocks fill at the same time.
        widgetSelectionList.Populate(*itemTemplate_, block.object(), std::move(items), itemFadeDelay,
                                     [this](ItemType& item) { OnItemSelected(item); },
                                     {.stopRunningCoroutines = false,
                                      .clearContentChildren = false,
                                      .setContentParams = contentParams});
    }

    float itemFadeDelay = 0;
    std::any contentParams;  // for each entry
    SelectionListController<ItemType> widgetSelectionList;

private:
    engine::Ref<ItemType> itemTemplate_;
};

}  // namespace Quorvane::KVT
