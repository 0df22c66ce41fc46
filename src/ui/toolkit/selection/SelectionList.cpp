#include "ui/toolkit/selection/SelectionList.h"

#include <algorithm>
#include <cmath>
#include <cstdio>

#include "app/GameController.h"
#include "common/extensions/CommonExtensions.h"
#include "common/panels/AbstractUIPanel.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Layout.h"
#include "ui/toolkit/selection/SelectionItem.h"

namespace Quorvane::KVT {
namespace {

std::string itemName(std::size_t number) {
    char name[32];
    std::snprintf(name, sizeof name, "item_%03zu", number);
    return name;
}

// The view was perhaps left in the middle of what the list held before.
void ShowStart(engine::Object& content) {
    auto* view = content.findInParents<engine::ScrollView>();
    if (view && view->content == &content) view->setNormalizedPosition({0, 1});
}

// Keeps the first items of a centred list from moving while the others arrive.
void planFor(engine::Object* content, std::size_t count) {
    if (auto* group = content ? content->get<engine::Group>() : nullptr) group->plannedCount = count;
}

}  // namespace

void SelectionList::StopAllCoroutines() { engine::routines().stop(this); }

// --- filling

void SelectionList::Start(Fill fill) {
    if (fill.itemTemplate && fill.options.clearContentChildren) Clear(*fill.content);
    if (fill.options.stopRunningCoroutines) StopAllCoroutines();
    engine::routines().start(Run(std::move(fill)), this);
}

engine::Routine SelectionList::Run(Fill fill) {
    const Common::PanelVisit visit(*fill.content);
    std::vector<SelectionItem*> placed;
    if (fill.itemTemplate)
        fill.itemTemplate->setActive(false);
    else
        placed = fill.content->all<SelectionItem>();
    for (SelectionItem* item : placed) item->SetActive(false);
    const float delay = fill.scrollTo > 0 ? 0 : fill.delay;
    ShowStart(*fill.content);
    planFor(fill.content.get(), fill.count);
    for (std::size_t i = 0; i < fill.count && fill.content; ++i) {
        SelectionItem* item = NextItem(fill, i, placed);
        if (!item) break;
        item->OnItemClickedCallback = [this](SelectionItem& clicked) { OnItemClicked(clicked); };
        item->SetActive(true);
        fill.show(*item, i);
        if (fill.options.autoSelectFirstItem && i == 0) item->OnItemClicked();
        if (delay <= 0) continue;
        co_await engine::seconds(delay);
        if (visit.IsOver()) co_return;
    }
    planFor(fill.content.get(), 0);
    if (fill.scrollTo > 0) ScrollTo(fill);
    if (fill.itemTemplate) Common::CommonExtensions::InvokeSafe(fill.options.OnPopulateFinished);
}

SelectionItem* SelectionList::NextItem(const Fill& fill, std::size_t index,
                                       const std::vector<SelectionItem*>& placed) {
    if (!fill.itemTemplate) {
        if (index >= placed.size()) return nullptr;
        placed[index]->SetIsSelected(false);
        return placed[index];
    }
    SelectionItem& item = itemPool_.Get(*fill.itemTemplate);
    item.SetIsSelected(false);
    item.object().name = itemName(index);
    items_[fill.content.get()].push_back(item);
    item.object().setParent(*fill.content);
    return &item;
}

// The scroll position nearest to the given one at which a line of the grid begins.
static float LineStartNear(const engine::ScrollView& view, float position) {
    const float hidden = view.contentSize().y - view.viewSize().y;
    if (hidden <= 0) return position;
    const auto top = [](const engine::RectTransform& rect) { return rect.box().position().y + rect.size.y; };
    const float start = top(*view.content->rect()) - view.content->get<engine::Group>()->padding.top;
    float nearest = 0;
    for (const auto& item : view.content->children()) {
        if (!item->isActiveSelf()) continue;
        const float line = (start - item->transform.position.y - top(*item->rect())) / hidden;
        if (std::abs(line - position) < std::abs(nearest - position)) nearest = line;
    }
    return std::min(nearest, 1.f);
}

// Scrolls now, so that the start of the list never shows, and again when all sizes are final.
void SelectionList::ScrollTo(const Fill& fill) {
    const float position = float(fill.scrollTo) / float(fill.count - 1);
    const auto scroll = [view = fill.options.scrollRect, position] {
        if (!view) return;
        const engine::Vec2 now = view->normalizedPosition();
        view->setNormalizedPosition(view->horizontal
                                        ? engine::Vec2{position, now.y}
                                        : engine::Vec2{now.x, 1 - LineStartNear(*view, position)});
    };
    engine::interface().layOut();
    scroll();
    GameController::InvokeDelayedByOneFrame(scroll);
}

void SelectionList::Clear(engine::Object& contentTransform) {
    if (const auto entry = items_.find(&contentTransform); entry != items_.end()) {
        const auto items = std::move(entry->second);
        items_.erase(entry);
        for (const ItemRef& item : items)
            if (item) itemPool_.Return(*item);
    }
    ClearItemSelection();
}

void SelectionList::ReturnToPool(SelectionItem& item) {
    if (const auto entry = items_.find(item.object().parent()); entry != items_.end()) {
        std::erase(entry->second, ItemRef(item));
        if (entry->second.empty()) items_.erase(entry);
    }
    itemPool_.Return(item);
}

// --- choosing

void SelectionList::ClearItemSelection() {
    selectedGroupItems_.clear();
    selectedItem_ = nullptr;
}

void SelectionList::OnItemClicked(SelectionItem& item) {
    if (!item.IsSelectable()) return;
    const bool toggles = item.Toggles(IsToggleModeEnabled);
    IsGroupSelectionModeEnabled ? ClickInGroup(item, toggles) : ClickSingle(item, toggles);
}

void SelectionList::Deselect(SelectionItem& item) {
    item.SetIsSelected(false);
    ReportDeselected(item);
}

void SelectionList::ClickSingle(SelectionItem& item, bool toggles) {
    const bool isSame = selectedItem_ == &item;
    if (selectedItem_ && (toggles || !isSame)) Deselect(*selectedItem_);
    if (isSame && toggles) {
        selectedItem_ = nullptr;
        return;
    }
    selectedItem_ = item;
    item.SetIsSelected(true);
    OnItemSelectedCallbackInvokeSafe(item);
}

void SelectionList::ClickInGroup(SelectionItem& item, bool toggles) {
    if (!toggles && item.IsSelected()) return;
    const std::string group = item.MultiSelectionGroup();
    const ItemRef previous = selectedGroupItems_[group];
    if (previous == &item) {
        selectedGroupItems_[group] = nullptr;
        return Deselect(item);
    }
    if (previous) previous->SetIsSelected(false);
    item.SetIsSelected(true);
    if (previous) ReportDeselected(*previous);
    OnItemSelectedCallbackInvokeSafe(item);
    selectedGroupItems_[group] = item.IsSelected() ? ItemRef(item) : ItemRef();
}

}  // namespace Quorvane::KVT
