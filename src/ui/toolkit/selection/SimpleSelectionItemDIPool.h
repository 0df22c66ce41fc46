#pragma once

#include <vector>

#include "engine/core/Object.h"

namespace Quorvane::KVT {

class SelectionItem;

// Keeps the entries that a list doesn't show, and makes new ones only when none is left.
class SimpleSelectionItemDIPool {
public:
    SelectionItem& Get(engine::Object& itemTemplate);
    void Return(SelectionItem& item);
    void ClearPool();  // destroys the pooled items
    std::size_t Count() const { return pool_.size(); }

private:
    std::vector<engine::Ref<SelectionItem>> pool_;
    engine::Ref<engine::Object> shelf_;  // an inactive object beside the template that holds the pooled items
};

}  // namespace Quorvane::KVT
