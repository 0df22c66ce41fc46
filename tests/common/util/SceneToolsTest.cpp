/*
 * Checks the searches through a tree of objects, the component that evens out a scale and the
 * console on the screen. All of them work on the fixture's root. The searches answer at once,
 * while the other two need frames to take effect.
 */
#include "common/logging/OnScreenConsole.h"
#include "common/panels/DeveloperGui.h"
#include "common/registerCommon.h"
#include "common/util/scene/AutoRatioAdaptor.h"
#include "common/util/scene/SceneHierarchyTools.h"
#include "engine/scene/Scenes.h"
#include "support/HostTest.h"

namespace Quorvane::Common {
namespace {

using SceneToolsTest = HostTest;

TEST_F(SceneToolsTest, SearchesGoDownFromTheLastChild) {
    using namespace SceneHierarchyTools;
    engine::Object &a = root.addChild("A"), &b = root.addChild("B");
    engine::Object &inA = a.addChild("X"), &inB = b.addChild("X"), &below = inB.addChild("X");
    // B is searched before A because it was added last, and a match does not end the descent: the
    // X below the X is found too.
    EXPECT_EQ(FindChildrenExtended(&root, "X", true), (std::vector{&inB, &below, &inA}));
    // This search skips the object it starts from, whereas FindChild in the next line accepts it.
    EXPECT_EQ(FindChildExtended(&inB, "X", false), &below);
    EXPECT_EQ(FindChild(&inB, "X"), &inB);
    EXPECT_EQ(GetAllChildObjects(root, true), (std::vector{&a, &b, &inA, &inB, &below, &root}));
    EXPECT_EQ(GetHierachyPath(b, below), "X/X");
    // A is no ancestor of the object, so the path climbs to the top and leaves out only the root.
    EXPECT_EQ(GetHierachyPath(a, below), "B/X/X");
}

TEST_F(SceneToolsTest, AnUnevenScaleIsUndone) {
    engine::Object &camera = root.addChild("camera"), &parent = camera.addChild(""),
                   &child = parent.addChild("");
    parent.transform.scale = {2, 1};
    child.add<AutoRatioAdaptor>().cameraMainGO = camera;
    driver.frames(1);
    // The parent's 2 by 1 is evened out to the larger side, which takes a scale of 1 by 2 on the
    // child.
    EXPECT_EQ(child.worldScale(), engine::Vec2(2, 2));
}

TEST_F(SceneToolsTest, TheConsoleOpensAtItsEnd) {
    registerCommon(engine::services(), engine::scenes().types);
    auto& gui = engine::scenes().make<DeveloperGui>("DeveloperGui", root);
    auto& console = OnScreenConsole::Instance();
    for (int i = 0; i < 60; ++i) console.AddLine("line " + std::to_string(i), Logger::MessageType::Error);
    console.ToggleEnabled();
    host.engine.devices.push_back([&] { console.OnGUI(gui); });
    driver.frames(3);
    const auto height = [&](const char* text) { return driver.seekText(text)->worldPosition().y; };
    EXPECT_GT(height("line 59"), 0);
    // The first message has moved up past 750 while the newest is still above 0, so the list
    // stands at its end.
    EXPECT_GT(height("Console started..."), 750);
    // The console is shared by the whole process and would stay open for later tests.
    console.SetEnabled(false);
}

}  // namespace
}  // namespace Quorvane::Common
