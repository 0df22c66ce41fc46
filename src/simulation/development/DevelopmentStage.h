#pragma once

#include <memory>
#include <string>
#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Services.h"

namespace Quorvane::KVT {

class Character;
class Game;
class GameConcept;
class GameManager;
class General;
struct BaseMission;
struct ResearchItem;
struct StageMission;

// What the player decides at the start of each of the three stages: how much time each mission gets, which
// features are built, and who is responsible.
class DevelopmentStage {
public:
    using Features = std::vector<std::shared_ptr<ResearchItem>>;
    using MissionList = std::vector<std::shared_ptr<StageMission>>;

    // The shares of time in percent, 10 to 80 each, from slider values in any unit.
    static std::vector<float> ConvertToDisplayValues(const std::vector<float>& sliderValues);
    std::vector<float> getDevStageSliderValues(int stage);  // as last chosen; none unless stage is 1, 2 or 3
    void storeSliderValues(const std::vector<float>& sliderValues);  // for the current stage

    // How much of its picked features a mission manages in its time, in whole percent.
    int getFeatureEfficiency(const Game& game, const BaseMission& mission, double timeShare,
                             const Features& picked) const;

    // In percent of what one person can carry, with the given shares of time.
    double getWorkload(const Character& member, const Game& game, const MissionList& missions,
                       const std::vector<float>& timeShares) const;

    // Pays for the new features of the current game, fixes the decisions and starts the work.
    void confirm(const MissionList& missions, const std::vector<float>& sliderValues, const Features& picked);

private:
    std::vector<float>* findSliderValues(int stage);
    double getLoad(const Character& member, const Game& game, const MissionList& missions,
                   const std::vector<float>& timeShares) const;
    void shareOutWork(const MissionList& missions, const std::vector<float>& timeShares);

    static inline const Common::Logger log_{"Quorvane.KVT.DevelopmentStage"};
    engine::Inject<GameConcept> gameConcept_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<General> general_;
};

}  // namespace Quorvane::KVT
