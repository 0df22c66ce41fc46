#include "ui/screens/development/grid/CategoryGrid.h"

#include <algorithm>
#include <cmath>
#include <utility>

#include "common/extensions/EngineExtensions.h"
#include "common/panels/GUITools.h"
#include "engine/core/RectTransform.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollFade.h"
#include "ui/toolkit/selection/SelectionList.h"

namespace Quorvane::KVT {

static constexpr float nearEdge = 10;         // tolerance within which a block counts as the first in view
static constexpr float slimmestCell = 0.58f;  // width over height
static constexpr float mostNarrowed = 0.88f;  // share of its width that an item keeps at least
static constexpr float narrowestCaptionedTab = 200;

static int linesOf(const CategoryGrid::Block& block, int itemsPerLine) {
    return (int(block.itemCount) + itemsPerLine - 1) / itemsPerLine;
}

// The fewest rows that do with as many columns as the given number of rows.
static int evenRows(const CategoryGrid::Block& block, int rows) {
    return linesOf(block, linesOf(block, rows));
}

void CategoryGrid::update() {
    if (Fit()) engine::interface().layOut();  // which tab is marked depends on the new sizes
    MarkTab();
}

// --- blocks and tabs

void CategoryGrid::Clear(SelectionList& items) {
    for (const auto& block : categoryGrids_) items.Clear(block->object());
    categoryGrids_.clear();
    Common::EngineExtensions::DestroyAllChildren(*scrollView->content);
    Common::EngineExtensions::DestroyAllChildren(tabs->object());
    items.ClearItemSelection();
    ScrollToStart();
}

CategoryGrid::Block& CategoryGrid::AddBlock(std::string_view title, const engine::Picture* icon,
                                            std::size_t itemCount) {
    Block& block = *engine::scenes().makeLike(blockTemplate->object(), *scrollView->content).get<Block>();
    block.itemCount = itemCount;
    block.object().setActive(itemCount > 0);
    block.header->SetTextCategory(title);
    if (block.header->HasCategoryImage()) block.header->SetImageCategory(icon);
    if (itemCount > 0) categoryGrids_.push_back(block);
    AddTab(block, title, icon);
    Fit();
    block.ResetLayout();
    return block;
}

void CategoryGrid::AddTab(Block& block, std::string_view title, const engine::Picture* icon) {
    auto& tab =
        *engine::scenes().makeLike(tabTemplate->object(), tabs->object()).get<WidgetCategoryTabButton>();
    tab.object().setActive(true);
    tab.SetText(title);
    tab.SetIcon(icon);
    UpdateTabButtonState(tab, block.itemCount > 0);
    if (!tab.IsTabEnabled) return;
    tab.SetCallback([this, target = engine::Ref(block)] {
        if (target) OnTabButton(*target);
    });
    block.TabButton = tab;
}

void CategoryGrid::UpdateTabButtonState(WidgetCategoryTabButton& tabButton, bool isTabEnabled) {
    tabButton.IsTabEnabled = isTabEnabled;
    tabButton.SetIsInteractable(isTabEnabled);
    tabButton.SetInteractive(isTabEnabled);
}

CategoryGrid::Block* CategoryGrid::FindBlock(ResearchCategory category) const {
    const auto found =
        std::ranges::find_if(categoryGrids_, [&](const auto& block) { return block->category == category; });
    return found == categoryGrids_.end() ? nullptr : found->get();
}

// --- sizes

// The item width at which the first columns, or by default all, fill the view exactly.
float CategoryGrid::CellWidthFor(int rows, int mostColumns) const {
    const engine::Grid& grid = blockTemplate->LayoutGroup();
    const auto& row = *scrollView->content->get<engine::Group>();
    float room = scrollView->viewSize().x - row.padding.left - row.padding.right + row.spacing;
    int columns = 0;
    for (const auto& block : categoryGrids_) {
        if (columns >= mostColumns) break;
        columns = std::min(columns + linesOf(*block, rows), mostColumns);
        room -= row.spacing + grid.padding.left + grid.padding.right - grid.gap.x;
    }
    return std::floor(room / float(std::max(columns, 1)) - grid.gap.x);
}

// In a list that scrolls, narrower items let the last column in view show whole, if that takes little.
float CategoryGrid::WithWholeColumns(int rows, float width) const {
    const float faded = scrollView->object().find<engine::ScrollFade>()->length;
    const auto fitting = [&](int columns) { return CellWidthFor(rows, columns) - faded / float(columns); };
    int columns = 1;
    while (fitting(columns) >= width) ++columns;
    return fitting(columns) < mostNarrowed * width ? width : std::floor(fitting(columns));
}

// A block has its final width from the start, so that nothing shifts while its items appear. Tells whether
// any block has changed.
bool CategoryGrid::Fit() {
    FitTabs();
    const engine::Grid& grid = blockTemplate->LayoutGroup();
    const auto& row = *scrollView->content->get<engine::Group>();
    const float height = scrollView->viewSize().y - row.padding.top - row.padding.bottom - grid.padding.top -
                         grid.padding.bottom + grid.gap.y;
    int rows = std::max(1, int(height / (cell.y + grid.gap.y)));
    engine::Vec2 size = cell;
    if (widestCell > 0) {
        // A last row that most blocks leave empty would look like a hole.
        const auto hasHole = [&] {
            const auto isFilled = [&](const auto& block) { return int(block->itemCount) >= rows; };
            return 2 * std::ranges::count_if(categoryGrids_, isFilled) < std::ssize(categoryGrids_);
        };
        if (rows == 2 && hasHole()) rows = 1;
        // Fewer rows make larger items, as long as they all fit and don't get too slim.
        while (rows > 1 &&
               CellWidthFor(rows - 1) >=
                   (hasHole() ? cell.x : std::max(cell.x, slimmestCell * height / float(rows - 1))))
            --rows;
        int longest = 1;
        for (const auto& block : categoryGrids_) longest = std::max(longest, evenRows(*block, rows));
        rows = longest;
        size.y = std::floor(height / float(rows)) - grid.gap.y;
        const float width = CellWidthFor(rows);
        // A list that scrolls anyway has room for items that aren't too slim.
        size.x = width < cell.x ? WithWholeColumns(rows, std::max(slimmestCell * size.y, cell.x)) : width;
        size.x = std::clamp(size.x, cell.x, widestCell);
    }
    bool hasChanged = false;
    for (const auto& block : categoryGrids_) {
        const int columns = linesOf(*block, rows);
        const float width =
            float(columns) * (size.x + grid.gap.x) - grid.gap.x + grid.padding.left + grid.padding.right;
        hasChanged |= std::exchange(block->object().rect()->sizeDelta.x, width) != width;
        block->LayoutGroup().rows = evenRows(*block, rows);
        block->LayoutGroup().cell = size;
        // A single item beside full columns takes their height.
        if (widestCell > 0 && block->itemCount == 1)
            block->LayoutGroup().cell.y = float(rows) * (size.y + grid.gap.y) - grid.gap.y;
    }
    return hasChanged;
}

void CategoryGrid::FitTabs() {
    auto buttons = tabs->object().all<WidgetCategoryTabButton>();
    std::erase_if(buttons, [](const auto* tab) { return tab->object().isDestroyed(); });
    const bool hasCaptions = tabs->object().rect()->size.x >= narrowestCaptionedTab * float(buttons.size());
    for (WidgetCategoryTabButton* tab : buttons) tab->text->object().setActive(hasCaptions);
}

// --- scrolling

void CategoryGrid::ScrollToStart() {
    stopRoutine(snap_);
    scrollView->velocity = {};
    scrollView->setNormalizedPosition({0, 0});
}

void CategoryGrid::OnTabButton(Block& block) {
    SnapTo(block);
    scrollView->velocity = {};
    chosen_ = block;
    placedAt_ = scrollView->content->rect()->anchoredPosition;
    block.header->AnimateSelection(categoryFocusFadeDelay);
}

float CategoryGrid::defaultOffset() const {
    return std::floor(scrollView->viewSize().x * scrollOffsetModifyer);
}

// How far the content must scroll from its start to bring the block to the start of the view.
float CategoryGrid::DistanceTo(const Block& block) const {
    using Common::EngineExtensions::GetAnchoredTargetPosition;
    return -GetAnchoredTargetPosition(*scrollView, *scrollView->content, block.object()).x - defaultOffset();
}

void CategoryGrid::SnapTo(const Block& target) {
    stopRoutine(snap_);
    const float width = scrollView->contentSize().x, hidden = width - scrollView->viewSize().x;
    if (hidden <= 0) return;
    autoScrollPositionStart_ = scrollView->normalizedPosition().x;
    autoScrollPositionEnd_ = std::clamp(DistanceTo(target) / hidden, 0.f, 1.f);
    const float distance = std::abs(autoScrollPositionEnd_ - autoScrollPositionStart_) * hidden;
    snap_ = startRoutine(Common::GUITools::FromToLerpCoroutineGameTime(
        0, 1, autoScrollDuration * distance / width, 0,
        [this](float progress) { OnUpdateSnapToCategory(progress); }, {}));
}

void CategoryGrid::OnUpdateSnapToCategory(float progress) {
    const float t = std::clamp(autoScrollCurve(progress), 0.f, 1.f);
    scrollView->setNormalizedPosition({std::lerp(autoScrollPositionStart_, autoScrollPositionEnd_, t), 0});
    placedAt_ = scrollView->content->rect()->anchoredPosition;
}

// With all blocks in view no tab is marked: the mark would only compete with that of a chosen item.
// A chosen tab keeps its mark until the player moves the list, as the last blocks never reach the start.
void CategoryGrid::MarkTab() {
    const float hidden = scrollView->contentSize().x - scrollView->viewSize().x;
    const float passed = scrollView->normalizedPosition().x * hidden;
    const Block* first = nullptr;
    if (hidden > 0)
        for (const auto& block : categoryGrids_)
            if (!first || DistanceTo(*block) - nearEdge < passed) first = block.get();
    if (scrollView->content->rect()->anchoredPosition != placedAt_) chosen_ = nullptr;
    const Block* marked = hidden > 0 && chosen_ ? chosen_.get() : first;
    for (const auto& block : categoryGrids_) block->SetIsSelected(block.get() == marked);
}

}  // namespace Quorvane::KVT
