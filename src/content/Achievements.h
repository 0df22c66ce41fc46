#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Services.h"

namespace engine {
struct Achievement;
}

namespace Quorvane::KVT {

class Analytics;
class Company;
class DataStore;
class Game;
class GameGenre;
class GameManager;
class ISocialManager;
struct AchievementType;

// The achievements of this installation, over all companies. Most have a test that checkForNew runs on the
// company; the others are activated where they happen and recorded by the next check. Virtual
// operations are seams for tests.
class Achievements {
public:
    Achievements();
    virtual ~Achievements();

    void Initialize();
    AchievementType& AddAchievement(AchievementType achievement);  // replaces one with the same id
    const std::vector<std::unique_ptr<AchievementType>>& AllAchievements() const { return all_; }
    virtual const AchievementType* getWidthId(std::string_view id) const;
    bool hasAchieved(const AchievementType& achievement) const;
    bool areAchievementsDisabled() const;  // in a game that another player has shared

    virtual void activate(const AchievementType& achievement);
    std::vector<const AchievementType*> checkForNew(Company& company);
    void complete(const AchievementType& achievement);
    virtual void LoadNativeAchievements();  // reconciles the record with the games service
    void resetAchievements();               // does not save the settings

private:
    void OnNativeAchievementsLoaded(const std::vector<engine::Achievement>& natives);
    void addCompanyAchievements();
    void addGameAchievements();
    void addEasterEggs();
    void addRareOnes();
    void normaliseValues();

    static inline const Common::Logger log_{"Quorvane.KVT.Achievements"};
    std::vector<std::unique_ptr<AchievementType>> all_;
    std::vector<std::string> manuallyActivated_;  // in this run

    engine::Inject<Analytics> analytics_;
    engine::Inject<DataStore> dataStore_;
    engine::Inject<GameGenre> gameGenre_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<ISocialManager> socialManager_;
};

}  // namespace Quorvane::KVT
