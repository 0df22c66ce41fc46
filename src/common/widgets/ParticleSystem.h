#pragma once

#include "common/logging/Logger.h"
#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Event.h"
#include "engine/core/Object.h"
#include "engine/data/Reflect.h"
#include "engine/draw/Particles.h"

namespace Quorvane::Common {

// Simulates and draws particles on its object.
class ParticleSystem : public engine::Component {
public:
    engine::Particles particles;

    void update() override;
    void draw(engine::Painter& painter) override;
};

// Keeps the particle system beside it moving while the frame clock is nearly stopped.
class UnscaledTimeParticles : public engine::Component {
public:
    float threshold = 0.1f;  // of the time scale
    REFLECT(UnscaledTimeParticles, threshold);

    void start() override;
    void update() override;

private:
    double lastRealTime_ = 0;
};

// After a delay, pulls the live particles towards a target, faster the nearer they come.
class ParticleEffectPullToPosition : public CachedComponentsBehaviour {
public:
    float delay = 1;  // seconds on the frame clock
    engine::Vec2 positionOffset;
    float particleVelocityMultiplicator = 2.5f;
    engine::Vec2 TargetPosition;  // in the world
    REFLECT(ParticleEffectPullToPosition, delay, positionOffset, particleVelocityMultiplicator,
            TargetPosition);

    engine::Event<> OnParticlesReachedTarget;  // once, with the first that arrives
    std::vector<float> RandomVelocityFactors;  // 1 to 2, one for each captured particle
    bool IsStarted() const { return isStarted_; }
    bool FirstParticleReachedTarget() const { return firstParticleReachedTarget_; }

    void awake() override;
    void start() override { startRoutine(StartDelayed()); }
    void update() override;

private:
    engine::Routine StartDelayed();
    void FetchParticles();
    void Pull(engine::Particles::Particle& particle, float velocityFactor, engine::Vec2 target);

    std::vector<engine::Particles::Particle> particles_;  // as they were when the pull began
    bool isStarted_ = false, firstParticleReachedTarget_ = false;
    static inline const Logger log_{"Quorvane.Common.ParticleEffectPullToPosition"};
};

}  // namespace Quorvane::Common
