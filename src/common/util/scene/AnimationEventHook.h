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

    void OnAnimationEvent(const std::string& name) { BroadcastAnimationEvent(name); }
    void OnAnimationEventASD(int number) { BroadcastAnimationEvent(std::to_string(number)); }
    void awake() override;

private:
    void BroadcastAnimationEvent(const std::string& name);
};

}  // namespace Quorvane::Common
