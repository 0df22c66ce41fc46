#include "engine/demonstration/Demonstration.h"

#include "engine/draw/Renderer.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Label.h"
#include "engine/world/WorldView.h"
#include "support/HostTest.h"

namespace engine {
namespace {

struct DemonstrationTest : HostTest {
    DemonstrationTest() : HostTest(HostOptions::Picture::Memory) {}
};

// The whole engine at work, touched as a player would.
TEST_F(DemonstrationTest, WorksByTouchAlone) {
    auto& scene = scenes().make<Demonstration>("Demonstration", root);
    driver.frames(3);

    driver.tap("name");
    driver.type("Ada");
    driver.tap("Number 2");
    driver.dragBy("knob", {60, 0});
    EXPECT_EQ(scene.greeting->text,
              "<b>12</b> points for <color=#E8327C>Ada</color>, and from the list: <b>Number 2</b>.");

    EXPECT_THROW(driver.tap("Number 14"), DriverError) << "below the edge of its list";
    driver.dragBy("list", {0, 400});
    driver.wait(2);
    driver.tap("Number 14");
    EXPECT_TRUE(scene.greeting->text.ends_with("<b>Number 14</b>."));

    driver.drag("bubble", "there");
    EXPECT_EQ(driver.find("bubble").parent(), &scene.there->object());
    driver.drag("bubble", "name");
    EXPECT_EQ(driver.find("bubble").worldPosition(), scene.there->object().worldPosition()) << "back again";

    driver.tap("ask");
    EXPECT_TRUE(worldView().isBlurred());
    EXPECT_THROW(driver.tap("ask"), DriverError) << "behind the question";
    driver.tap("yes");
    EXPECT_FALSE(worldView().isBlurred());
    EXPECT_TRUE(reports.empty());
}

}  // namespace
}  // namespace engine
