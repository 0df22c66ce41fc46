#pragma once

#include <memory>
#include <vector>

#include "engine/data/Reflect.h"
#include "model/ResearchItem.h"

// The names in the training file, in the order of the lists.
#define TRAININGS                                                                                    \
    managementL1, WelcomeTraining, patchGame, postMortem, designSpecialist, techSpecialist, boostL1, \
        boostL2, codingContest, designTraining3, techTraining3, speedTraining3, researchTraining3,   \
        designTraining2, techTraining2, holisticTraining2, speedTraining2, researchTraining2,        \
        holisticTraining, researchTraining, designTraining, speedTraining, techTraining
#define REFLECT_ALL(...) REFLECT(__VA_ARGS__)

namespace Quorvane::KVT {

struct TrainingItems {
    using Item = std::shared_ptr<ResearchItem>;

    Item TRAININGS;
    std::vector<Item> items() const { return {TRAININGS}; }

    REFLECT_ALL(TrainingItems, TRAININGS);
};

}  // namespace Quorvane::KVT

#undef TRAININGS
#undef REFLECT_ALL
