#pragma once

#include <optional>
#include <string>

#include "engine/core/Services.h"

namespace Quorvane::KVT {

class Company;
class Game;
class GameGenre;
class GameManager;
class General;
struct TrendSettings;
struct TrendType;

// Market trends, which favour some games in the rating. Each trend is followed by a period without one.
class GameTrends {
public:
    TrendSettings& getSettings(Company& company);
    void updateTrends(Company& company);  // once a week
    void generateNewTrend(Company& company);
    void generateTrendStory(Company& company, const TrendType* previousTrend, const TrendType* newTrend);
    double getCurrentTrendFactor(const Game& game);  // for the rating
    // In the present language; a saved trend's own label keeps the one in which it began.
    std::string getLabel(const TrendType& trend) const;

private:
    std::optional<TrendType> drawTrend(Company& company);
    std::string getStory(const Company& company, const TrendType* newTrend);

    engine::Inject<GameGenre> gameGenre_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
};

}  // namespace Quorvane::KVT
