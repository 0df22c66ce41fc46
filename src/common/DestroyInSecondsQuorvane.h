#pragma once

#include "engine/core/Object.h"
#include "engine/data/Reflect.h"

namespace Quorvane::Common {

// Removes its object after a while, or as soon as it is hidden.
class DestroyInSecondsQuorvane : public engine::Component {
public:
    float seconds = 1;  // on the frame clock
    REFLECT(DestroyInSecondsQuorvane, seconds);

    void DelayedDestroy() { object().destroy(); }

    void enabled() override { startRoutine(Wait()); }
    void disabled() override { DelayedDestroy(); }

private:
    engine::Routine Wait() {
        co_await engine::seconds(seconds);
        DelayedDestroy();
    }
};

}  // namespace Quorvane::Common
