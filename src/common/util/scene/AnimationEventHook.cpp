/*
 * Subscribes to the animator on its own object and hands the event names to those components of
 * the receiver that implement the listener interface.
 */
#include "common/util/scene/AnimationEventHook.h"

#include "engine/motion/Animator.h"

namespace Quorvane::Common {

void AnimationEventHook::awake() {
    if (!receiver) receiver = object().parent();
    if (auto* animator = object().get<engine::Animator>())
        animator->happened.add<&AnimationEventHook::OnAnimationEvent>(this);
}

void AnimationEventHook::BroadcastAnimationEvent(const std::string& name) {
    // Without a parent or a named receiver, events are dropped silently.
    if (!receiver) return;
    for (const auto& component : receiver->components())
        if (auto* listener = dynamic_cast<AnimationEventReceiver*>(component.get()))
            listener->OnAnimationEvent(name);
}

}  // namespace Quorvane::Common
