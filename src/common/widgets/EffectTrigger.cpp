#include "common/widgets/EffectTrigger.h"

#include "common/Logger.h"
#include "engine/core/Engine.h"
#include "engine/scene/Scenes.h"

namespace Quorvane::Common {

static const Logger log("Quorvane.Common.EffectTrigger");

static engine::Object& sceneRoot() { return engine::Engine::current().world.root(); }

void EffectTrigger::awake() {
    if (hideOnAwake) object().setActive(false);
}

engine::Object* EffectTrigger::TriggerManual(EffectTrigger* effectTrigger, engine::Vec2 spawnPosition) {
    static bool printEffectNullErrorOnce = true;
    if (!effectTrigger) {
        if (std::exchange(printEffectNullErrorOnce, false))
            log.Error("effectTrigger == null. Not spawning effect");
        return nullptr;
    }
    if (effectTrigger->effectTriggerType == EffectTriggerType::ShowObject) {
        effectTrigger->Show();
        return nullptr;
    }
    engine::Object& copy = engine::scenes().makeLike(effectTrigger->object(), sceneRoot());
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

void SpawnObjectOnDestroy::destroyed() {
    if (isApplicationQuit_) return;
    if (!goToSpawn) return log.Error("goToSpawn == null. Not spawning any object.");
    engine::scenes().makeLike(*goToSpawn, sceneRoot()).setWorldPosition(object().worldPosition());
}

}  // namespace Quorvane::Common
