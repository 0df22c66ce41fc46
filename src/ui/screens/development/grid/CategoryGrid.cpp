#include "ui/screens/development/grid/CategoryGrid.h"

#include <algorithm>
#include <cmath>

#include "app/GameConfig.h"
#include "common/panels/GUITools.h"
#include "content/research/Research.h"
#include "engine/core/RectTransform.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Layout.h"
#include "ui/toolkit/selection/SelectionList.h"

namespace Quorvane::KVT {

static constexpr float nearEdge = 10;  // from which a block counts as the one at the left

void CategoryGrid::awake() { scrollView->moved.add<&CategoryGrid::OnScrollViewChanged>(this); }

void CategoryGrid::Begin(SelectionList& entries) {
    stopRoutine(snap_);
    for (const auto& block : blocks_) {
        entries.Clear(block->object());
        block->object().destroy();
    }
    for (const auto& tab : tabs->object().children()) tab->destroy();
    blocks_.clear();
    entries.ClearItemSelection();
    scrollView->velocity = {};
    scrollView->setNormalizedPosition({0, 0});
}

CategoryGrid::Block& CategoryGrid::AddBlock(ResearchCategory category) {
    Block& block = AddBlock(research_->GetCategoryDisplayName(category).value_or(""),
                            gameConfig_->GetSVGForResearchCategory(category));
    block.category = category;
    return block;
}

CategoryGrid::Block& CategoryGrid::AddBlock(std::string_view title, const engine::Picture* icon) {
    engine::Object& content = *scrollView->content;
    Block& block = *engine::scenes().makeLike(blockTemplate->object(), content).get<Block>();
    auto& grid = *block.object().get<engine::Grid>();
    grid.cell = cell;
    grid.rows = CountRows();
    block.object().setActive(true);
    block.header->SetTextCategory(title);
    block.header->SetImageCategory(icon);
    blocks_.push_back(block);
    AddTab(block, icon);
    return block;
}

// As many as the view has room for.
int CategoryGrid::CountRows() const {
    const auto& grid = *blockTemplate->object().get<engine::Grid>();
    const auto& row = *scrollView->content->get<engine::Group>();
    const float room = scrollView->viewSize().y - row.padding.top - row.padding.bottom - grid.padding.top;
    return std::max(1, int((room + grid.gap.y) / (cell.y + grid.gap.y)));
}

WidgetCategoryTabButton& CategoryGrid::MakeTab(const engine::Picture* icon) {
    auto& tab =
        *engine::scenes().makeLike(tabTemplate->object(), tabs->object()).get<WidgetCategoryTabButton>();
    tab.object().setActive(true);
    tab.SetIcon(icon);
    return tab;
}

void CategoryGrid::AddEmptyTab(ResearchCategory category) {
    if (showsEmptyTabs) MakeTab(gameConfig_->GetSVGForResearchCategory(category)).SetIsInteractable(false);
}

void CategoryGrid::AddTab(Block& block, const engine::Picture* icon) {
    WidgetCategoryTabButton& tab = MakeTab(icon);
    tab.IsTabEnabled = true;
    tab.SetCallback([this, target = engine::Ref(block)] {
        if (target) OnTabButton(*target);
    });
    tab.SetIsSelected(blocks_.size() == 1);
    block.TabButton = tab;
}

CategoryGrid::Block* CategoryGrid::FindBlock(ResearchCategory category) const {
    const auto found =
        std::ranges::find_if(blocks_, [&](const auto& block) { return block->category == category; });
    return found == blocks_.end() ? nullptr : found->get();
}

void CategoryGrid::OnTabButton(Block& block) {
    scrollView->velocity = {};
    SnapTo(block);
    block.header->AnimateSelection(categoryFocusFadeDelay);
}

float CategoryGrid::LeftOf(const Block& block) const {
    const float spacing = scrollView->content->get<engine::Group>()->spacing;
    float left = 0;
    for (const auto& other : blocks_) {
        if (other.get() == &block) break;
        left += other->object().rect()->size.x + spacing;
    }
    return left;
}

void CategoryGrid::SnapTo(const Block& block) {
    stopRoutine(snap_);
    const float width = scrollView->contentSize().x, hidden = width - scrollView->viewSize().x;
    if (hidden <= 0) return;
    const float start = scrollView->normalizedPosition().x;
    const float end = std::min(LeftOf(block) / hidden, 1.f);
    const float duration = autoScrollDuration * std::abs(end - start) * hidden / width;
    snap_ = startRoutine(Common::GUITools::FromToLerpCoroutineGameTime(
        0, 1, duration, 0,
        [this, start, way = end - start](float time) {
            scrollView->setNormalizedPosition({start + way * time * time * (3 - 2 * time), 0});
        },
        {}));
}

void CategoryGrid::OnScrollViewChanged(engine::Vec2 position) {
    const float scrolled = position.x * (scrollView->contentSize().x - scrollView->viewSize().x);
    const Block* current = blocks_.empty() ? nullptr : blocks_.front().get();
    for (const auto& block : blocks_)
        if (LeftOf(*block) - nearEdge < scrolled) current = block.get();
    for (const auto& block : blocks_) block->SetIsSelected(block.get() == current);
}

}  // namespace Quorvane::KVT
