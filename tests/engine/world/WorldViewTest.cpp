#include "engine/world/WorldView.h"

#include <algorithm>

#include "../draw/Pixels.h"
#include "engine/ui/Afterimage.h"
#include "engine/ui/Painter.h"
#include "support/HostTest.h"

namespace engine {
namespace {

struct Wall : WorldGraphic {
    Color color{1, 0, 0};
    void paint(Painter& painter) override { painter.renderer.fill({-50, -50, 100, 100}, color); }
};

struct WorldViewTest : HostTest {
    WorldViewTest() : HostTest(HostOptions::Picture::Memory) {}

    std::uint32_t shown() {
        driver.wait(0.2);
        return pixelAt(host.renderer()->read(), 600, 300);
    }
};

// A company may be loaded between two screens.
TEST_F(WorldViewTest, EachBlurTakesItsOwnStill) {
    Wall& wall = root.addChild("wall").add<Wall>();
    float blur = 1;
    worldView().blur = [&] { return blur; };
    const std::uint32_t first = shown();
    wall.color = {0, 1, 0};
    EXPECT_EQ(shown(), first);
    blur = 0;
    driver.frames(1);
    blur = 1;
    EXPECT_NE(shown(), first);
    blur = 0;
    worldView().cameraPosition.x += 1;
    driver.frames(1);
    EXPECT_EQ(pixelAt(host.renderer()->read(), 600, 300), 0x00ff00u) << "the still shows another part";
}

// Any blur wipes them out.
struct Stripes : WorldGraphic {
    void paint(Painter& painter) override {
        for (float x = -2; x < 2; x += 0.064f) painter.renderer.fill({x, -2, 0.032f, 4}, {1, 1, 1});
    }
};

TEST_F(WorldViewTest, NothingSharpShowsWhileOneBlurGivesWayToAnother) {
    root.addChild("stripes").add<Stripes>();
    float blur = 0.3f;
    worldView().blur = [&] { return blur; };
    const auto contrast = [this] {
        const Bitmap shown = host.renderer()->read();
        std::uint32_t darkest = 255, brightest = 0;
        for (int x = 660; x < 670; ++x) {
            const std::uint32_t blue = pixelAt(shown, x, 375) & 255;
            darkest = std::min(darkest, blue), brightest = std::max(brightest, blue);
        }
        return brightest - darkest;
    };
    driver.frames(1);
    EXPECT_GT(contrast(), 100u);
    driver.wait(0.3);
    for (const float next : {1.f, 0.3f}) {
        blur = next;
        for (int frame = 0; frame < 12; ++frame) {
            driver.frames(1);
            EXPECT_LT(contrast(), 30u) << "in frame " << frame;
        }
    }
}

TEST_F(WorldViewTest, AHiddenWorldIsNotPaintedNotEvenForItsBlur) {
    root.addChild("wall").add<Wall>();
    worldView().blur = [] { return 1.f; };
    worldView().isHidden = [] { return true; };
    EXPECT_EQ(shown(), 0u);
}

TEST_F(WorldViewTest, TheLastPictureFadesOutOverTheNextOne) {
    Wall& wall = root.addChild("wall").add<Wall>();
    const std::uint32_t red = shown();
    service<Afterimage>().keep();
    wall.color = {0, 1, 0};
    driver.frames(1);
    EXPECT_EQ(pixelAt(host.renderer()->read(), 600, 300), red);
    EXPECT_EQ(shown(), 0x00ff00u);
}

}  // namespace
}  // namespace engine
