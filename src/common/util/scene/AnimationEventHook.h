#pragma once

#include <string>

#include "engine/core/Object.h"
#include "engine/data/Reflect.h"

namespace Quorvane::Common {

struct AnimationEventReceiver {
    virtual ~AnimationEventReceiver() = default;
    virtual void OnAnimationEvent(const std::string& name) = 0;
};

// Passes the events of the animator beside it on to the components of another object.
class AnimationEventHook : public engine::Component {
public:
    engine::Ref<engine::Object> receiver;  // if none is named, the parent
    REFLECT(AnimationEventHook, receiver);

    void OnAnimationEvent(const std::string& name);
    void awake() override;
};

}  // namespace Quorvane::Common
