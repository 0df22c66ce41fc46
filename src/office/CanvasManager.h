#pragma once

#include "engine/core/Services.h"

namespace Quorvane::KVT {

class Stage;

// What all drawings of the office share.
class CanvasManager {
public:
    static constexpr double globalScale = 1;

    engine::Inject<Stage> characterStage;
    // Which zone is in view.
    bool zone0Activ = false, zone1Activ = false, zone2Activ = false;
};

}  // namespace Quorvane::KVT
