/*
 * Sends up one burst of boxes and follows its ink through a rise, a fall and the end of its life.
 */
#include "engine/draw/Particles.h"

#include <gtest/gtest.h>

#include "Pixels.h"

namespace engine {
namespace {

TEST(ParticlesTest, FlyFallAndFade) {
    Renderer renderer(200, 200);
    const Picture box("box", {});  // without a file it shows as a pink box
    Particles particles;
    particles.play({.pictures = {&box},
                    .count = 20,
                    .speed = {100, 100},
                    .gravity = 400,
                    .drag = 0,
                    .size = {.1f, .1f},
                    .life = {1, 1}},
                   {100, 100});
    // Each call starts a new frame, so the ink measured is that of the present moment alone.
    const auto shown = [&] {
        renderer.begin();
        particles.draw(renderer);
        return inkOf(renderer.read());
    };
    EXPECT_LT(shown().width, 15);
    // After .2 s a box sent straight up is near 100 + 20 - 8 = 112.
    for (int i = 0; i < 20; ++i) particles.update(.01f);
    const Rect risen = shown();
    EXPECT_GT(risen.y, 95);
    EXPECT_GT(risen.width, 15);
    // After .8 s it is near 100 + 80 - 128 = 52, below its start.
    for (int i = 0; i < 60; ++i) particles.update(.01f);
    EXPECT_LT(shown().top(), 100);
    // This brings the total to 1.01 s, just past the life of 1.
    for (int i = 0; i < 21; ++i) particles.update(.01f);
    EXPECT_TRUE(particles.alive().empty());
    EXPECT_EQ(shown(), Rect{});
}

}  // namespace
}  // namespace engine
