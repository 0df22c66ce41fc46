/*
 * Values work items in design, technology and research points, and estimates how long they take.
 * Design and technology share one path: topic fit times a stage value made of base points, the
 * mission's share of time, its features and the person in charge. Research has its own formula and
 * consumes a random draw. Durations start from a setting or a feature and are stretched by game
 * size and number of platforms. Stage values and research also read the manager's company and its
 * current game, not just the game passed in, so a development must be running.
 */
#include <algorithm>
#include <cmath>

#include "app/helpers/KVTExtensions.h"
#include "common/extensions/MathHelpers.h"
#include "content/missions/MissionSettings.h"
#include "content/missions/Missions.h"
#include "model/Company.h"
#include "model/games/BaseMission.h"
#include "model/games/EngineType.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/games/GameSize.h"
#include "model/games/TopicType.h"
#include "model/staff/Character.h"
#include "model/staff/LevelCalculator.h"
#include "simulation/GameFlags.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"

// What work is worth and how long it takes.
namespace Quorvane::KVT {

using Common::MathHelpers::Clamp;
using Common::MathHelpers::Clamp01;

static constexpr double evenShare = 100.0 / 3;  // of three missions, in percent

double General::getD(const Game& game, const ResearchItem& workItem) const {
    return _getMissionValue(game, workItem, TechnologyOrDesign::d);
}

double General::getT(const Game& game, const ResearchItem& workItem) const {
    return _getMissionValue(game, workItem, TechnologyOrDesign::t);
}

double General::_getMissionValue(const Game& game, const ResearchItem& workItem,
                                 TechnologyOrDesign type) const {
    // Anything but a focus item is worth nothing, and the error is logged only in debug mode.
    if (workItem.type != "focus") {
        if (gameFlags_->DEBUG) log_.Error("separate features in workLog not implemented");
        return 0;
    }
    const BaseMission& mission = *getMission(workItem.id);
    const double topicFit =
        gameGenre_->getGenreWeighting(game.topic->genreWeightings, *game.genre, game.secondGenre.get());
    // Missions outside the stages earn half the base points, the same for design and technology,
    // with no influence from time share, features or staff.
    return topicFit * (mission.isOutsideStages() ? missionSettings_->BASE_POINTS * 0.5
                                                 : getStageMissionValue(game, mission, type));
}

// The mission's own points scale with its share of time, while its features are added by
// efficiency. With 20 points, a factor of 0.8, a 50 percent share and features worth 10 at 50
// percent efficiency, the sum is 20 * 0.8 * 1.5 + 5 = 29. The staff factor then multiplies both
// parts.
double General::getStageMissionValue(const Game& game, const BaseMission& mission,
                                     TechnologyOrDesign type) const {
    const Company& company = *gameManager_->company;
    const auto features = KVTExtensions::filter(
        game.features, [&](const auto& feature) { return feature->category == mission.id; });
    const double featurePoints =
        KVTExtensions::sum(features, [&](const auto& feature) { return getFeatureValue(*feature); });
    const double efficiency = getFeatureEfficiencyFromMissionFocus(game, features, mission.percentage);
    const double points = missions_->getGeneralFactor(company, mission) * missionSettings_->BASE_POINTS +
                          getGameBasePoints(game) / 9;
    const double skill = type == TechnologyOrDesign::d ? mission.designFactor : mission.technologyFactor;
    return (points * skill * (mission.percentage / evenShare) + featurePoints * (efficiency / 100)) *
           getResponsibleStaffFactor(company, mission, type);
}

// The early returns come before the random draw, so items that yield no research do not advance
// the company's sequence.
double General::getR(const Game& game, const ResearchItem& workItem) {
    if (workItem.type != "focus") return 0;
    const BaseMission& mission = *getMission(workItem.id);
    if (mission.isOutsideStages()) return 0;
    Company& company = *gameManager_->company;
    double points = missionSettings_->BASE_RESEARCH_POINTS * company.currentGame->researchFactor;
    points += points * company.getRandom() * 0.1;
    // A share of 0 skips the scaling and keeps the full yield instead of wiping it out.
    if (mission.percentage != 0) points = points * mission.percentage / evenShare;
    points *= getGameSizePointsFactor(game);
    // Each further member, and each 200 unspent points, lower the yield.
    for (std::size_t member = 1; member < company.staff.size(); ++member) points *= 0.95;
    // A begun 200 counts as a whole one: 450 unspent points lower the yield three times, to about
    // 86 percent.
    for (int hoard = company.researchPoints; hoard > 0; hoard -= 200) points *= 0.95;
    return points;
}

// Fractional levels are interpolated between neighbours: level 2.5 lies between 7 and 10 and gives
// 8.5. The clamp keeps the index inside the table, and the early return for whole levels keeps the
// top level from reading past its end.
double General::getGameBasePoints(const Game& game) const {
    const double level = std::clamp(game.flags.techLevel, 0.0, double(std::size(levelPoints) - 1));
    const int whole = int(level);
    if (level == whole) return levelPoints[whole];
    return levelPoints[whole] + (level - whole) * (levelPoints[whole + 1] - levelPoints[whole]);
}

// A feature whose v is unset is worth 0, whatever its experience.
double General::getFeatureValue(const ResearchItem& feature) const {
    return levelCalculator_->getLevelBonusFactor(feature.experience) * feature.v.value_or(0) * 0.8;
}

// The more the features weigh, the more focus they need. With a demand of 1 and values adding up
// to 4, each percent of focus gives 100 / 20 = 5 percent efficiency, so 10 gives 50 and anything
// from 20 up gives the full 100.
double General::getFeatureEfficiencyFromMissionFocus(const Game& game, const ResearchItems& features,
                                                     double focus) const {
    if (features.empty()) return 100;
    // With no value set at all the size would be 0 and the division below would have no usable
    // result.
    if (std::ranges::none_of(features, [](const auto& feature) { return feature->v.has_value(); })) {
        log_.Error("Not feature found with v != null. This should only happen in the editor during testing.");
        return 100;
    }
    const double size =
        KVTExtensions::sum(features, [](const auto& feature) { return feature->v.value_or(0); });
    return Clamp(100 / (game.size().featureDemand * (size * 5)) * focus, 0, 100);
}

int General::getOptimalTeamSize(const Game& game) const { return game.size().optimalTeam; }

// A full load of 300 is spread over the optimal team. For a team of 6 one member's full share is
// 50, so a workload of 60 comes out as 120 percent.
std::optional<double> General::getEffectiveWorkload(const Character& character, const Game& game) const {
    if (!character.flags.workload) return {};
    return *character.flags.workload * (100 / (300.0 / getOptimalTeamSize(game)));
}

// With nobody assigned the factor is a neutral 1, and an assigned id that no longer finds a staff
// member gives 0.7. Otherwise skill 0 gives 0.5 and skill 1 gives 1.1, or 1.25 for an expert in
// this mission. Above 1 only the smaller linear parts go on growing.
double General::getResponsibleStaffFactor(const Company& company, const BaseMission& mission,
                                          TechnologyOrDesign type) const {
    const Game& game = *company.currentGame;
    const auto responsible = game.flags.featureResponsibility.find(mission.id);
    if (responsible == game.flags.featureResponsibility.end()) return 1;
    const auto member = company.getStaffById(responsible->second);
    if (!member) return 0.7;
    const double skill = type == TechnologyOrDesign::d ? member->designFactor : member->technologyFactor;
    double factor = skill * 0.1 + (Clamp01(skill) * 0.5 + 0.5);
    if (member->flags.expert == mission.id) factor += skill * 0.15;
    // The factor is kept whole at exactly 100 percent load and falls on both sides. At 150 percent
    // it loses 0.5 * 0.75, leaving 62.5 percent of it; at 60 percent it loses 0.4 * 0.25, leaving
    // 90. An unset workload counts as idle and leaves 75.
    const double overload = Clamp(getEffectiveWorkload(*member, game).value_or(0) / 100 - 1, -1, 1);
    return factor + overload * (factor * (overload > 0 ? -0.75 : 0.25));
}

// --- sizes and platforms

double General::getGameSizePointsFactor(const Game& game) const {
    // An unknown size gives 1, which leaves the points unscaled.
    const std::string& size = game.gameSize;
    return size == GameSize::small    ? gameFlags_->SMALL_GAME_POINTS_FACTOR
           : size == GameSize::medium ? gameFlags_->MEDIUM_GAME_POINTS_FACTOR
           : size == GameSize::large  ? gameFlags_->LARGE_GAME_POINTS_FACTOR
           : size == GameSize::aaa    ? gameFlags_->AAA_GAME_POINTS_FACTOR
                                      : 1;
}

double General::getGameSizeDurationFactor(std::string_view size) const {
    return size == GameSize::small    ? gameFlags_->SMALL_GAME_DURATION_FACTOR
           : size == GameSize::medium ? gameFlags_->MEDIUM_GAME_DURATION_FACTOR
           : size == GameSize::large  ? gameFlags_->LARGE_GAME_DURATION_FACTOR
           : size == GameSize::aaa    ? gameFlags_->AAA_GAME_DURATION_FACTOR
                                      : 1;
}

// A game without an engine counts as not optimized.
bool General::hasOptimizedEngine(const Game& game) const {
    return game.engine && KVTExtensions::findById(game.engine->convertedParts, "MultiPlatformOptimized");
}

// Empty platform slots are not counted. Each platform after the first multiplies the time again:
// with a setting of 1.2, three platforms give 1.2 * 1.2 = 1.44. An optimized engine halves just
// the surcharge, giving 1.1 * 1.1 = 1.21.
double General::getMultiPlatformDurationFactor(const Game& game, bool ignoreOptimized) const {
    const double effort = !ignoreOptimized && hasOptimizedEngine(game) ? 0.5 : 1;
    const auto count =
        std::ranges::count_if(game.platforms, [](const auto& platform) { return platform != nullptr; });
    return count < 2
               ? 1
               : std::pow(effort * (gameFlags_->MULTIPLATFORM_DURATION_FACTOR - 1) + 1, double(count - 1));
}

// The optimized engine is ignored in the duration factor because its halving is applied here, to
// the whole product, and would otherwise count twice.
double General::getMultiPlatformCostFactor(const Game& game) const {
    if (game.platforms.size() < 2) return 1;
    return (hasOptimizedEngine(game) ? 0.5 : 1) * getMultiPlatformDurationFactor(game, true);
}

// A stage mission's time follows its share, so an even third keeps the base duration and 50
// percent takes 1.5 times as long. A share of 0 keeps the full base. Item types other than focus
// and feature last 0.
double General::getDuration(const Game& game, const ResearchItem& workItem) const {
    double duration = 0;
    if (workItem.type == "focus") {
        const BaseMission& mission = *getMission(workItem.id);
        duration = mission.missionType == BaseMission::typePreparation ? missionSettings_->PREP_DURATION
                   : mission.missionType == BaseMission::typeBugFixing ? missionSettings_->FINISH_DURATION
                                                                       : missionSettings_->BASE_DURATION;
        if (!mission.isOutsideStages() && mission.percentage != 0)
            duration = duration * 3 / 100 * mission.percentage;
    } else if (workItem.type == "feature") {
        duration = getFeature(workItem.id)->getDuration();
    }
    return duration * getGameSizeDurationFactor(game.gameSize) * getMultiPlatformDurationFactor(game, false);
}

double General::getApproxWeeksToCompletion(const Game& game) const {
    // The estimate counts the base duration once per main mission, so preparation and bug fixing
    // are not part of it.
    const double work = missionSettings_->BASE_DURATION * gameFlags_->MAIN_MISSIONS_PER_GAME;
    return gameManager_->getCurrentGameProgress() *
           (getGameSizeDurationFactor(game.gameSize) * work * getMultiPlatformDurationFactor(game, false)) /
           GameManager::millisecondsPerWeek;
}

}  // namespace Quorvane::KVT
