#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "engine/data/Json.h"
#include "model/ResearchItem.h"

namespace Quorvane::KVT {

// A research item in a narrower JSON shape: always a balance class, whole numbers for its price and duration,
// and none of the members of lab projects. The shipped files use the full shape.
struct ResearchItemImportable {
    std::string id, name, category, categoryDisplayName;
    int v = 0;
    std::optional<bool> consolePart, showXPGain;
    std::optional<int> techLevel, pointsCost, duration;
    std::optional<double> cost;
    std::optional<int> enginePoints;
    std::optional<double> engineCost;
    std::string group;
    double lastSpawnTick = 0, targetRPoints = 0, currentRPoints = 0, nextCheck = 0, experience = 0;
    std::string staffId;
    double progress = 0;
    bool isTraining = false;
    std::string topicId;
    bool isLastUpdateInitialized = false;
    float lastUpdate = 0;
    std::string type;
    bool finished = false;
    std::string missionType;
    double startTime = 0, percentage = 0;
    std::string style;
    std::int64_t basePoints = 0;
    double tF = 0, dF = 0, rF = 0, sF = 0, qF = 0, maxP = 0;
    bool isSkillTraining = false;
    std::string progressColor;
    double baseDuration = 0;
    std::vector<double> efficiencyPoints;
    double efficiency = 0;
    int targetZone = 0;
    double currentDf = 0, currentTf = 0, currentRf = 0, d = 0, t = 0, r = 0, currentD = 0, currentT = 0,
           currentR = 0;
    std::string iconUri, description;

    // Members of the same name are copied; all others keep their values.
    void ToImportedType(ResearchItem& imported) const {
        engine::readJson(engine::toJson(*this), imported);
        imported.lastUpdate = lastUpdate;  // exactly, not through its shortest text
    }
    ResearchItem CreateImportedType() const {
        ResearchItem item;
        ToImportedType(item);
        return item;
    }

    REFLECT(ResearchItemImportable, id, name, category, categoryDisplayName, v, consolePart, showXPGain,
            techLevel, pointsCost, duration, cost, enginePoints, engineCost, group, lastSpawnTick,
            targetRPoints, currentRPoints, nextCheck, experience, staffId, progress, isTraining, topicId,
            isLastUpdateInitialized, lastUpdate, type, finished, missionType, startTime, percentage, style,
            basePoints, tF, dF, rF, sF, qF, maxP, isSkillTraining, progressColor, baseDuration,
            efficiencyPoints, efficiency, targetZone, currentDf, currentTf, currentRf, d, t, r, currentD,
            currentT, currentR, iconUri, description);
};

}  // namespace Quorvane::KVT
