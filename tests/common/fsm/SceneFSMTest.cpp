/*
 * Checks that switching states swaps the loaded scene's objects and that going back returns to the
 * scene before.
 */
#include "common/fsm/SceneFSM.h"

#include "common/util/scene/DontDestroyOnLoad.h"
#include "engine/scene/Scenes.h"
#include "engine/services/Files.h"
#include "support/HostTest.h"

namespace Quorvane::Common {
namespace {

using SceneFSMTest = HostTest;

TEST_F(SceneFSMTest, OneSceneTakesThePlaceOfAnother) {
    engine::Files(folder.path).write("Garden.xml", R"(<Object id="rose"/>)");
    engine::Files(folder.path).write("House.xml", R"(<Object id="door"/>)");
    host.engine.services.instance("Scenes", std::make_shared<engine::Scenes>(folder.path));
    // Marked to survive a change of scene, so it stays in every list below.
    root.addChild("music").add<DontDestroyOnLoad>();
    const auto names = [&] {
        // A switch shows its effect only after a frame, so one is run before the names are read.
        driver.frames(1);
        std::string all;
        for (const auto& object : root.children()) all += object->name + " ";
        return all;
    };
    SceneFSM::SwitchState("Garden");
    EXPECT_EQ(names(), "music rose ");
    SceneFSM::SwitchState("House");
    EXPECT_EQ(names(), "music door ");
    SceneFSM::SwitchToPreviousState();
    EXPECT_EQ(names(), "music rose ");
    // Going back also counts as a switch: the scene just left becomes the previous one, and two
    // calls end where they began.
    SceneFSM::SwitchToPreviousState();
    EXPECT_EQ(names(), "music door ");
}

}  // namespace
}  // namespace Quorvane::Common
