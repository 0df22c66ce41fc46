/*
 * Steps a fade by quarter seconds and checks the group's alpha on the way out, on the way back and
 * after a jump to the end.
 */
#include "common/panels/FadeCanvasGroupAlpha.h"

#include <gtest/gtest.h>

#include "engine/core/Engine.h"
#include "engine/ui/Graphics.h"

namespace Quorvane::Common {
namespace {

TEST(FadeCanvasGroupAlpha, FadesAlongItsCurveInBothDirections) {
    engine::Engine engine(std::make_unique<engine::SteppedTime>(0.25));
    engine::Object& card = engine.world.root().addChild("card");
    const auto& group = card.add<engine::CanvasGroup>();
    auto& fade = card.add<FadeCanvasGroupAlpha>();
    fade.StartFade();
    engine.frame();
    // A smooth curve, not a straight line: 1 - (3 * 0.25² - 2 * 0.25³) = 0.84375, where a linear
    // fade would be at 0.75.
    EXPECT_FLOAT_EQ(group.alpha, 0.84375f);
    for (int i = 0; i < 4; ++i) engine.frame();
    EXPECT_EQ(group.alpha, 0);
    fade.StartFade(false);
    for (int i = 0; i < 4; ++i) engine.frame();
    EXPECT_EQ(group.alpha, 1);
    fade.ResetToEnd();
    EXPECT_EQ(group.alpha, 0);
}

}  // namespace
}  // namespace Quorvane::Common
