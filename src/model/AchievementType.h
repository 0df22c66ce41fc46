#pragma once

#include <chrono>
#include <functional>
#include <string>
#include <vector>

#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

class Company;

// An achievement of the catalogue. The settings keep the id and the time of those that were earned.
struct AchievementType {
    std::string id, title, description;
    std::function<bool(const Company&)> isAchieved{};
    std::string tint{};
    int value = 0;
    bool hidden = false;  // until earned
    bool canEarnMultiple = false;
    std::function<void()> completed{};
    std::chrono::system_clock::time_point time{};

    bool GetIsAchieved(const Company& company) const { return isAchieved && isAchieved(company); }
    REFLECT(AchievementType, id, title, description, isAchieved, tint, value, hidden, canEarnMultiple,
            completed, time);
    NULL_WHEN_EMPTY(title, description, tint);
};

struct AchievementsType {
    std::vector<AchievementType> achieved;
    REFLECT(AchievementsType, achieved);
};

}  // namespace Quorvane::KVT
