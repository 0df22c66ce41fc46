#pragma once

#include <memory>

#include "engine/core/Services.h"
#include "ui/toolkit/selection/SelectionItem.h"
#include "views/SelectionItemTraining.h"

namespace Quorvane::KVT {

class Character;
class GameManager;
class Knowledge;
class PanelTraining;
class Training;
struct ResearchItem;

// A training for the selected staff member, its costs, and what it improves as far as the player knows.
class SelectionItemTraining final : public AbstractSelectionItem<std::shared_ptr<ResearchItem>>,
                                    public views::SelectionItemTraining {
public:
    bool IsSelectable() override;

protected:
    void OnSetContent(const std::shared_ptr<ResearchItem>& training,
                      const std::any& setContentParams) override;

private:
    std::shared_ptr<Character> Member() const;
    bool IsUsable() const;
    void ShowHints();

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Knowledge> knowledge_;
    engine::Inject<PanelTraining> panelTraining_;
    engine::Inject<Training> training_;
};

}  // namespace Quorvane::KVT
