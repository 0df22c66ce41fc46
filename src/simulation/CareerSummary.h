#pragma once

#include <string>
#include <vector>

#include "engine/core/Services.h"

namespace Quorvane::KVT {

class Company;
class GameGenre;

// What a company has reached by the end of its career, line by line. The values add up to its score.
class CareerSummary {
public:
    struct Line {
        std::string label;  // "Fans: 12K"
        double value = 0;   // 0: shown, but not scored
    };
    std::vector<Line> getLines(const Company& company) const;

private:
    void addGames(const Company& company, std::vector<Line>& lines) const;
    void addSizes(const Company& company, std::vector<Line>& lines) const;

    engine::Inject<GameGenre> gameGenre_;
};

}  // namespace Quorvane::KVT
