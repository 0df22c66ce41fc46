#include "common/widgets/EffectTrigger.h"

#include <algorithm>

#include "common/logging/Logger.h"
#include "engine/audio/Audio.h"
#include "engine/core/Engine.h"
#include "engine/motion/Animator.h"
#include "engine/scene/Scenes.h"

namespace Quorvane::Common {

static const Logger effectLog("Quorvane.Common.EffectTrigger");

void EffectTrigger::awake() {
    if (hideOnAwake) object().setActive(false);
}

engine::Object* EffectTrigger::TriggerManual(EffectTrigger* effectTrigger, engine::Vec2 spawnPosition) {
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
    engine::Object& copy = engine::scenes().makeLike(effectTrigger->object(), engine::sceneRoot());
    copy.setWorldPosition(spawnPosition);
    copy.get<EffectTrigger>()->Show();
    return &copy;
}

engine::Object* EffectTrigger::TriggerManual(EffectTrigger* effectTrigger, engine::Object& spawnTarget) {
    engine::Object* copy = TriggerManual(effectTrigger, spawnTarget.worldPosition());
    if (copy) copy->setParent(spawnTarget, effectTrigger->worldPositionStays);
    return copy;
}

void EffectTrigger::Show() {
    hideOnAwake = false;
    object().setActive(true);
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
    animated_ = animator->object();
    animator->happened.add<&EffectTriggerAnimatorConfig::TriggerEffect>(this);
}

void EffectTriggerAnimatorConfig::TriggerEffect(const std::string& animationEventName) {
    if (EffectTrigger* effect = GetEffectFromAnimationEvent(animationEventName))
        EffectTrigger::TriggerManual(effect, *animated_);
}

EffectTrigger* EffectTriggerAnimatorConfig::GetEffectFromList(int index) const {
    if (index < 0 || std::size_t(index) >= configs.size()) {
        effectLog.Error("Index out of range. Index: " + std::to_string(index));
        return nullptr;
    }
    EffectTrigger* effect = configs[std::size_t(index)].effectTrigger.get();
    if (!effect)
        effectLog.Error("Failed to find effect for animation event with index '" + std::to_string(index) +
                        "' in effect config.");
    return effect;
}

EffectTrigger* EffectTriggerAnimatorConfig::GetEffectFromAnimationEvent(
    std::string_view animationEventName) const {
    const auto found = std::ranges::find(configs, animationEventName, &EffectConfig::animationEventMethod);
    if (found != configs.end()) return found->effectTrigger.get();
    effectLog.Error("Failed to find effect for animation event '" + std::string(animationEventName) +
                    "' in effect config.");
    return nullptr;
}

void SpawnObjectOnDestroy::destroyed() {
    if (isApplicationQuit_) return;
    if (!goToSpawn) return effectLog.Error("goToSpawn == null. Not spawning any object.");
    engine::scenes().makeLike(*goToSpawn, engine::sceneRoot()).setWorldPosition(object().worldPosition());
}

}  // namespace Quorvane::Common
