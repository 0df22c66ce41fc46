#pragma once

#include "engine/core/Object.h"
#include "engine/data/Reflect.h"

namespace Quorvane::Common {

enum class EffectTriggerType { SpawnCopy, ShowObject };
ENUM_NAMES(EffectTriggerType, SpawnCopy, ShowObject);

// An effect that waits hidden in a scene until it is triggered: as it is, or as a copy at another place.
class EffectTrigger : public engine::Component {
public:
    EffectTriggerType effectTriggerType = EffectTriggerType::SpawnCopy;
    bool worldPositionStays = false;  // of a copy that is attached to a target
    float timeActive = 0;             // seconds on the frame clock; 0: for ever
    bool destroyAfterLifetime = false;
    bool hideOnAwake = true;
    REFLECT(EffectTrigger, effectTriggerType, worldPositionStays, timeActive, destroyAfterLifetime,
            hideOnAwake);

    // The copy, if one was made.
    static engine::Object* TriggerManual(EffectTrigger* effectTrigger, engine::Vec2 spawnPosition);
    static engine::Object* TriggerManual(EffectTrigger* effectTrigger, engine::Object& spawnTarget);

    void awake() override;

private:
    void Show();
    engine::Routine DeactivateDelayed();
};

// Leaves a copy of an object where its own was destroyed.
class SpawnObjectOnDestroy : public engine::Component {
public:
    engine::Ref<engine::Object> goToSpawn;
    REFLECT(SpawnObjectOnDestroy, goToSpawn);

    void quitting() override { isApplicationQuit_ = true; }
    void destroyed() override;

private:
    bool isApplicationQuit_ = false;
};

}  // namespace Quorvane::Common
