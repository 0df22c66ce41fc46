#pragma once

#include <string>

#include "engine/core/Object.h"
#include "engine/data/Reflect.h"

namespace Quorvane::KVT {

// Marks what a note of the tutorial speaks of. The note lights it up.
struct TutorialSubject : engine::Component {
    std::string lesson;  // its id in tutorial.json
    int fromPage = 1;

    REFLECT(TutorialSubject, lesson, fromPage);
};

}  // namespace Quorvane::KVT
