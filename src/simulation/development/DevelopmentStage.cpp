/*
 * Turns the slider positions of a development stage into shares of time, and measures from them
 * the efficiency of features and the load on the staff. Missions and shares are parallel lists:
 * entry i of one belongs to entry i of the other. The raw slider values are remembered per stage
 * in the settings, while the converted shares go to the missions. confirm ties this together for
 * the company's current game and ends by starting the work.
 */
#include "simulation/development/DevelopmentStage.h"

#include <limits>

#include "app/helpers/KVTExtensions.h"
#include "model/Company.h"
#include "model/games/BaseMission.h"
#include "model/games/Game.h"
#include "model/staff/Character.h"
#include "simulation/General.h"
#include "simulation/development/GameConcept.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

std::vector<float> DevelopmentStage::ConvertToDisplayValues(const std::vector<float>& sliderValues) {
    float sum = 0;
    for (const float value : sliderValues) sum += value;
    // With all sliders at zero there is nothing to divide by, so the time is split into thirds.
    if (sum <= std::numeric_limits<float>::denorm_min()) return {33.333332f, 33.333332f, 33.333332f};
    // Each mission gets 10 and a part of the remaining 70, which adds up to 100 for three sliders.
    // Values 1, 1 and 2 give 27.5, 27.5 and 45.
    return KVTExtensions::map(sliderValues, [sum](float value) { return 10 + value / (sum / 70); });
}

// The pointer leads into the settings themselves, so writing through it changes what is stored.
// For another stage it is null, which callers must check.
std::vector<float>* DevelopmentStage::findSliderValues(int stage) {
    UISettings& settings = gameManager_->uiSettings;
    switch (stage) {
        case 1:
            return &settings.stage1SliderValues;
        case 2:
            return &settings.stage2SliderValues;
        case 3:
            return &settings.stage3SliderValues;
    }
    log_.Error("Invalid stage value " + std::to_string(stage));
    return nullptr;
}

std::vector<float> DevelopmentStage::getDevStageSliderValues(int stage) {
    const auto* stored = findSliderValues(stage);
    return stored ? *stored : std::vector<float>();
}

void DevelopmentStage::storeSliderValues(const std::vector<float>& sliderValues) {
    if (auto* stored = findSliderValues(gameManager_->getCurrentDevStage())) *stored = sliderValues;
}

int DevelopmentStage::getFeatureEfficiency(const Game& game, const BaseMission& mission, double timeShare,
                                           const Features& picked) const {
    // A feature belongs to the mission whose id is its category; the others do not burden it.
    const auto own =
        KVTExtensions::filter(picked, [&](const auto& feature) { return feature->category == mission.id; });
    return KVTExtensions::RoundToInt(general_->getFeatureEfficiencyFromMissionFocus(game, own, timeShare));
}

// --- responsibility

double DevelopmentStage::getLoad(const Character& member, const Game& game, const MissionList& missions,
                                 const std::vector<float>& timeShares) const {
    // Starts from the load stored by earlier stages and adds the share of each mission the member
    // is responsible for. A missing load counts as 0.
    double load = member.flags.workload.value_or(0);
    for (std::size_t i = 0; i < missions.size(); ++i) {
        const auto responsible = game.flags.featureResponsibility.find(missions[i]->id);
        if (responsible != game.flags.featureResponsibility.end() && responsible->second == member.id)
            load += timeShares.at(i);
    }
    return load;
}

double DevelopmentStage::getWorkload(const Character& member, const Game& game, const MissionList& missions,
                                     const std::vector<float>& timeShares) const {
    // Dividing by 3 spreads the summed load over the three stages, and a bigger ideal team weighs
    // it more. A load of 150 with an optimal size of 2 gives 100.
    return getLoad(member, game, missions, timeShares) * general_->getOptimalTeamSize(game) / 3;
}

void DevelopmentStage::shareOutWork(const MissionList& missions, const std::vector<float>& timeShares) {
    const Company& company = *gameManager_->company;
    if (!company.currentGame->isStaffResponsibilityEnabled()) return;
    // Stores the unscaled load, which the next stage builds on. Each call adds the shares again,
    // so it must run once per stage.
    for (const auto& member : company.staff)
        member->flags.workload = getLoad(*member, *company.currentGame, missions, timeShares);
}

// --- the decision

void DevelopmentStage::confirm(const MissionList& missions, const std::vector<float>& sliderValues,
                               const Features& picked) {
    Company& company = *gameManager_->company;
    Game& game = *company.currentGame;
    const int stage = gameManager_->getCurrentDevStage();
    storeSliderValues(sliderValues);
    const std::vector<float> timeShares = ConvertToDisplayValues(sliderValues);
    for (std::size_t i = 0; i < missions.size(); ++i) missions[i]->percentage = timeShares.at(i);

    // The costs have to be taken before the features join the game, because getFeatureCosts skips
    // those it already has.
    const double costs = gameConcept_->getFeatureCosts(game, picked);
    if (costs != 0)
        company.adjustCash(-costs, KVTExtensions::format(KVTExtensions::localize("Dev. stage {0}"), stage));
    // Comparing ids keeps a feature from being listed twice.
    for (const auto& feature : picked)
        if (!KVTExtensions::findById(game.features, feature->id)) game.features.push_back(feature);
    // By the last stage the game has its full feature list, which is remembered by id.
    if (stage == 3)
        gameManager_->uiSettings.selectedGameFeatures =
            KVTExtensions::map(game.features, [](const auto& feature) { return feature->id; });
    shareOutWork(missions, timeShares);
    // Comes last, so that the work starts with the shares, features and loads already set.
    gameManager_->executeFeatures(missions);
}

}  // namespace Quorvane::KVT
