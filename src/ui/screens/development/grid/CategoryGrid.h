#pragma once

#include <string_view>
#include <vector>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "ui/toolkit/widgets/WidgetResearchCategoryGrid.h"
#include "views/CategoryGrid.h"

namespace Quorvane::KVT {

class GameConfig;
class Research;
class SelectionList;

// Blocks of entries side by side, one for each category, and above them a tab for each that leads there. The
// tab of the block at the left edge is marked while the player scrolls.
class CategoryGrid final : public Common::CachedComponentsBehaviour, public views::CategoryGrid {
public:
    using Block = WidgetResearchCategoryGrid;

    engine::Vec2 cell{300, 82};  // size of an entry
    bool showsEmptyTabs = true;
    float autoScrollDuration = 0.5f;  // seconds for the whole content
    float categoryFocusFadeDelay = 1.25f;

    REFLECT(CategoryGrid, cell, showsEmptyTabs, autoScrollDuration, categoryFocusFadeDelay);

    // Empties the grid. The entries go back to their list.
    void Begin(SelectionList& entries);
    Block& AddBlock(ResearchCategory category);
    void AddEmptyTab(ResearchCategory category);  // of a category that has nothing to offer now
    Block& AddBlock(std::string_view title, const engine::Picture* icon);
    Block* FindBlock(ResearchCategory category) const;
    bool IsEmpty() const { return blocks_.empty(); }

    void awake() override;

private:
    int CountRows() const;
    WidgetCategoryTabButton& MakeTab(const engine::Picture* icon);
    void AddTab(Block& block, const engine::Picture* icon);
    void OnTabButton(Block& block);
    float LeftOf(const Block& block) const;
    void SnapTo(const Block& block);
    void OnScrollViewChanged(engine::Vec2 position);

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<Research> research_;
    std::vector<engine::Ref<Block>> blocks_;
    engine::RoutineId snap_;
};

}  // namespace Quorvane::KVT
