#pragma once

#include <map>
#include <memory>
#include <string>

#include "common/logging/Logger.h"
#include "engine/core/Services.h"
#include "ui/screens/development/history/WidgetGameHistoryStat.h"
#include "ui/toolkit/selection/SelectionItem.h"
#include "views/SelectionItemGameHistory.h"

namespace Quorvane::KVT {

class Game;
class GameManager;
class General;
class Platforms;
class Research;

// A released game with its results, as far as they are known. Its parameter is whether it is the only one
// listed.
class SelectionItemGameHistory final : public AbstractSelectionItem<std::shared_ptr<Game>>,
                                       public views::SelectionItemGameHistory {
public:
    engine::Color colorNegative{1, 0, 0, 1}, colorPositive{0, 0, 0, 1};  // of a loss and a profit
    float widthAlone = 0;  // the only card of a list is wider, and shows its box at full size
    REFLECT_DERIVED(SelectionItemGameHistory, SelectionItem, colorNegative, colorPositive, widthAlone);

    bool IsSelectable() override;  // only when the player is asked for a game

protected:
    void OnSetContent(const std::shared_ptr<Game>& game, const std::any& setContentParams) override;

private:
    void SetIsAlone(bool isAlone);
    void Initialize(const Game& game, double avgReview);
    void InitializeStats();
    static std::string GetStatCaption(GameHistoryStatType statType);
    void ShowConcept(const Game& game);
    void ShowPlatforms(const Game& game);
    void ShowRating(const Game& game, double avgReview);
    void SetStarsRating(int score);
    void ShowResults(const Game& game);

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
    engine::Inject<Platforms> platforms_;
    engine::Inject<Research> research_;
    std::map<GameHistoryStatType, engine::Ref<WidgetGameHistoryStat>> statsLines_;
    static inline const Common::Logger log_{"Quorvane.KVT.SelectionItemGameHistory"};
};

}  // namespace Quorvane::KVT
