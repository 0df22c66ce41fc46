#pragma once

#include <memory>
#include <string_view>

#include "engine/core/Services.h"
#include "ui/toolkit/selection/SelectionItem.h"
#include "views/SelectionItemResearch.h"

namespace Quorvane::KVT {

class Research;
struct ResearchItem;

// Something to research, and what that costs.
class SelectionItemResearch final : public AbstractSelectionItem<std::shared_ptr<ResearchItem>>,
                                    public views::SelectionItemResearch {
public:
    bool IsSelectable() override;
    void SetText(std::string_view text);

protected:
    void OnSetContent(const std::shared_ptr<ResearchItem>& item, const std::any& setContentParams) override;

private:
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<Research> research_;
};

}  // namespace Quorvane::KVT
