#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Reflect.h"
#include "model/IProgressItem.h"
#include "model/Zone.h"

namespace Quorvane::KVT {

class Character;
class Company;
class Game;

// Everything that can be researched, built, trained or worked on. The catalogues hold one for each feature,
// unlock, lab project and training; what is under way is a copy that fills only the members it needs.
struct ResearchItem : IProgressItem {
    static constexpr std::string_view customConsoleId = "custom console";  // of a console's lab project

    std::string id;
    std::string name;
    std::string category;  // of a game feature: the id of the development mission it belongs to
    std::string categoryDisplayName;
    std::string subCategory;
    std::optional<int> v;  // balance class
    std::optional<bool> consolePart, showXPGain;
    std::optional<int> techLevel;
    std::optional<double> pointsCost, duration, cost;
    std::optional<int> enginePoints;  // 0: never a part of an engine
    std::optional<double> engineCost;
    std::string group;  // a game takes one feature of each group

    std::function<bool(const Company&)> canResearch;
    std::function<bool(const Game&)> canUse;
    std::function<void(Company&)> complete, cancel;

    std::optional<double> lastSpawnTick;
    double targetRPoints = 0, currentRPoints = 0, nextCheck = 0;
    double experience = 0;
    std::string staffId;
    double progress = 0;
    bool isTraining = false;
    std::string topicId;
    bool isLastUpdateInitialized = false;
    double lastUpdate = 0;
    std::string type;
    bool finished = false;
    std::string missionType;
    double startTime = 0, percentage = 0;

    std::function<bool(const Character&, const Company&)> canSee, canUseTraining;
    std::function<void(Character&)> completeTraining;
    std::function<void(Character&, double)> tick;
    std::string style;
    std::int64_t basePoints = 0;
    double tF = 0, dF = 0, rF = 0, sF = 0;  // training: technology, design, research, speed
    double qF = 0;
    double maxP = 0;
    bool isSkillTraining = false;
    std::string progressColor;
    double baseDuration = 0;

    std::vector<double> efficiencyPoints;
    double efficiency = 0;
    int targetZone = Zone::hardwareLab;
    double currentDf = 0, currentTf = 0, currentRf = 0;  // earned points, with their fractions
    double d = 0, t = 0, r = 0;                          // points owed
    double currentD = 0, currentT = 0, currentR = 0;     // points produced
    std::string iconUri, description;
    double startPoints = 0, remainingPoints = 0;
    bool announceQ = false, announced = false;
    int variation = 0, consoleId = 0, version = 0;
    std::vector<std::string> features;
    double requiredD = 0, requiredT = 0;

    // The balance tables, indexed by the position of an item's class `v` in the first one.
    static constexpr int possibleBalanceFactors[] = {1, 2, 4, 6, 8, 10, 12, 14};
    static constexpr int balancedPoints[] = {10, 15, 40, 80, 100, 150, 250, 300};
    static constexpr int balancedDurations[] = {8, 10, 12, 14, 16, 20, 25, 30};
    static constexpr double balancedDevCosts[] = {5, 10, 30, 60, 100, 150, 300, 400};
    static constexpr int balancedEnginePoints[] = {10, 15, 30, 40, 80, 120, 200, 300};
    static constexpr double balancedEngineCosts[] = {10, 30, 50, 100, 140, 180, 350, 500};

    int getBalanceClassIndex() const;
    int getPointsCost() const;
    double getDuration() const;  // game milliseconds
    double getDevCost() const;
    double getDevCost(const Game& game) const;  // scaled by its size and platforms, in whole thousands
    double getResearchCost() const;
    int getEnginePoints() const;
    double getEngineCost() const;
    bool isGraphicStyle() const { return group == "graphic-type"; }
    double GetTrainingValueByKey(std::string_view key) const;
    std::string ToString() const;

    bool isConsole() const { return id == customConsoleId; }
    const std::string& Name() const { return name; }
    std::string NameLocalized() const;  // a console keeps the name that the player gave it
    const std::string& Id() const { return id; }
    double Experience() const override { return experience; }
    double& Experience() { return experience; }
    void setExperience(double value) override { experience = value; }

    REFLECT(ResearchItem, id, name, category, categoryDisplayName, subCategory, v, consolePart, showXPGain,
            techLevel, pointsCost, duration, cost, enginePoints, engineCost, group, lastSpawnTick,
            targetRPoints, currentRPoints, nextCheck, experience, staffId, progress, isTraining, topicId,
            isLastUpdateInitialized, lastUpdate, type, finished, missionType, startTime, percentage, style,
            basePoints, tF, dF, rF, sF, qF, maxP, isSkillTraining, progressColor, baseDuration,
            efficiencyPoints, efficiency, targetZone, currentDf, currentTf, currentRf, d, t, r, currentD,
            currentT, currentR, iconUri, description, startPoints, remainingPoints, announceQ, announced,
            variation, consoleId, version, features, requiredD, requiredT, Name(), Id(), Experience());
    NULL_WHEN_EMPTY(id, name, category, categoryDisplayName, group, staffId, topicId, type, missionType,
                    style, progressColor, iconUri, description);
};

}  // namespace Quorvane::KVT
