#pragma once

#include <optional>
#include <string>

#include "model/IProgressItem.h"
#include "model/games/Weightings.h"

namespace Quorvane::KVT {

// One area of work on a game: preparation, the nine areas of the three stages, bug fixing and marketing.
struct BaseMission : IProgressItem {
    // Values of missionType. The mission of bug fixing also has its type as its id.
    static constexpr const char *typePreparation = "preparation", *typeBugFixing = "BugFixing";

    std::string id, name, description;
    int level = 0;
    double experience = 0;
    double technologyFactor = 0, designFactor = 0;
    double percentage = 0;  // the share of the stage that the player gave it
    std::optional<GenreWeightings> genreWeightings;
    std::string missionType;

    bool isOutsideStages() const { return missionType == typePreparation || missionType == typeBugFixing; }
    const std::string& Name() const { return name; }
    std::string NameLocalized() const;
    const std::string& Id() const { return id; }
    double Experience() const override { return experience; }
    double& Experience() { return experience; }
    void setExperience(double value) override { experience = value; }

    REFLECT(BaseMission, id, name, description, level, experience, technologyFactor, designFactor, percentage,
            genreWeightings, missionType, Name(), Id(), Experience());
};

struct StageMission : BaseMission {
    REFLECT_DERIVED(StageMission, BaseMission);
};

struct MarketingMission : BaseMission {
    std::string shortName;
    double marketingFactor = 0, cost = 0;
    REFLECT_DERIVED(MarketingMission, BaseMission, shortName, marketingFactor, cost);
};

}  // namespace Quorvane::KVT
