#pragma once

#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

// The base values of all work. Durations are game milliseconds; a week has 4,000.
struct MissionSettings {
    int BASE_POINTS = 5;
    double BASE_RESEARCH_POINTS = 1.5;
    int BASE_DURATION = 1800;
    int BASE_ENGINE_DURATION = 1500;
    int PREP_DURATION = 1000;
    int FINISH_DURATION = 1000;
    REFLECT(MissionSettings, BASE_POINTS, BASE_RESEARCH_POINTS, BASE_DURATION, BASE_ENGINE_DURATION,
            PREP_DURATION, FINISH_DURATION);
};

}  // namespace Quorvane::KVT
