#pragma once

#include <algorithm>
#include <concepts>
#include <functional>
#include <utility>
#include <vector>

#include "common/extensions/CommonExtensions.h"
#include "engine/core/Event.h"
#include "ui/toolkit/selection/SelectionItem.h"
#include "ui/toolkit/selection/SelectionList.h"

namespace Quorvane::KVT {

// A list with one item for each value:
//
//     SelectionListController<SelectionItemTopic> topics;
//     topics.Populate(*templateTopic, *content, company.topics, 0.02f, onTopicSelected);
template <class ItemType>
class SelectionListController final : public SelectionList {
public:
    using ContentType = std::decay_t<decltype(std::declval<ItemType>().Content())>;
    using ItemSelectedDelegate = std::function<void(ItemType&)>;

    ItemSelectedDelegate OnItemSelectedCallback;  // replaced by each fill
    engine::Event<ItemType&> OnItemDeselectedCallback;

    // Items are copies of the template, which is hidden.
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
        const int scrollTo = IndexOf(options.autoScrollToItem, values);
        const std::size_t count = values.size();
        Start({itemTemplate, content, count, delay, scrollTo,
               [values = std::move(values), params = options.setContentParams](SelectionItem& item,
                                                                               std::size_t i) {
                   static_cast<ItemType&>(item).SetContent(values[i], params);
               },
               std::move(options)});
    }
    static int IndexOf(const std::any& value, const std::vector<ContentType>& values) {
        if constexpr (std::equality_comparable<ContentType>) {
            const auto* target = std::any_cast<ContentType>(&value);
            const auto found = target ? std::ranges::find(values, *target) : values.end();
            if (found != values.end()) return int(found - values.begin());
        }
        return -1;
    }
    void OnItemSelectedCallbackInvokeSafe(SelectionItem& item) override {
        const ItemSelectedDelegate callback = OnItemSelectedCallback;  // a copy: it may refill the list
        if (callback) callback(static_cast<ItemType&>(item));
    }
    void ReportDeselected(SelectionItem& item) override {
        // A screen that collects several choices is wrong without a subscriber: it gets the usual warning.
        if (IsGroupSelectionModeEnabled && OnItemDeselectedCallback.empty())
            Common::CommonExtensions::InvokeSafe(std::function<void()>());
        OnItemDeselectedCallback(static_cast<ItemType&>(item));
    }
};

}  // namespace Quorvane::KVT
