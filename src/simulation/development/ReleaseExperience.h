#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Services.h"
#include "model/staff/LevelCalculator.h"

namespace Quorvane::KVT {

class Character;
class Company;
class Game;
class General;
class MersenneTwister;
class Research;
class Tutorial;
struct ResearchItem;

struct BonusType {
    double bonus = 0;
    std::string label;
};

// What everybody and everything will have learned from a finished game.
struct ReleaseReport {
    std::vector<BonusType> bonuses;
    double bonusFactor = 1;
    std::vector<LevelProgressItem> work;  // missions, copy protection, features
    std::vector<LevelProgressItem> staff;
};

struct SalaryAdjustmentData {
    std::shared_ptr<Character> staff;
    double value = 0;
};

struct ReleaseGains {
    std::vector<SalaryAdjustmentData> raises;
    std::vector<std::shared_ptr<Character>> newTraining;  // members who have reached level 5
};

// The end of a game's development: what it taught, and whether the game is released. The random
// numbers of a report depend only on the game, so it says the same each time it is shown.
class ReleaseExperience {
public:
    ReleaseReport CalculateGameCompleteStats(const Company& company, const Game& game) const;
    ReleaseGains applyXpGains(Company& company, const ReleaseReport& report) const;  // once, released or not
    void announce(Company& company, const ReleaseGains& gains) const;  // only of a released game

    // What the player decides about the current game.
    void release(Company& company, const ReleaseReport& report) const;
    void trash(Company& company, const ReleaseReport& report) const;

private:
    std::vector<BonusType> getBonuses(const Company& company, const Game& game) const;
    std::vector<LevelProgressItem> CalculateFeatureProgress(const Company& company, const Game& game,
                                                            double factor) const;
    std::vector<LevelProgressItem> CalculateStaffProgress(const Company& company, const Game& game,
                                                          double factor) const;
    void addCopyProtection(const Game& game, double factor, MersenneTwister& random,
                           std::vector<LevelProgressItem>& rows) const;
    LevelProgressItem makeRow(IProgressItem& receiver, std::string_view name, double gain) const;
    void levelUp(Company& company, const LevelProgressItem& row, const std::shared_ptr<Character>& member,
                 ReleaseGains& gains) const;
    void close(Company& company) const;

    static inline const Common::Logger log_{"Quorvane.KVT.ReleaseExperience"};
    engine::Inject<General> general_;
    engine::Inject<LevelCalculator> levels_;
    engine::Inject<Research> research_;
    engine::Inject<Tutorial> tutorial_;
};

}  // namespace Quorvane::KVT
