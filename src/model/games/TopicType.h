#pragma once

#include <optional>
#include <string>

#include "model/games/MissionOverrides.h"
#include "model/games/Weightings.h"

namespace Quorvane::KVT {

struct TopicType {
    std::string id, name;
    std::optional<GenreWeightings> genreWeightings;
    std::optional<AudienceWeightings> audienceWeightings;
    std::optional<MissionOverrides> missionOverrides;

    const std::string& Name() const { return name; }
    std::string NameLocalized() const;
    std::string ToString() const { return "TopicType(Name: " + name + ")"; }
    REFLECT(TopicType, id, name, genreWeightings, audienceWeightings, missionOverrides, Name(),
            NameLocalized());
};

}  // namespace Quorvane::KVT
