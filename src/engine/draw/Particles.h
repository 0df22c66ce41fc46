#pragma once

#include <random>
#include <vector>

#include "engine/draw/Picture.h"
#include "engine/motion/Curve.h"

namespace engine {

// How a burst of small pictures flies. A pair is the range from which each piece draws a random value.
struct Burst {
    std::vector<const Picture*> pictures;
    int count = 30;
    Vec2 area{};                     // the pieces start somewhere in a box of this size
    float direction = 90;            // degrees, counter-clockwise from the right
    float spread = 40;               // degrees to either side
    Vec2 speed{150, 400};            // units in a second
    float gravity = 500;             // downwards; below 0 for bubbles
    float drag = 1;                  // share of the speed lost in a second, at first
    Vec2 spin{-360, 360};            // degrees in a second
    Vec2 size{.7f, 1.2f};            // times the picture's own
    Vec2 life{1, 1.8f};              // seconds
    Curve growth{{{0, 1}, {1, 1}}};  // size over life
    Curve alpha{{{0, 1}, {.7f, 1}, {1, 0}}};
};

// The flying pieces of one effect, like confetti or the bubbles of a water cooler.
class Particles {
public:
    struct Particle {
        const Picture* picture;
        Vec2 position, velocity;
        float angle, spin, size, life, age = 0;
    };

    explicit Particles(unsigned seed = 1) : random_(seed) {}

    void play(const Burst& burst, Vec2 origin = {});  // on top of what still flies
    void update(float seconds);
    void draw(Renderer& renderer, Color tint = {}) const;

    std::vector<Particle>& alive() { return particles_; }

private:
    float between(Vec2 range);

    Burst burst_;
    std::vector<Particle> particles_;
    std::minstd_rand random_;
};

}  // namespace engine
