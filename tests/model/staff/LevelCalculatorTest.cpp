/*
 * Checks the conversion between experience and levels in both directions, the percentage of the
 * way to the next level, and the lookup of a feature's level in a company. The plain conversions
 * need no company and use a calculator of their own.
 */
#include "model/staff/LevelCalculator.h"

#include "content/research/Research.h"
#include "engine/core/Log.h"
#include "support/CompanyFixture.h"

namespace Quorvane::KVT {
namespace {

TEST(LevelCalculator, TurnsExperienceIntoLevels) {
    const LevelCalculator levels;
    // Missing experience counts as level 1, just like zero. A threshold belongs to the level it
    // opens, so 350 is already level 2, and beyond 100000 the level stays 15.
    const std::pair<std::optional<double>, double> cases[] = {
        {{}, 1}, {0, 1}, {349.9, 1}, {350, 2}, {99999, 14}, {100000, 15}, {1000000, 15}};
    for (const auto& [xp, level] : cases) EXPECT_EQ(levels.getLevel(xp), level) << xp.value_or(-1);
    EXPECT_EQ(levels.getLevelBonusFactor(14000), 1.5);
}

TEST(LevelCalculator, TurnsLevelsIntoExperience) {
    const std::pair<double, double> cases[] = {{1, 0},      {1.5, 175},  {2.5, 800},  {2.9, 1160},
                                               {5.5, 2400}, {14, 60000}, {20, 100000}};
    for (const auto& [level, xp] : cases)
        EXPECT_DOUBLE_EQ(LevelCalculator().getXpForLevel(level), xp) << level;
}

TEST(LevelCalculator, MeasuresTheWayToTheNextLevel) {
    const LevelCalculator levels;
    // Level 14 begins at 60000 and level 15 at 100000, so 80000 is halfway. On the highest level
    // there is no next one, and the progress is 0.
    const std::pair<double, double> cases[] = {{1250, 50}, {80000, 50}, {150000, 0}};
    for (const auto& [xp, percent] : cases) EXPECT_EQ(levels.getProgressToNextLevel(xp), percent) << xp;
    EXPECT_EQ(levels.getProgressToLevelWrapping(3, 1250), 150);
    EXPECT_EQ(levels.getProgressToLevelWrapping(14, 150000), 200) << "ends with the highest level";
}

TEST_F(CompanyFixture, AnUnknownFeatureHasLevelNone) {
    get<Research>().saveGame->experience = 900;
    int reports = 0;
    engine::ReportCapture capture([&](engine::Severity, const std::string&) { ++reports; });
    const LevelCalculator& levels = get<LevelCalculator>();
    // Experience of 900 is level 3. An unknown id yields 0 instead, which no experience can give.
    EXPECT_EQ(levels.getFeatureLevel(company(), get<Research>().saveGame->id), 3);
    EXPECT_EQ(levels.getFeatureLevel(company(), "gone"), 0);
    EXPECT_EQ(reports, 2);
}

}  // namespace
}  // namespace Quorvane::KVT
