#include "app/helpers/IEnumeratorExtensions.h"

#include <algorithm>
#include <cmath>

#include "engine/core/RectTransform.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "support/HostTest.h"

namespace Quorvane::KVT {
namespace {

struct ShakeTest : HostTest {
    ShakeTest() {
        parent.makeRect().sizeDelta = {400, 100};
        button.makeRect().sizeDelta = {100, 50};
    }

    // Shakes the button to the end and returns how far it got from its place in any frame.
    float widestSwing() {
        host.frame();
        const float place = button.transform.position.x;
        IEnumeratorExtensions::Shake(canvas, button, 0.2f);
        float widest = 0;
        for (int i = 0; i < 20; ++i) {
            host.frame();
            widest = std::max(widest, std::abs(button.transform.position.x - place));
        }
        EXPECT_FLOAT_EQ(button.transform.position.x, place);
        return widest;
    }

    engine::Canvas& canvas = root.addChild("canvas").add<engine::Canvas>();
    engine::Object& parent = canvas.object().addChild("parent");
    engine::Object& button = parent.addChild("button");
};

TEST_F(ShakeTest, ShowsOnAnAnchoredBoxAndInARowAlike) {
    EXPECT_GT(widestSwing(), 8);
    parent.add<engine::Row>();
    EXPECT_GT(widestSwing(), 8);
}

TEST_F(ShakeTest, EndsWhereTheLayoutHasPutTheBoxMeanwhile) {
    button.rect()->anchorMin = button.rect()->anchorMax = {1, 0.5f};
    host.frame();
    IEnumeratorExtensions::Shake(canvas, button, 0.2f);
    driver.frames(4);
    parent.rect()->sizeDelta.x = 600;
    driver.frames(20);
    EXPECT_FLOAT_EQ(button.transform.position.x, 300);
}

}  // namespace
}  // namespace Quorvane::KVT
