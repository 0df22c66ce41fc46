#include "engine/draw/Particles.h"

#include <cmath>

namespace engine {

float Particles::between(Vec2 range) {
    return std::uniform_real_distribution(0.f, 1.f)(random_) * (range.y - range.x) + range.x;
}

void Particles::play(const Burst& burst, Vec2 origin) {
    burst_ = burst;
    if (burst.pictures.empty()) return;
    for (int i = 0; i < burst.count; ++i) {
        const Vec2 start{between({-.5f, .5f}) * burst.area.x, between({-.5f, .5f}) * burst.area.y};
        const float angle = (burst.direction + between({-burst.spread, burst.spread})) * float(M_PI) / 180;
        const Vec2 velocity = Vec2{std::cos(angle), std::sin(angle)} * between(burst.speed);
        const float turned = between({0, 360}), spin = between(burst.spin), size = between(burst.size);
        particles_.push_back({burst.pictures[std::size_t(i) % burst.pictures.size()], origin + start,
                              velocity, turned, spin, size, between(burst.life)});
    }
}

void Particles::update(float seconds) {
    const float kept = std::exp(-burst_.drag * seconds);
    for (Particle& p : particles_) {
        p.age += seconds;
        p.velocity = p.velocity * kept - Vec2{0, burst_.gravity * seconds};
        p.position += p.velocity * seconds;
        p.angle += p.spin * seconds;
    }
    std::erase_if(particles_, [](const Particle& p) { return p.age >= p.life; });
}

void Particles::draw(Renderer& renderer, Color tint) const {
    const Affine around = renderer.transform();
    for (const Particle& p : particles_) {
        const float part = p.age / p.life, size = p.size * burst_.growth(part);
        renderer.setTransform(around * Affine::placing(p.position, {size, size}, p.angle));
        p.picture->draw(renderer, p.picture->box(), tint.withAlpha(tint.a * burst_.alpha(part)));
    }
    renderer.setTransform(around);
}

}  // namespace engine
