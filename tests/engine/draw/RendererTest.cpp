/*
 * Draws into a small frame and reads it back to pin down the renderer's coordinates, its rounding
 * to pixels, clipping and blending. Positions count from the lower left corner, while the rows of
 * a Bitmap count from the top. Most of the texture tests use one picture of four coloured
 * quarters, so a flip or turn shows as a wrong colour.
 */
#include "engine/draw/Renderer.h"

#include <gtest/gtest.h>

#include "Pixels.h"
#include "engine/draw/Blur.h"

namespace engine {
namespace {

// white is the default Color, which is also what draw uses when no tint is given.
constexpr Color red{1, 0, 0}, green{0, 1, 0}, blue{0, 0, 1}, white{};

struct RendererTest : testing::Test {
    // Four quarters: red and green above, blue and white below.
    Texture quarters() const {
        // Pixels are 0xAARRGGBB and row 0 is the top one, so y < 10 fills the upper half.
        Bitmap bitmap(20, 20);
        for (int y = 0; y < 20; ++y)
            for (int x = 0; x < 20; ++x)
                bitmap.row(y)[x] =
                    y < 10 ? (x < 10 ? 0xffff0000 : 0xff00ff00) : (x < 10 ? 0xff0000ff : 0xffffffff);
        return renderer.upload(bitmap);
    }
    // Reads the whole frame back at each call; tests that look at many pixels keep one Bitmap
    // instead.
    std::uint32_t at(int x, int y) const { return pixelAt(renderer.read(), x, y); }

    Renderer renderer{100, 60};
};

TEST_F(RendererTest, CountsFromTheLowerLeftCorner) {
    // The right factor applies first: (0, 5) is doubled to (0, 10), then moved to (10, 10), and
    // the side of 10 becomes 20.
    renderer.setTransform(Affine::moving({10, 0}) * Affine::scaling(2));
    renderer.fill({0, 5, 10, 10}, red);
    EXPECT_EQ(inkOf(renderer.read()), (Rect{10, 10, 20, 20}));
}

TEST_F(RendererTest, CopiesPixelForPixelWhateverTheFraction) {
    const Texture texture = quarters();
    // The corner goes to the nearest pixel, 30.4 to 30 and 19.6 to 20. The quarters then meet
    // exactly at x = 40 and y = 30, with no blended pixels between them.
    renderer.draw(texture, {30.4f, 19.6f, 20, 20});
    const Bitmap shown = renderer.read();
    EXPECT_EQ(inkOf(shown), (Rect{30, 20, 20, 20}));
    EXPECT_EQ(pixelAt(shown, 39, 30), 0xff0000u);
    EXPECT_EQ(pixelAt(shown, 40, 30), 0x00ff00u);
    EXPECT_EQ(pixelAt(shown, 39, 29), 0x0000ffu);
    EXPECT_EQ(pixelAt(shown, 40, 29), 0xffffffu);
}

TEST_F(RendererTest, ShowsAPartInItsPlace) {
    // The part is in fractions from the lower left, so this is the upper left quarter. It appears
    // where it would be in the full picture, at (0, 10).
    renderer.draw(quarters(), {0, 0, 20, 20}, {}, {0, .5, .5, .5});
    EXPECT_EQ(inkOf(renderer.read()), (Rect{0, 10, 10, 10}));
    EXPECT_EQ(at(5, 15), 0xff0000u);
}

TEST_F(RendererTest, MirrorsAndTurns) {
    const Texture texture = quarters();
    // A scale of -1 maps x to 20 - x, so the box stays on 0 to 20 and its right half appears on
    // the left.
    renderer.setTransform(Affine::placing({20, 0}, {-1, 1}, 0));
    renderer.draw(texture, {0, 0, 20, 20});
    EXPECT_EQ(at(5, 15), 0x00ff00u);
    renderer.begin();
    // A point (x, y) lands on (60 - y, 30 + x), so the green upper right quarter ends up at the
    // upper left.
    renderer.setTransform(Affine::placing({60, 30}, {1, 1}, 90));  // counter-clockwise
    renderer.draw(texture, {-10, -10, 20, 20});
    EXPECT_EQ(at(55, 35), 0x00ff00u);
    EXPECT_EQ(at(55, 25), 0xff0000u);
    EXPECT_EQ(at(65, 25), 0x0000ffu);
}

TEST_F(RendererTest, DrawsInsideAllPushedBoxes) {
    renderer.pushClip({10, 10, 40, 40});
    renderer.pushClip({30, 0, 70, 30});
    renderer.fill({0, 0, 100, 60}, red);
    // The boxes share 30 to 50 across and 10 to 30 up. The pops below must match the pushes, or
    // the last fill would not reach the far corner.
    EXPECT_EQ(inkOf(renderer.read()), (Rect{30, 10, 20, 20}));
    renderer.popClip();
    renderer.popClip();
    renderer.fill({0, 0, 100, 60}, blue);
    EXPECT_EQ(at(99, 59), 0x0000ffu);
}

TEST_F(RendererTest, RoundsCornersWithoutSeams) {
    renderer.fillRounded({10, 10, 60, 40}, 12, white.withAlpha(.5));
    const Bitmap shown = renderer.read();
    EXPECT_EQ(pixelAt(shown, 11, 11), 0u);
    // Pieces that overlapped would blend twice and give about 191 instead of 128; pieces with a
    // gap would give 0.
    for (int x = 10; x < 70; ++x) EXPECT_NEAR(int(pixelAt(shown, x, 30) & 255), 128, 1) << x;
    for (int y = 10; y < 50; ++y) EXPECT_NEAR(int(pixelAt(shown, 40, y) & 255), 128, 1) << y;
    EXPECT_EQ(inkOf(shown), (Rect{10, 10, 60, 40}));
}

TEST_F(RendererTest, BlendsTintsAndHalfTransparentPixels) {
    Bitmap bitmap(2, 2);
    for (int y = 0; y < 2; ++y) std::ranges::fill(bitmap.row(y), 0x80808080u);  // white at half strength
    renderer.fill({0, 0, 100, 60}, green);
    // Colour is stored already multiplied by alpha. Half red over green gives red 128 and leaves
    // half of the green, 127.
    renderer.draw(renderer.upload(bitmap, red), {0, 0, 2, 2});
    // The tint's own alpha halves the picture once more: 128 * .5 = 64.
    renderer.draw(renderer.upload(bitmap), {10, 0, 2, 2}, {1, 0, 0, .5});
    EXPECT_NEAR(int(at(0, 0) >> 16), 128, 1);
    EXPECT_NEAR(int(at(0, 0) >> 8 & 255), 127, 1);
    EXPECT_NEAR(int(at(10, 0) >> 16), 64, 1);
}

TEST_F(RendererTest, MakesABackdropOfTheWholeScreen) {
    // The callback draws the left half white; the frame itself has to stay black until the
    // backdrop is drawn.
    const Texture backdrop = blurredBackdrop(renderer, [&] { renderer.fill({0, 0, 50, 60}, white); });
    EXPECT_EQ(at(10, 10), 0u) << "drawing into a texture must not show";
    renderer.draw(backdrop, {0, 0, 100, 60});
    const Bitmap shown = renderer.read();
    const auto brightness = [&](int x) { return int(pixelAt(shown, x, 30) >> 8 & 255); };
    // Far from the border the backdrop is 54% of the scene and 46% of a green value of 27: about
    // 150 on the white side and 12 on the black.
    EXPECT_NEAR(brightness(2), 255 * .54 + 27 * .46, 3);
    EXPECT_NEAR(brightness(97), 27 * .46, 3);
    // Beside the border at x = 50 the blur gives a value between the two sides.
    EXPECT_GT(brightness(2), brightness(49));
    EXPECT_GT(brightness(49), brightness(97));
}

}  // namespace
}  // namespace engine
