#pragma once

#include <memory>

#include "engine/data/Reflect.h"
#include "model/ResearchItem.h"

namespace Quorvane::KVT {

// What the training file holds, in the order of the game's lists.
struct TrainingItems {
    using Item = std::shared_ptr<ResearchItem>;

    Item managementL1, WelcomeTraining, patchGame, postMortem;
    Item designSpecialist, techSpecialist, boostL1, boostL2, codingContest;
    Item designTraining3, techTraining3, speedTraining3, researchTraining3;
    Item designTraining2, techTraining2, holisticTraining2, speedTraining2, researchTraining2;
    Item holisticTraining, researchTraining, designTraining, speedTraining, techTraining;

    REFLECT(TrainingItems, managementL1, WelcomeTraining, patchGame, postMortem, designSpecialist,
            techSpecialist, boostL1, boostL2, codingContest, designTraining3, techTraining3, speedTraining3,
            researchTraining3, designTraining2, techTraining2, holisticTraining2, speedTraining2,
            researchTraining2, holisticTraining, researchTraining, designTraining, speedTraining,
            techTraining);
};

}  // namespace Quorvane::KVT
