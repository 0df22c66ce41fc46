#pragma once

#include <memory>
#include <string>
#include <vector>

#include "model/ResearchItem.h"

namespace Quorvane::KVT {

// A game engine that the company built.
struct EngineType {
    double progress = 0;
    int id = 0;
    std::string name;
    std::vector<std::shared_ptr<ResearchItem>> convertedParts;  // saved as partsIds
    double techLevel = 0, costs = 0, releaseWeek = 0;
    std::vector<std::string> partsIds;
    bool isSold = false;

    const std::string& Name() const { return name; }
    REFLECT(EngineType, progress, id, name, techLevel, costs, releaseWeek, partsIds, isSold, Name());
};

// The engine that the staff are building.
struct EngineDevType {
    std::string name;
    double progress = 0, cost = 0, technologyPoints = 0, remainingPoints = 0, remainingPointsDisplay = 0;
    std::vector<std::shared_ptr<ResearchItem>> parts;
    std::shared_ptr<ResearchItem> currentPart;
    REFLECT(EngineDevType, name, progress, cost, technologyPoints, remainingPoints, remainingPointsDisplay,
            parts, currentPart);
};

// A staff member's points on the engine, with their fractions.
struct EngineProgressType {
    double points = 0, research = 0;
    REFLECT(EngineProgressType, points, research);
};

}  // namespace Quorvane::KVT
