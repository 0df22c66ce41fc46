#pragma once

#include <string_view>

#include "content/missions/MissionItems.h"
#include "engine/core/Services.h"

namespace Quorvane::KVT {

class Company;
class Game;
class GameGenre;
class GameManager;
class General;
class IStatusBar;
class LevelCalculator;
struct GameGenreType;
struct ResearchItem;
struct TopicType;

// The areas of work on a game. A mission's experience and its share of the stage are kept on these
// shared records.
class Missions : public MissionItems {
public:
    using List = std::vector<std::shared_ptr<BaseMission>>;

    void setContents(MissionItems items);

    const Stage& DevMissions() const { return devMissions_; }  // stage by stage
    const List& AllMissions() const { return allMissions_; }
    const List& getAllMissions() const { return allMissions_; }
    std::shared_ptr<BaseMission> getMissionWithId(std::string_view id) const;
    const Stage& GetStageMissions(int stepId) const;  // 0 or 1; any other value gives the third stage

    // How much a mission matters for a game of this topic and these genres.
    double getGenreWeighting(const BaseMission& mission, const TopicType* topic, const GameGenreType& genre,
                             const GameGenreType* secondGenre) const;
    double getGenreWeighting(const BaseMission& mission, const Game& game) const;
    double getGenreWeighting(const ResearchItem& workItem, const Game& game) const;

    double getGeneralFactor(const Company& company, const BaseMission& mission) const;
    double getMissionLevelBonus(const BaseMission& mission) const;

    // A marketing action counts less each time it is repeated for a game.
    double getRepeatMissionModifier(const Company& company, const BaseMission& mission) const;
    void executePublishingMission(Company& company, const MarketingMission& mission);

private:
    double hypeGain(Company& company, const MarketingMission& mission) const;
    GenreWeightings withOverrides(GenreWeightings weightings, const BaseMission& mission,
                                  const TopicType& topic) const;

    engine::Inject<GameGenre> gameGenre_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
    engine::Inject<LevelCalculator> levelCalculator_;
    engine::Inject<IStatusBar> statusBar_;
    Stage devMissions_;
    List allMissions_;
};

}  // namespace Quorvane::KVT
