#include "common/widgets/ParticleSystem.h"

#include <algorithm>

#include "engine/core/Engine.h"
#include "engine/core/Random.h"
#include "engine/ui/Painter.h"

namespace Quorvane::Common {

void ParticleSystem::update() { particles.update(engine::clock().deltaTime); }
void ParticleSystem::draw(engine::Painter& painter) { particles.draw(painter.renderer); }

void UnscaledTimeParticles::start() { lastRealTime_ = engine::clock().realTime; }

void UnscaledTimeParticles::update() {
    const double passed = engine::clock().realTime - std::exchange(lastRealTime_, engine::clock().realTime);
    auto* system = object().get<ParticleSystem>();
    if (system && engine::Engine::current().timeScale <= threshold) system->particles.update(float(passed));
}

void ParticleEffectPullToPosition::awake() {
    if (object().transform.rotation != 0)
        log_.Error("Particles cannot be pulled on a rotated object. Its rotation must be 0.");
}

engine::Routine ParticleEffectPullToPosition::StartDelayed() {
    co_await engine::seconds(delay);
    FetchParticles();
    isStarted_ = true;
}

void ParticleEffectPullToPosition::FetchParticles() {
    for (const auto& particle : object().get<ParticleSystem>()->particles.alive())
        particles_.push_back({particle, 1 + engine::randomValue()});
}

void ParticleEffectPullToPosition::update() {
    if (!isStarted_) return;
    const engine::Vec2 target = positionOffset + TargetPosition - object().worldPosition();
    auto& shown = object().get<ParticleSystem>()->particles.alive();
    shown.clear();
    for (Pulled& pulled : particles_) {
        Pull(pulled, target);
        shown.push_back(pulled.particle);
    }
}

void ParticleEffectPullToPosition::Pull(Pulled& pulled, engine::Vec2 target) {
    constexpr float near = 0.1f;  // square of a distance
    const engine::Vec2 way = target - pulled.particle.position;
    const float squared = way.x * way.x + way.y * way.y;
    const float speed =
        squared <= near
            ? 1
            : std::clamp(10 / squared * pulled.velocityFactor * particleVelocityMultiplicator, 0.1f, 100.f);
    pulled.particle.position += way * std::clamp(speed * engine::clock().deltaTime, 0.f, 1.f);
    if (squared < near && !std::exchange(firstParticleReachedTarget_, true)) OnParticlesReachedTarget();
}

}  // namespace Quorvane::Common
