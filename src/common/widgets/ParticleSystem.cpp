/*
 * Steps and draws particles, can keep them moving on real time, and pulls them to a target.
 * UnscaledTimeParticles and ParticleEffectPullToPosition both find the ParticleSystem on their own
 * object. The pull copies the live particles once after its delay, then moves the copies each
 * frame and writes them back over the system's list.
 */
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
    // The stored time moves on even above the threshold. Otherwise the first slow frame would pass
    // all the time since the last one as a single step.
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
    for (const auto& particle : object().get<ParticleSystem>()->particles.alive()) {
        particles_.push_back(particle);
        RandomVelocityFactors.push_back(1 + engine::randomValue());
    }
}

void ParticleEffectPullToPosition::update() {
    if (!isStarted_) return;
    // Reaches the object's own space by subtraction alone, which is why awake() wants a rotation
    // of 0.
    const engine::Vec2 target = positionOffset + TargetPosition - object().worldPosition();
    for (std::size_t i = 0; i < particles_.size(); ++i) Pull(particles_[i], RandomVelocityFactors[i], target);
    object().get<ParticleSystem>()->particles.alive().assign(particles_.begin(), particles_.end());
}

void ParticleEffectPullToPosition::Pull(engine::Particles::Particle& particle, float velocityFactor,
                                        engine::Vec2 target) {
    constexpr float near = 0.1f;  // square of a distance
    const engine::Vec2 way = target - particle.position;
    const float squared = way.x * way.x + way.y * way.y;
    // With squared 25, a factor of 1.5 and a multiplicator of 2.5, the speed is 10 / 25 * 1.5 *
    // 2.5 = 1.5. The near case keeps a zero distance out of the division.
    const float speed =
        squared <= near
            ? 1
            : std::clamp(10 / squared * velocityFactor * particleVelocityMultiplicator, 0.1f, 100.f);
    // The share of the way is capped at 1, so a long frame cannot overshoot the target.
    particle.position += way * std::clamp(speed * engine::clock().deltaTime, 0.f, 1.f);
    if (squared < near && !std::exchange(firstParticleReachedTarget_, true)) OnParticlesReachedTarget();
}

}  // namespace Quorvane::Common
