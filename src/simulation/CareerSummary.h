#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Services.h"

namespace Quorvane::KVT {

class Company;
class Game;
class GameGenre;

// What a company has reached by the end of its career, line by line. The values add up to its score.
class CareerSummary {
public:
    struct AnimationItem {
        enum class Kind { Figure, Game, BestSeller, Topic, Genre };

        std::string label;  // "Most expensive (Moon Courier): 2M"
        double value = 0;   // 0: shown, but not scored

        // The label in parts, for a layout that places them apart.
        std::string caption{}, subject{}, figure{};
        Kind kind = Kind::Figure;
        std::string_view icon{};             // of a figure
        std::shared_ptr<const Game> game{};  // the one named, or the first with the named topic or genre
    };
    std::vector<AnimationItem> generateAnimationItems(const Company& company) const;

private:
    void addSizes(const Company& company, std::vector<AnimationItem>& items) const;

    engine::Inject<GameGenre> gameGenre_;
};

}  // namespace Quorvane::KVT
