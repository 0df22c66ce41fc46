#pragma once

#include "engine/core/Object.h"
#include "engine/data/Reflect.h"

namespace Quorvane::Common {

// Removes its object after a while, or as soon as it is hidden.
class DestroyInSecondsQuorvane : public engine::Component {
public:
    float seconds = 1;  // on the frame clock
    REFLECT(DestroyInSecondsQuorvane, seconds);

    void DelayedDestroy() {
        if (!isApplicationQuit_) object().destroy();
    }

    void enabled() override { startRoutine(Wait()); }
    void disabled() override { DelayedDestroy(); }
    void quitting() override { isApplicationQuit_ = true; }

private:
    engine::Routine Wait() {
        co_await engine::seconds(seconds);
        DelayedDestroy();
    }

    bool isApplicationQuit_ = false;
};

}  // namespace Quorvane::Common
