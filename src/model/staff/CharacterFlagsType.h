#pragma once

#include <optional>
#include <string>

#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

struct CharacterFlagsType {
    int body = 0, head = 0;          // pictures
    std::optional<double> workload;  // share of the current game's work; none until assigned
    double gamesContributed = 0;
    std::string expert;  // research category of the specialisation
    std::string lastTrainingId, secondLastTrainingId;
    double lastTrainingTimestamp = 0;  // game time, as all times here
    bool designSpecialist = false;
    double nextVacation = 0;
    bool needsVacation = false;
    double relaxGained = 0;
    std::string postMortemGameId;
    bool technologySpecialist = false;
    bool didWelcomeTraining = false;
    double hiredTimestamp = 0;
    double codingContestDone = 0;
    REFLECT(CharacterFlagsType, body, head, workload, gamesContributed, expert, lastTrainingId,
            secondLastTrainingId, lastTrainingTimestamp, designSpecialist, nextVacation, needsVacation,
            relaxGained, postMortemGameId, technologySpecialist, didWelcomeTraining, hiredTimestamp,
            codingContestDone);
    NULL_WHEN_EMPTY(expert, lastTrainingId, secondLastTrainingId, postMortemGameId);
};

}  // namespace Quorvane::KVT
