#pragma once

#include <string_view>
#include <vector>

namespace Quorvane::KVT {

class Company;
struct AchievementType;

class Achievements {
public:
    virtual ~Achievements() = default;

    virtual const AchievementType* getWidthId(std::string_view /*id*/) const { return nullptr; }
    virtual std::vector<const AchievementType*> checkForNew(Company&) { return {}; }
    virtual void complete(const AchievementType&) {}
    virtual void activate(const AchievementType&) {}  // earned by something the player did
    virtual void LoadNativeAchievements() {}          // takes over what the games service knows
};

}  // namespace Quorvane::KVT
