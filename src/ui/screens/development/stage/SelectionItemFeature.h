#pragma once

#include <memory>

#include "engine/core/Services.h"
#include "ui/toolkit/selection/SelectionItem.h"
#include "views/SelectionItemFeature.h"

namespace Quorvane::KVT {

class GameManager;
struct ResearchItem;

// A feature that a game can get in this stage. Features of one group exclude one another, and a game always
// keeps a graphics style.
class SelectionItemFeature final : public AbstractSelectionItem<std::shared_ptr<ResearchItem>>,
                                   public views::SelectionItemFeature {
public:
    bool IsSelectable() override;

protected:
    void OnSetContent(const std::shared_ptr<ResearchItem>& feature,
                      const std::any& setContentParams) override;
    void OnSetSelected(bool isSelected) override;

private:
    bool IsGraphicsStyle() const;

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
};

}  // namespace Quorvane::KVT
