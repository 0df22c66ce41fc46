#include "engine/motion/Animator.h"

#include <fstream>

#include "engine/core/RectTransform.h"
#include "engine/ui/Graphics.h"
#include "support/HostTest.h"

namespace engine {
namespace {

TEST(CurveTest, JoinsItsKeysSmoothly) {
    struct Case {
        const char* text;
        float time, value;
    } cases[] = {{"inout", 0.25f, 0.15625f}, {"0 1, 1 0", 0.25f, 0.84375f},
                 {"linear", 0.3f, 0.3f},     {"0 2, 1 5", -1, 2},
                 {"0 2, 1 5", 3, 5},         {"out", 0.5f, 0.875f}};
    for (const auto& [text, time, value] : cases) {
        Curve curve;
        ASSERT_TRUE(parseText(text, curve)) << text;
        EXPECT_FLOAT_EQ(curve(time), value) << text;
    }
    Curve curve;
    EXPECT_FALSE(parseText("1 0, 0 1", curve)) << "keys out of order";
    EXPECT_FALSE(parseText("0 one", curve));
}

struct AnimatorTest : HostTest {
    AnimatorTest() {
        std::ofstream(motions.path / "Box.xml") << R"(<Motion>
            <Clip name="grow"><Track scale="0 1, 0.5 2" x="0 0, 0.5 10" /><Event at="0.25" name="half" /></Clip>
            <Clip name="shrink"><Track scale="0 2, 0.5 1" /></Clip>
            <Clip name="Dim"><Track alpha="0 0.5" /></Clip><Clip name="not Dim"><Track alpha="0 1" /></Clip>
        </Motion>)";
        host.engine.services.instance("Motions", std::make_shared<Motions>(motions.path));
        animator.motion = "Box";
        animator.happened.add(&animator, [this](const std::string& event) { events.push_back(event); });
    }
    TemporaryFolder motions;
    Object& object = root.addChild("box");
    Box& box = object.add<Box>();
    Animator& animator = object.add<Animator>();
    std::vector<std::string> events;
};

TEST_F(AnimatorTest, ANewClipTakesOverOnlyWhatItMoves) {
    animator.play("grow");
    driver.wait(0.2);
    EXPECT_TRUE(events.empty());
    animator.play("shrink");
    driver.wait(0.6);
    EXPECT_EQ(events, std::vector<std::string>{"half"});
    EXPECT_FLOAT_EQ(object.transform.scale.x, 1);
    EXPECT_FLOAT_EQ(object.transform.position.x, 10);
    EXPECT_FALSE(animator.isPlaying("grow"));
}

TEST_F(AnimatorTest, AnObjectPlacedWhileItIsHiddenRestsThere) {
    animator.play("grow");
    driver.wait(0.2);
    object.setActive(false);
    object.transform.position.x = 30;
    object.setActive(true);
    animator.play("grow");
    driver.wait(0.6);
    EXPECT_FLOAT_EQ(object.transform.position.x, 40);
}

TEST_F(AnimatorTest, FlagsAreShownAgainWhenTheObjectReturns) {
    animator.setFlag("Dim", true);
    host.frame();
    EXPECT_FLOAT_EQ(box.color.a, 0.5f);
    object.setActive(false);
    animator.setFlag("Dim", false);
    object.setActive(true);
    animator.setFlag("Dim", true);
    animator.setFlag("Dim", false);
    host.frame();
    EXPECT_FLOAT_EQ(box.color.a, 1);
}

}  // namespace
}  // namespace engine
