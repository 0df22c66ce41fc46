/*
 * Converts experience into levels and back through one table of thresholds, and measures progress
 * between them. getLevel and getXpForIntLevel read the table, and the other calculations build on
 * these two. Experience of features and missions is looked up by id and then goes through
 * getLevel. No state changes here except in LevelProgressItem::apply, which writes a gain back to
 * its item.
 */
#include "model/staff/LevelCalculator.h"

#include <algorithm>
#include <cmath>
#include <stdexcept>

#include "app/helpers/KVTExtensions.h"
#include "content/missions/Missions.h"
#include "content/research/Research.h"

namespace Quorvane::KVT {

// Adds to the current experience, so a second call would add the gain again. The item must be set,
// although ToString copes without one.
void LevelProgressItem::apply() const { originalItem->setExperience(originalItem->Experience() + xpGain); }

std::string LevelProgressItem::ToString() const {
    const auto* feature = dynamic_cast<const ResearchItem*>(originalItem);  // the others have only a name
    const std::string item = feature ? feature->ToString() : originalItem ? name : "";
    return "LevelProgressItem(originalItem: " + item + ", name: " + name + ")";
}

// The experience at which the levels from 2 to 15 begin.
static constexpr double levels[] = {350,  900,  1600,  2400,  3400,  4400,  5500,
                                    7000, 9500, 14000, 20000, 36000, 60000, 100000};
// The table starts at level 2, so its 14 entries lead up to level 15.
static constexpr int highestLevel = std::size(levels) + 1;

// Counts the thresholds reached, the exact value included: 900 reaches two and gives level 3.
double LevelCalculator::getLevel(Experience xp) const {
    return 1 + std::ranges::count_if(levels, [&](double start) { return xp && *xp >= start; });
}

double LevelCalculator::getXpForIntLevel(int level) const {
    // Level 3 reads index 1, which is 900. Levels above 15 give the threshold of 15, so the index
    // stays within the table.
    return level < 2 ? 0 : levels[std::min(level, highestLevel) - 2];
}

double LevelCalculator::getXpForLevel(double level) const {
    const int whole = KVTExtensions::FloorToInt(level);
    const double xp = getXpForIntLevel(whole);
    // The fraction applies to the next level's whole threshold, not to the gap, so 2.9 gives more than 3.
    return level < 5 ? xp + (level - whole) * getXpForIntLevel(whole + 1) : xp;
}

double LevelCalculator::getXpToNextLevel(Experience xp) const {
    // At level 15 this returns the threshold of 15 itself, which getProgressToNextLevel recognises
    // as the end.
    return getXpForIntLevel(int(getLevel(xp)) + 1);
}

double LevelCalculator::getProgressToNextLevel(Experience xp) const {
    const double next = getXpToNextLevel(xp), current = getXpForLevel(getLevel(xp));
    // 1250 lies at level 3 between 900 and 1600, which makes 50 percent. The check avoids a
    // division by zero at the highest level.
    return next == current ? 0 : (xp.value_or(0) - current) / (next - current) * 100;
}

double LevelCalculator::getLevelFractional(Experience xp) const {
    return getLevel(xp) + getProgressToNextLevel(xp) / 100;
}

// Each level adds 0.05: level 1 gives 1, level 11 gives 1.5 and level 15 gives 1.7.
double LevelCalculator::getLevelBonusFactor(Experience xp) const { return (getLevel(xp) - 1) / 10 * 0.5 + 1; }

double LevelCalculator::getProgressToLevel(double level, double xp) const {
    const double high = getXpForLevel(level), low = level > 1 ? getXpForLevel(level - 1) : 0;
    // Measures the way from the level before: 625 on the way to level 3 is half of 350 to 900, so
    // 50. Level 1 has no distance and counts as 100.
    return high == low ? 100 : std::clamp((xp - low) / (high - low) * 100, 0.0, 100.0);
}

double LevelCalculator::getProgressToLevelWrapping(double level, double xp) const {
    double sum = 0, reached = 0;
    for (; reached < xp; ++level) {
        reached = getXpForLevel(level);
        // Starting at level 2 with 625, level 2 adds 100 and level 3 adds 50, which makes 150.
        sum += getProgressToLevel(level, xp);
        if (level >= highestLevel) break;  // nothing to reach beyond
    }
    return sum;
}

double LevelCalculator::getFeatureExperience(const Company&, std::string_view id) const {
    if (const auto item = KVTExtensions::findById(research_->getAllItems(), id)) return item->experience;
    const std::string message = KVTExtensions::format("FeatureExperience of id: {0} is null", id);
    log_.Error(message);
    throw std::invalid_argument(message);
}

// Turns an unknown id into level 0, which getLevel itself can't return. getEnginePartLevel lets
// the exception through instead.
double LevelCalculator::getFeatureLevel(const Company& company, std::string_view id) const {
    try {
        return getLevel(getFeatureExperience(company, id));
    } catch (const std::exception& e) {
        log_.Error(std::string("Caught exception. Setting level to 0. Exception: ") + e.what());
        return 0;
    }
}

double LevelCalculator::getEnginePartLevel(const Company& company, std::string_view id) const {
    return getLevel(getFeatureExperience(company, id));
}

double LevelCalculator::getMissionLevel(const BaseMission& mission) const {
    return getLevel(mission.experience);
}

double LevelCalculator::getMissionLevel(std::string_view id) const {
    const auto mission = missions_->getMissionWithId(id);
    if (!mission) throw std::invalid_argument("no such mission: " + std::string(id));
    return getMissionLevel(*mission);
}

}  // namespace Quorvane::KVT
