#pragma once

#include <optional>
#include <string>
#include <string_view>

#include "common/logging/Logger.h"
#include "engine/core/Services.h"

namespace Quorvane::KVT {

class Company;
class IProgressItem;
class Missions;
class Research;
struct BaseMission;

// A row of the experience report after a release: a mission, a feature or a member of the staff.
struct LevelProgressItem {
    IProgressItem* originalItem = nullptr;
    std::string name;
    double level = 0, progress = 0;  // progress in percent
    double xpGain = 0;
    double newLevel = 0, progressGain = 0;  // above 100 percent across several levels
    std::string subCategory;

    void apply() const;  // adds the gain to the item
    std::string ToString() const;
};

// Experience as levels from 1 to 15. No experience counts as level 1.
class LevelCalculator {
public:
    using Experience = std::optional<double>;

    double getLevel(Experience xp) const;
    double getXpForLevel(double level) const;
    double getXpForIntLevel(int level) const;
    double getXpToNextLevel(Experience xp) const;
    double getProgressToNextLevel(Experience xp) const;  // percent, as all progress here
    double getLevelFractional(Experience xp) const;
    double getLevelBonusFactor(Experience xp) const;
    double getProgressToLevel(double level, double xp) const;
    double getProgressToLevelWrapping(double level, double xp) const;  // summed over the levels up to xp

    double getFeatureExperience(const Company& company, std::string_view id) const;
    double getFeatureLevel(const Company& company, std::string_view id) const;
    double getEnginePartLevel(const Company& company, std::string_view id) const;
    double getMissionLevel(const BaseMission& mission) const;
    double getMissionLevel(std::string_view id) const;

private:
    engine::Inject<Missions> missions_;
    engine::Inject<Research> research_;
    static inline const Common::Logger log_{"Quorvane.KVT.LevelCalculator"};
};

}  // namespace Quorvane::KVT
