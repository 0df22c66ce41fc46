#include "engine/world/WorldView.h"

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
