#include "engine/ui/Label.h"

#include "engine/core/RectTransform.h"
#include "engine/ui/Canvas.h"
#include "support/HostTest.h"

namespace engine {
namespace {

struct LabelTest : HostTest {};

TEST_F(LabelTest, ShowsItsShorterTextOnlyWhereTheWholeOneWouldBeCut) {
    Object& object = root.addChild("canvas").add<Canvas>().object().addChild("label");
    object.makeRect().sizeDelta = {400, 24};
    Label& label = object.add<Label>();
    label.wraps = false;
    label.text = "Humphrey Highscore";
    label.shorterText = "H. Highscore";
    for (const auto& [width, shown] : {std::pair{400, "Humphrey Highscore"}, {110, "H. Highscore"}}) {
        object.rect()->sizeDelta.x = float(width);
        driver.frames(1);
        EXPECT_EQ(label.shown().plainText(), shown);
        EXPECT_FALSE(label.shown().isCut());
    }
}

}  // namespace
}  // namespace engine
