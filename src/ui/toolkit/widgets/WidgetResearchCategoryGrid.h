#pragma once

#include <string_view>

#include "content/research/ResearchCategory.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"
#include "views/WidgetCategoryBackground.h"

namespace engine {
class Grid;
class Picture;
}  // namespace engine

namespace Quorvane::KVT {

// The title of a block, which lights up when the player jumps to it.
class WidgetCategoryBackground final : public Common::CachedComponentsBehaviour,
                                       public views::WidgetCategoryBackground {
public:
    void SetTextCategory(std::string_view text);
    void SetImageCategory(const engine::Picture* picture);
    bool HasCategoryImage() const { return bool(imageCategory); }
    void AnimateSelection(float delay);  // real seconds

    void enabled() override;
};

// Scrolls to a block when tapped.
class WidgetCategoryTabButton final : public KVTToggleContainer {
public:
    bool IsTabEnabled = false;
};

// One category of a long list, with its items below its title.
class WidgetResearchCategoryGrid final : public Common::CachedComponentsBehaviour {
public:
    engine::Ref<WidgetCategoryBackground> header;
    REFLECT(WidgetResearchCategoryGrid, header);

    engine::Ref<WidgetCategoryTabButton> TabButton;
    ResearchCategory category = ResearchCategory::General;

    std::size_t itemCount = 0;  // once the block is filled

    engine::Grid& LayoutGroup() const;
    void ResetLayout();
    void Clear();  // destroys all children but the header
    void SetIsSelected(bool isSelected);
};

}  // namespace Quorvane::KVT
