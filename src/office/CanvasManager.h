#pragma once

#include "engine/core/Services.h"

namespace Quorvane::KVT {

class Stage;

// What all drawings of the office share.
class CanvasManager {
public:
    static constexpr double globalScale = 1;

    engine::Inject<Stage> characterStage;
    void update(bool /*ignoreSkipFrame*/ = false, bool /*reset*/ = false) {}  // everything draws itself
    bool zone0Activ = false, zone1Activ = false,
         zone2Activ = false;  // the part of the office that is looked at
};

}  // namespace Quorvane::KVT
