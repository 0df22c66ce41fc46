#pragma once

#include "engine/core/Event.h"

namespace Quorvane::Common {

// A channel for events of one type: the sender does not know the listeners.
template <class T>
class EventController {
public:
    engine::Event<const T&> OnEvent;

    void Report(const T& gameEvent) { OnEvent(gameEvent); }
};

}  // namespace Quorvane::Common
