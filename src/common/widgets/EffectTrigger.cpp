/*
 * Triggers effects by hand, from animation events or on an object's destruction. A trigger plays
 * its sound, then either shows the waiting object itself or builds a copy under the scene root,
 * places it and shows that. Showing starts the timer that later hides or destroys the object. The
 * animator part looks up an effect by event name and triggers it at the animator's object.
 */
#include "common/widgets/EffectTrigger.h"

#include <algorithm>

#include "common/logging/Logger.h"
#include "engine/audio/Audio.h"
#include "engine/core/Engine.h"
#include "engine/data/DeepCopy.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Scenes.h"

namespace Quorvane::Common {

static const Logger effectLog("Quorvane.Common.EffectTrigger");

void EffectTrigger::awake() {
    if (hideOnAwake) object().setActive(false);
}

engine::Object* EffectTrigger::TriggerManual(EffectTrigger* effectTrigger, engine::Vec2 spawnPosition) {
    // Static, so a missing effect is reported once per run of the program and not at every
    // trigger.
    static bool printEffectNullErrorOnce = true;
    if (!effectTrigger) {
        if (std::exchange(printEffectNullErrorOnce, false))
            effectLog.Error("effectTrigger == null. Not spawning effect");
        return nullptr;
    }
    if (!effectTrigger->audioItemName.empty())
        engine::service<engine::Audio>().play(effectTrigger->audioItemName);
    if (effectTrigger->effectTriggerType == EffectTriggerType::ShowObject) {
        effectTrigger->Show();
        return nullptr;
    }
    // makeLike() needs the scene file's description of the object, which an object built in code
    // lacks.
    if (!effectTrigger->object().blueprint) {
        effectLog.Error("Cannot copy the effect " + effectTrigger->object().name +
                        ": it comes from no scene file");
        return nullptr;
    }
    engine::Object& copy = engine::scenes().makeLike(effectTrigger->object(), engine::sceneRoot());
    // Carries over field values that were changed since the scene was loaded, which the scene file
    // does not know.
    engine::reflection::copyMembers(*effectTrigger, *copy.get<EffectTrigger>());
    copy.setWorldPosition(spawnPosition);
    copy.get<EffectTrigger>()->Show();
    return &copy;
}

engine::Object* EffectTrigger::TriggerManual(EffectTrigger* effectTrigger, engine::Object* spawnTarget) {
    if (!spawnTarget) {
        effectLog.Error(
            "spawnTarget == null. Use the overloaded method instead that requires a Vector3 instead of a "
            "Transform for positioning.");
        return nullptr;
    }
    engine::Object* copy = TriggerManual(effectTrigger, spawnTarget->worldPosition());
    // A copy exists only if effectTrigger passed the null check, so it can be used here. With
    // ShowObject there is no copy, and the effect stays where it is.
    if (copy) copy->setParent(*spawnTarget, effectTrigger->worldPositionStays);
    return copy;
}

void EffectTrigger::Show() {
    // Cleared before activation: if awake() runs only then, it would hide the object again at
    // once.
    hideOnAwake = false;
    object().setActive(true);
    // With 0 or less no timer starts, and the effect stays.
    if (timeActive > 0) startRoutine(DeactivateDelayed());
}

engine::Routine EffectTrigger::DeactivateDelayed() {
    co_await engine::seconds(timeActive);
    if (destroyAfterLifetime)
        object().destroy();
    else
        object().setActive(false);
}

void EffectTriggerAnimatorConfig::start() {
    auto* animator = object().find<engine::Animator>();
    if (!animator) return effectLog.Error(object().name + " has effects for an animator, but no animator");
    // Remembered as the place and parent for the copies that the events trigger.
    animated_ = animator->object();
    animator->happened.add<&EffectTriggerAnimatorConfig::TriggerEffect>(this);
}

void EffectTriggerAnimatorConfig::TriggerEffect(const std::string& animationEventName) {
    if (EffectTrigger* effect = GetEffectFromAnimationEvent(animationEventName))
        EffectTrigger::TriggerManual(effect, animated_.get());
}

EffectTrigger* EffectTriggerAnimatorConfig::GetEffectFromList(int index) const {
    if (index < 0 || std::size_t(index) >= configs.size()) {
        effectLog.Error("Index out of range. Index: " + std::to_string(index));
        return nullptr;
    }
    // An entry can exist without an effect assigned, so a valid index may still give null.
    EffectTrigger* effect = configs[std::size_t(index)].effectTrigger.get();
    if (!effect)
        effectLog.Error("Failed to find effect for animation event with index '" + std::to_string(index) +
                        "' in effect config.");
    return effect;
}

EffectTrigger* EffectTriggerAnimatorConfig::GetEffectFromAnimationEvent(
    std::string_view animationEventName) const {
    // If several entries share a name, the first one counts. Its effect may be null without a
    // message here; TriggerEffect() then does nothing.
    const auto found = std::ranges::find(configs, animationEventName, &EffectConfig::animationEventMethod);
    if (found != configs.end()) return found->effectTrigger.get();
    effectLog.Error("Failed to find effect for animation event '" + std::string(animationEventName) +
                    "' in effect config.");
    return nullptr;
}

void SpawnObjectOnDestroy::destroyed() {
    // The flag keeps new objects from being made while the application shuts down and its objects
    // are destroyed.
    if (!isApplicationQuit_) SpawnGO(goToSpawn.get(), object().worldPosition());
}

void SpawnObjectOnDestroy::SpawnGO(const engine::Object* original, engine::Vec2 position) {
    if (!original) return effectLog.Error("goToSpawn == null. Not spawning any object.");
    // The copy goes under the scene root and not under the old parent, which may be on its way out
    // as well.
    engine::scenes().makeLike(*original, engine::sceneRoot()).setWorldPosition(position);
}

}  // namespace Quorvane::Common
