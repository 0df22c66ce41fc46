/*
 * Plays the part of a user in front of an immediate-mode panel. A callback among the engine's
 * devices describes the controls anew, while the driver finds texts, taps them and types. Results
 * arrive through that callback, as button() returns true there and field() writes to the string,
 * so frames must pass before anything is checked.
 */
#include "common/panels/DeveloperGui.h"

#include "common/registerCommon.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Controls.h"
#include "support/HostTest.h"

namespace Quorvane::Common {
namespace {

struct DeveloperGuiTest : HostTest {
    DeveloperGuiTest() {
        registerCommon(engine::services(), engine::scenes().types);
        gui = &engine::scenes().make<DeveloperGui>("DeveloperGui", root);
    }
    DeveloperGui* gui = nullptr;
};

TEST_F(DeveloperGuiTest, LivesAsLongAsItIsCalledFor) {
    int taps = 0;
    std::string typed = "old";
    host.engine.devices.push_back([&] {
        gui->area({0, 0}, 600, [&] {
            if (gui->button("Tap me")) ++taps;
            gui->row([&] {
                // A tap that got through the disabled button would add 100, so a final count of 1
                // clears both buttons at once.
                gui->enabledIf(false, [&] { taps += gui->button("Not me") ? 100 : 0; });
                gui->field(typed);
            });
        });
    });
    driver.frames(2);
    driver.tap(*driver.seekText("Tap me"));
    driver.tap(*driver.seekText("Not me"));
    driver.frames(3);
    EXPECT_EQ(taps, 1);

    driver.tap(*driver.seekText("old"));
    driver.type(" and new");
    driver.frames(2);
    EXPECT_EQ(typed, "old and new");

    // Nothing destroys the controls here; they have to vanish because nobody asks for them any
    // more.
    host.engine.devices.pop_back();
    driver.frames(3);
    EXPECT_FALSE(driver.seekText("Tap me"));
}

// The button under the finger may mean something else by the time the tap is asked for.
TEST_F(DeveloperGuiTest, TapsBelongToTheTextThatWasTapped) {
    std::string text = "Harmless";
    std::string done;
    host.engine.devices.push_back([&] {
        gui->area({0, 0}, 600, [&] {
            if (gui->button(text)) done = text;
        });
    });
    driver.frames(2);
    engine::Object& button = *driver.seekText("Harmless");
    // The click is raised between two frames and the text changes before the callback runs again,
    // so button() is next asked about "Delete all" and must not pass the old click on.
    button.findInParents<engine::Button>()->clicked();
    text = "Delete all";
    driver.frames(2);
    EXPECT_EQ(done, "");
}

}  // namespace
}  // namespace Quorvane::Common
