/*
 * Runs a scene loader on small XML files in a temporary folder and checks the progress it reports,
 * the frame in which it finishes and the error it shows. The fixture writes the files and
 * registers the services; load() then builds a loader, steps the engine and leaves the results in
 * progress and finishedIn for the tests to compare.
 */
#include "common/controller/MultiSceneController.h"

#include <gtest/gtest.h>

#include "engine/core/Engine.h"
#include "engine/data/Json.h"
#include "engine/scene/Scenes.h"
#include "engine/services/Files.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "play/TemporaryFolder.h"

namespace Quorvane::Common {
namespace {

using Progress = std::vector<float>;

struct MultiSceneControllerTest : testing::Test {
    MultiSceneControllerTest() {
        engine::Files files(folder.path);
        for (const char* name : {"Start", "Office", "Menu", "Dialogs"})
            files.write(std::string("scenes/") + name + ".xml", "<Object/>");
        // Well-formed XML, so loading has to fail on the element and not on the syntax.
        files.write("scenes/Broken.xml", "<Object>\n<Nonsense/></Object>");
        engine.services.instance("Scenes", std::make_shared<engine::Scenes>(folder.path / "scenes"));
        engine.services.single<engine::Interface>("Interface");
    }

    void load(MultiSceneLoadMode mode, const std::vector<std::string>& names) {
        MultiSceneSetupData list;
        for (const auto& name : names) list.sceneSetupData.push_back({"", "Assets/scenes/" + name + ".xml"});
        engine::Object& object = root.addChild("loader");
        // Kept inactive until the fields and both callbacks are set, so that nothing reported on
        // starting is missed.
        object.setActive(false);
        auto& loader = object.add<MultiSceneController>();
        loader.loadMode = mode;
        loader.multiSceneData = engine::toJson(list);
        loader.multiSceneStartSceneName = "Start";
        loader.OnAsyncLoadingProgressChanged.add(&loader, [this](float done) { progress.push_back(done); });
        loader.OnLoadingFinished.add(&loader, [this] { finishedIn = engine.clock.frame; });
        object.setActive(true);
        // Six frames are enough for the slowest case here, which finishes in frame 4.
        for (int i = 0; i < 6; ++i) engine.frame();
    }

    std::string errorOnScreen() const {
        const engine::Object* screen = root.findPath("loading_error");
        return screen ? screen->find<engine::Label>()->text : "";
    }

    TemporaryFolder folder;
    engine::ReportCapture quiet{[](engine::Severity, const std::string&) {}};
    engine::Engine engine{std::make_unique<engine::SteppedTime>()};
    engine::Object& root = engine.world.root();
    Progress progress;
    std::uint64_t finishedIn = 0;
};

TEST_F(MultiSceneControllerTest, LoadsOneSceneInEachFrame) {
    // Start is also the start scene and is left out, so three of the four names count and progress
    // goes in thirds.
    load(MultiSceneLoadMode::OneByOne, {"Start", "Office", "Menu", "Dialogs"});
    EXPECT_EQ(progress, (Progress{1.f / 3, 2.f / 3, 1}));
    EXPECT_EQ(finishedIn, 4u);
    EXPECT_EQ(root.children().size(), 4u) << "the loader and three scenes";
}

TEST_F(MultiSceneControllerTest, AnEmptyListFinishesWithoutProgress) {
    load(MultiSceneLoadMode::AllAtOnceAsync, {"Start"});
    EXPECT_EQ(progress, Progress{});
    EXPECT_EQ(finishedIn, 2u);
}

TEST_F(MultiSceneControllerTest, LoadsAllAtOnceBeforeTheFirstFrame) {
    load(MultiSceneLoadMode::AllAtOnce, {"Office", "Menu"});
    EXPECT_EQ(progress, Progress{});
    EXPECT_EQ(finishedIn, 1u);
    EXPECT_EQ(errorOnScreen(), "");
}

TEST_F(MultiSceneControllerTest, AMissingOrBrokenSceneStopsWithAnErrorOnTheScreen) {
    for (const auto mode : {MultiSceneLoadMode::OneByOne, MultiSceneLoadMode::AllAtOnce}) {
        for (const char* name : {"Nowhere", "Broken"}) {
            load(mode, {"Office", name, "Menu"});
            // Still the initial 0, because the finishing callback has not run in this or an
            // earlier pass.
            EXPECT_EQ(finishedIn, 0u);
            EXPECT_NE(errorOnScreen().find(name), std::string::npos) << errorOnScreen();
            // The old error has to go before the next pass, or errorOnScreen() could find its text
            // instead of the new one.
            root.findPath("loading_error")->destroy();
            engine.frame();
        }
    }
}

}  // namespace
}  // namespace Quorvane::Common
