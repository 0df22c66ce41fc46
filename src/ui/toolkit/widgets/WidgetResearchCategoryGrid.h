#pragma once

#include <string_view>

#include "content/research/ResearchCategory.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"
#include "views/WidgetCategoryBackground.h"

namespace engine {
class Picture;
}

namespace Quorvane::KVT {

// The title of a block, which lights up when the player jumps to it.
class WidgetCategoryBackground final : public Common::CachedComponentsBehaviour,
                                       public views::WidgetCategoryBackground {
public:
    void SetTextCategory(std::string_view text);
    void SetImageCategory(const engine::Picture* picture);
    void AnimateSelection(float delay);  // real seconds

    void enabled() override;
};

// Leads to a block.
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

    void Clear();  // all but the title
    void SetIsSelected(bool isSelected);
};

}  // namespace Quorvane::KVT
