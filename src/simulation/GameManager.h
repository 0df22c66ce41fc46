#pragma once

#include <memory>
#include <string>
#include <vector>

#include "model/persistence/SaveData.h"

namespace Quorvane::KVT {

class Character;
class Company;
class Game;
struct EngineDevType;
struct ProjectContract;
struct ResearchItem;

// Runs the company's time and work.
class GameManager {
public:
    virtual ~GameManager() = default;

    std::shared_ptr<Company> company;  // none before the first game
    double gameTime = 0;               // milliseconds; a week has 4,000
    GameManagerFlags flags;
    std::vector<std::shared_ptr<ResearchItem>> currentResearches;  // and trainings, one for each researcher
    std::shared_ptr<ResearchItem> currentFeature;
    std::shared_ptr<EngineDevType> currentEngineDev;
    std::shared_ptr<ProjectContract> currentContract;
    int spawnedPoints = 0;  // bubbles in flight

    static std::string getGUID();
    std::string getPreferredLanguage();  // a code such as "de"; the machine's until the player chooses

    virtual void init() {}           // once the player's knowledge is there
    virtual void startDrawLoop() {}  // from then on each frame counts
    virtual void drawLoop() {}

    virtual double getCurrentGameProgress() const = 0;
    int staffCountWorkingOnFeature(const ResearchItem& feature) const;
    virtual bool isAnimationSwitchAllowed(const Character& character) const = 0;
    virtual void workEnded(Character& character) = 0;
    virtual void finishCurrentMission() = 0;
    virtual void increaseResearchProgress(Character& character, double progress) = 0;
    void increaseEnginePoints();  // one point less to build

    // The next rank in the charts that no other selling game will hold.
    double getUniqueSalesRank(double rank, const Game& game) const;
};

}  // namespace Quorvane::KVT
