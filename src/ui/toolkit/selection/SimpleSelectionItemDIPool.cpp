#include "ui/toolkit/selection/SimpleSelectionItemDIPool.h"

#include <stdexcept>

#include "engine/scene/Scenes.h"
#include "ui/toolkit/selection/SelectionItem.h"

namespace Quorvane::KVT {

SelectionItem& SimpleSelectionItemDIPool::Get(engine::Object& itemTemplate) {
    if (!shelf_) {
        shelf_ = itemTemplate.parent()->addChild("pool");
        shelf_->setActive(false);
        shelf_->makeRect();
    }
    while (!pool_.empty() && !pool_.back()) pool_.pop_back();
    SelectionItem* item = nullptr;
    if (pool_.empty()) {
        item = engine::scenes().makeLike(itemTemplate, *shelf_).find<SelectionItem>();
        if (!item) throw std::logic_error(itemTemplate.name + " is no template of a list's entry");
    } else {
        item = pool_.back().get();
        pool_.pop_back();
    }
    item->SetUp();
    return *item;
}

void SimpleSelectionItemDIPool::Return(SelectionItem& item) {
    item.SetActive(false);
    if (shelf_) item.object().setParent(*shelf_);
    pool_.push_back(item);
}

void SimpleSelectionItemDIPool::ClearPool() {
    for (const auto& item : pool_)
        if (item) item->object().destroy();
    pool_.clear();
}

}  // namespace Quorvane::KVT
