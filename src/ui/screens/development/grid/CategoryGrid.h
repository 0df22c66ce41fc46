#pragma once

#include <limits>
#include <string_view>
#include <vector>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/motion/Curve.h"
#include "ui/toolkit/widgets/WidgetResearchCategoryGrid.h"
#include "views/CategoryGrid.h"

namespace Quorvane::KVT {

class SelectionList;

// Blocks of items side by side, one per category, below a row of tabs that scroll to them. If they don't all
// fit into the view, a tab is marked: the one that was tapped, or after a scroll that of the first block in
// view.
class CategoryGrid final : public Common::CachedComponentsBehaviour, public views::CategoryGrid {
public:
    using Block = WidgetResearchCategoryGrid;

    engine::Vec2 cell{300, 82};  // size of an item
    // Above 0, items grow: to the full height, and up to this width as long as all of them stay in view.
    float widestCell = 0;
    engine::Curve autoScrollCurve{{{0, 0}, {1, 1}}};
    float autoScrollDuration = 0.5f;  // seconds for the whole content width
    float categoryFocusFadeDelay = 1.25f;
    float scrollOffsetModifyer = 0.03f;  // fraction of the view kept free before a block that is snapped to

    REFLECT(CategoryGrid, cell, widestCell, autoScrollCurve, autoScrollDuration, categoryFocusFadeDelay,
            scrollOffsetModifyer);

    // Removes all blocks and tabs. The items go back to the list's pool.
    void Clear(SelectionList& items);
    // Appends a block and its tab. Without items the block stays hidden and its tab disabled.
    Block& AddBlock(std::string_view title, const engine::Picture* icon, std::size_t itemCount);
    Block* FindBlock(ResearchCategory category) const;  // null if it has no items
    void ScrollToStart();

    void update() override;

private:
    void AddTab(Block& block, std::string_view title, const engine::Picture* icon);
    static void UpdateTabButtonState(WidgetCategoryTabButton& tabButton, bool isTabEnabled);
    void OnTabButton(Block& block);

    bool Fit();
    void FitTabs();
    float CellWidthFor(int rows, int mostColumns = std::numeric_limits<int>::max()) const;
    float WithWholeColumns(int rows, float width) const;

    float defaultOffset() const;
    float DistanceTo(const Block& block) const;
    void SnapTo(const Block& target);
    void OnUpdateSnapToCategory(float progress);
    void MarkTab();

    std::vector<engine::Ref<Block>> categoryGrids_;                  // the visible blocks
    float autoScrollPositionStart_ = 0, autoScrollPositionEnd_ = 0;  // normalised
    engine::RoutineId snap_;
    engine::Ref<Block> chosen_;  // by its tab
    engine::Vec2 placedAt_;      // where that put the content
};

}  // namespace Quorvane::KVT
