#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Object.h"
#include "engine/data/Reflect.h"

namespace Quorvane::Common {

enum class EffectTriggerType { SpawnCopy, ShowObject };
ENUM_NAMES(EffectTriggerType, SpawnCopy, ShowObject);

// An effect that waits hidden in a scene until it is triggered: as it is, or as a copy at another place.
class EffectTrigger : public CachedComponentsBehaviour {
public:
    EffectTriggerType effectTriggerType = EffectTriggerType::SpawnCopy;
    bool worldPositionStays = false;  // of a copy that is attached to a target
    float timeActive = 0;             // seconds on the frame clock; 0: for ever
    bool destroyAfterLifetime = false;
    std::string audioItemName;  // sounds with the effect
    bool hideOnAwake = true;
    REFLECT(EffectTrigger, effectTriggerType, worldPositionStays, timeActive, destroyAfterLifetime,
            audioItemName, hideOnAwake);

    // Returns the copy, if one was made. It is built from the scene file and takes over the fields above.
    static engine::Object* TriggerManual(EffectTrigger* effectTrigger, engine::Vec2 spawnPosition);
    static engine::Object* TriggerManual(EffectTrigger* effectTrigger, engine::Object* spawnTarget);

    void awake() override;

private:
    void Show();
    engine::Routine DeactivateDelayed();
};

// The effect that an event of an animation triggers.
struct EffectConfig {
    std::string animationEventMethod;
    engine::Ref<EffectTrigger> effectTrigger;
    REFLECT(EffectConfig, animationEventMethod, effectTrigger);
};

// Triggers effects where an animator below it plays, with the events of its clips.
class EffectTriggerAnimatorConfig : public CachedComponentsBehaviour {
public:
    std::vector<EffectConfig> configs;
    REFLECT(EffectTriggerAnimatorConfig, configs);

    EffectTrigger* GetEffectFromList(int index) const;
    EffectTrigger* GetEffectFromAnimationEvent(std::string_view animationEventName) const;

    void start() override;

private:
    void TriggerEffect(const std::string& animationEventName);

    engine::Ref<engine::Object> animated_;
};

// Leaves a copy of an object where its own was destroyed.
class SpawnObjectOnDestroy : public engine::Component {
public:
    engine::Ref<engine::Object> goToSpawn;
    REFLECT(SpawnObjectOnDestroy, goToSpawn);

    static void SpawnGO(const engine::Object* original, engine::Vec2 position);

    void quitting() override { isApplicationQuit_ = true; }
    void destroyed() override;

private:
    bool isApplicationQuit_ = false;
};

}  // namespace Quorvane::Common
