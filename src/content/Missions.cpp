#include "content/Missions.h"

#include <algorithm>

#include "common/Logger.h"
#include "model/GameGenre.h"
#include "model/TopicType.h"

namespace Quorvane::KVT {

void Missions::SetContents(MissionItems items) {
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

}  // namespace Quorvane::KVT
