#pragma once

#include <algorithm>
#include <functional>
#include <utility>
#include <vector>

#include "ui/toolkit/selection/SelectionItem.h"
#include "ui/toolkit/selection/SelectionList.h"

namespace Quorvane::KVT {

// A list of the values that its entries can show:
//
//     SelectionListController<SelectionItemTopic> topics;
//     topics.Populate(*templateTopic, *content, company.topics, 0.02f, [this](SelectionItemTopic& item)
//     {...});
template <class ItemType>
class SelectionListController final : public SelectionList {
public:
    using ContentType = std::decay_t<decltype(std::declval<ItemType>().Content())>;
    using ItemSelectedDelegate = std::function<void(ItemType&)>;

    ItemSelectedDelegate OnItemSelectedCallback;  // replaced by each fill
    ItemSelectedDelegate OnItemDeselectedCallback;

    // Entries are made like the template, which hides.
    void Populate(engine::Component& itemTemplate, engine::Object& contentTransform,
                  std::vector<ContentType> itemValues, float delay, ItemSelectedDelegate onItemSelected,
                  SelectionListParams options = {}) {
        Populate(&itemTemplate.object(), contentTransform, std::move(itemValues), delay,
                 std::move(onItemSelected), std::move(options));
    }
    // Uses the entries that a scene has laid out below the content, and hides those left over.
    void PopulateWithExisting(engine::Object& contentTransform, std::vector<ContentType> itemValues,
                              float delay, ItemSelectedDelegate onItemSelected,
                              SelectionListParams options = {}) {
        options.stopRunningCoroutines = true;
        Populate(nullptr, contentTransform, std::move(itemValues), delay, std::move(onItemSelected),
                 std::move(options));
    }

private:
    void Populate(engine::Object* itemTemplate, engine::Object& content, std::vector<ContentType> values,
                  float delay, ItemSelectedDelegate onItemSelected, SelectionListParams options) {
        OnItemSelectedCallback = std::move(onItemSelected);
        const auto* target = std::any_cast<ContentType>(&options.autoScrollToItem);
        const auto found = target ? std::ranges::find(values, *target) : values.end();
        const int scrollTo = found == values.end() ? -1 : int(found - values.begin());
        const std::size_t count = values.size();
        Start({itemTemplate, content, count, delay, scrollTo,
               [values = std::move(values), params = options.setContentParams](SelectionItem& item,
                                                                               std::size_t i) {
                   static_cast<ItemType&>(item).SetContent(values[i], params);
               },
               std::move(options)});
    }
    void ReportSelected(SelectionItem& item) override {
        const ItemSelectedDelegate callback = OnItemSelectedCallback;  // it may fill the list anew
        if (callback) callback(static_cast<ItemType&>(item));
    }
    void ReportDeselected(SelectionItem& item) override {
        if (OnItemDeselectedCallback) OnItemDeselectedCallback(static_cast<ItemType&>(item));
    }
};

}  // namespace Quorvane::KVT
