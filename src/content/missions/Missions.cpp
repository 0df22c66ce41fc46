#include "content/missions/Missions.h"

#include <algorithm>
#include <cmath>

#include "app/helpers/KVTExtensions.h"
#include "common/logging/Logger.h"
#include "model/Company.h"
#include "model/ResearchItem.h"
#include "model/games/Game.h"
#include "model/games/GameGenre.h"
#include "model/games/TopicType.h"
#include "model/ports/IStatusBar.h"
#include "model/staff/LevelCalculator.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"

namespace Quorvane::KVT {

void Missions::setContents(MissionItems items) {
    static_cast<MissionItems&>(*this) = std::move(items);
    devMissions_.clear();
    for (const Stage* stage : {&Stage1Missions, &Stage2Missions, &Stage3Missions})
        devMissions_.insert(devMissions_.end(), stage->begin(), stage->end());
    allMissions_.assign(devMissions_.begin(), devMissions_.end());
    allMissions_.insert(allMissions_.end(), MarketingMissions.begin(), MarketingMissions.end());
    allMissions_.push_back(PreparationMission);
    allMissions_.push_back(BugFixingMission);
}

std::shared_ptr<BaseMission> Missions::getMissionWithId(std::string_view id) const {
    const auto found = std::ranges::find(allMissions_, id, [](const auto& mission) { return mission->id; });
    return found != allMissions_.end() ? *found : nullptr;
}

const Missions::Stage& Missions::GetStageMissions(int stepId) const {
    return stepId == 0 ? Stage1Missions : stepId == 1 ? Stage2Missions : Stage3Missions;
}

double Missions::getGenreWeighting(const BaseMission& mission, const TopicType* topic,
                                   const GameGenreType& genre, const GameGenreType* secondGenre) const {
    const auto original = mission.genreWeightings ? nullptr : getMissionWithId(mission.id);
    const BaseMission& source = original ? *original : mission;
    if (!source.genreWeightings || !topic || !topic->missionOverrides)
        return gameGenre_->getGenreWeighting(source.genreWeightings, genre, secondGenre);
    return gameGenre_->getGenreWeighting(withOverrides(*source.genreWeightings, source, *topic), genre,
                                         secondGenre);
}

GenreWeightings Missions::withOverrides(GenreWeightings weightings, const BaseMission& mission,
                                        const TopicType& topic) const {
    static const Common::Logger log("Quorvane.KVT.Missions");
    const MissionOverrides& overrides = *topic.missionOverrides;
    if (overrides.data.empty()) log.Error("weightingOverrides.data == null. game.topic: " + topic.ToString());
    // The column belongs to the shared mission itself, not to a copy with its id.
    const auto column = std::ranges::find(devMissions_, &mission,
                                          [](const auto& m) -> const BaseMission* { return m.get(); });
    if (column == devMissions_.end()) return weightings;
    for (int row = 0; row < overrides.Count(); ++row)
        if (const double weight = overrides(row, int(column - devMissions_.begin())))
            weightings.set(row, weight);
    return weightings;
}

double Missions::getGenreWeighting(const BaseMission& mission, const Game& game) const {
    return getGenreWeighting(mission, game.topic.get(), *game.genre, game.secondGenre.get());
}

double Missions::getGenreWeighting(const ResearchItem& workItem, const Game& game) const {
    return getGenreWeighting(*getMissionWithId(workItem.id), game);
}

double Missions::getGeneralFactor(const Company& company, const BaseMission& mission) const {
    const BaseMission& known = *general_->getMission(mission.id);
    if (known.isOutsideStages()) return 1;
    return getMissionLevelBonus(known) * getGenreWeighting(known, *company.currentGame);
}

double Missions::getMissionLevelBonus(const BaseMission& mission) const {
    return levelCalculator_->getLevelBonusFactor(mission.experience);
}

double Missions::getRepeatMissionModifier(const Company& company, const BaseMission& mission) const {
    const auto times = std::ranges::count(company.currentGame->featureLog, mission.id,
                                          [](const auto& entry) { return entry->id; });
    return times == 0 ? 1 : times == 1 ? 0.7 : 0.3;
}

double Missions::hypeGain(Company& company, const MarketingMission& mission) const {
    const Game& game = *company.currentGame;
    double factor = getRepeatMissionModifier(company, mission);
    factor -= 0.5 * std::abs(gameManager_->getCurrentGameProgress() - 0.7);
    factor = std::max(factor, 0.0);  // a late repetition is wasted, but does no harm
    factor *= levelCalculator_->getMissionLevel(mission) * (mission.marketingFactor / 5);
    const double weight =
        gameGenre_->getGenreWeighting(game.topic->genreWeightings, *game.genre, game.secondGenre.get());
    const double draw = company.getRandom();
    const double delta = std::floor(factor * 100 * weight * 0.9 + draw * factor * 100 * weight * 0.1);
    if (game.sequelTo.empty()) return delta;

    double bonus = delta * (game.flags.sequelsTooClose ? -0.2 : 0.2);
    if (game.flags.usesSameEngineAsSequel)
        bonus *= bonus < 0 ? 2 : 0.5;
    else if (game.flags.hasBetterEngineThanSequel)
        bonus *= bonus < 0 ? -1 : 1.2;
    return delta + bonus;
}

void Missions::executePublishingMission(Company& company, const MarketingMission& mission) {
    static const Common::Logger log("Quorvane.KVT.Missions");
    const auto known = std::dynamic_pointer_cast<MarketingMission>(general_->getMission(mission.id));
    if (!known)
        return log.Error("Failed to find marketing mission with id " + mission.id +
                         ". This must not happen. Cannot proceed with marketing.");
    Game& game = *company.currentGame;
    const double delta = hypeGain(company, *known);
    game.costs += known->cost;
    game.hypePoints += delta;
    statusBar_->pulsateHype(delta);
    company.adjustCash(-known->cost, known->NameLocalized());
    auto entry = std::make_shared<ResearchItem>();
    entry->id = known->id;
    entry->missionType = known->missionType;
    game.featureLog.push_back(entry);
}

}  // namespace Quorvane::KVT
