#pragma once

#include <memory>

#include "engine/core/Services.h"
#include "ui/toolkit/selection/SelectionItem.h"
#include "views/SelectionItemGameHistory.h"

namespace Quorvane::KVT {

class Game;
class GameManager;
class General;
class Research;

// A released game with its results, as far as they are known.
class SelectionItemGameHistory final : public AbstractSelectionItem<std::shared_ptr<Game>>,
                                       public views::SelectionItemGameHistory {
public:
    bool IsSelectable() override;  // only when the player is asked for a game

protected:
    void OnSetContent(const std::shared_ptr<Game>& game, const std::any& setContentParams) override;

private:
    void ShowConcept(const Game& game);
    void ShowRating(const Game& game);
    void ShowResults(const Game& game);

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
    engine::Inject<Research> research_;
};

}  // namespace Quorvane::KVT
