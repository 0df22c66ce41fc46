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

private:
    std::vector<engine::Ref<SelectionItem>> pool_;
    engine::Ref<engine::Object> shelf_;  // an inactive object beside the template, where they wait
};

}  // namespace Quorvane::KVT
