#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Services.h"

namespace Quorvane::KVT {

class Career;
class Company;
class Game;
class GameManager;
class General;

inline constexpr int weeksPerYear = 48;

struct Milestone {
    std::string_view name;
    std::function<bool(const Company&)> isReached;
};
const std::vector<Milestone>& milestones();

// The figures of one career. Free of pointers, since it passes from one process to another.
struct Record {
    static constexpr int mostYears = 50;

    struct Year {
        double cash = 0, fans = 0, office = 0, staff = 0, costs = 0, games = 0, score = 0, units = 0;
        double bankrupt = 0, millionaire = 0;  // 0 or 1
    };
    // Consoles or AAA games. Their costs include the laboratories' work on them and their upkeep.
    struct Ventures {
        int count = 0, profitable = 0;
        double costs = 0, income = 0;
        void add(double itsCosts, double itsIncome);
    };
    struct PlatformUse {
        std::array<char, 24> name{};
        int games = 0;
    };

    std::array<Year, mostYears> years{};
    std::array<int, 40> milestoneYears{};  // in the order of milestones(); 0: never
    std::array<int, 11> gamesByScore{};
    std::array<PlatformUse, 48> platforms{};  // the catalogue's, then the company's own consoles as one
    Ventures consoles, aaaGames;
    double finalScore = 0;
    std::uint32_t seed = 0;
    bool isBankrupt = false;
};

// Plays a career week by week and keeps its record.
class Chronicle {
public:
    explicit Chronicle(Career& career) : career_(career) {}

    void playWeek();
    Record finish();

private:
    void bookLaboratories();
    void closeYear(Record::Year& year);
    double getFullCosts(const Game& game);
    void countPlatforms();

    Career& career_;
    Record record_;
    int week_ = 0;
    bool hadMillion_ = false;
    std::size_t gamesBefore_ = 0;  // at the start of the year
    double unitsBefore_ = 0;
    std::map<int, double> consoleCosts_;           // by version
    std::map<std::string, double> campaignCosts_;  // by game id
    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
};

}  // namespace Quorvane::KVT
