#pragma once

#include <memory>

#include "engine/core/Services.h"
#include "ui/toolkit/SelectionItem.h"
#include "views/SelectionItemConsoleFeature.h"

namespace Quorvane::KVT {

class GameManager;
class Research;
struct ResearchItem;

// A part that a console can have. Those of the last console are chosen from the start, and always one for
// graphics.
class SelectionItemConsoleFeature final : public AbstractSelectionItem<std::shared_ptr<ResearchItem>>,
                                          public views::SelectionItemConsoleFeature {
public:
    bool IsSelectable() override;

protected:
    void OnSetContent(const std::shared_ptr<ResearchItem>& part, const std::any& setContentParams) override;
    void OnSetSelected(bool isSelected) override;

private:
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Research> research_;
};

}  // namespace Quorvane::KVT
