#pragma once

#include <optional>
#include <string>
#include <vector>

#include "model/games/Weightings.h"

namespace Quorvane::KVT {

struct KnowledgeItemType {
    std::optional<std::string> topicId, genreId, secondGenreId, missionId, id;
    std::optional<GenreWeightings> genreWeightings;
    std::optional<AudienceWeightings> audienceWeightings;
    REFLECT(KnowledgeItemType, topicId, genreId, secondGenreId, missionId, id, genreWeightings,
            audienceWeightings);
};

// What the player has found out about combinations that work. A list is absent until its first entry.
struct KnowledgeType {
    using Items = std::optional<std::vector<KnowledgeItemType>>;
    Items combos, missionWeightings, platformKnowledge, topicKnowledge, trainingKnowledge;
    REFLECT(KnowledgeType, combos, missionWeightings, platformKnowledge, topicKnowledge, trainingKnowledge);
};

}  // namespace Quorvane::KVT
