#pragma once

#include <memory>

#include "engine/core/Services.h"
#include "ui/toolkit/selection/SelectionItem.h"
#include "views/SelectionItemGraphicStyle.h"

namespace Quorvane::KVT {

class GameManager;
struct ResearchItem;

// A graphics style for the next game. Its parameter is the style to preselect.
class SelectionItemGraphicStyle final : public AbstractSelectionItem<std::shared_ptr<ResearchItem>>,
                                        public views::SelectionItemGraphicStyle {
public:
    std::string ToString() const;

protected:
    using Style = std::shared_ptr<ResearchItem>;
    void OnSetContent(const Style& style, const std::any& setContentParams) override;

private:
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
};

}  // namespace Quorvane::KVT
