#include "common/controller/NestedControllerBehaviour.h"
#include "common/fsm/SceneFSM.h"
#include "common/util/BehaviourContractResolver.h"
#include "common/util/scene/DontDestroyOnLoad.h"
#include "engine/core/Engine.h"
#include "engine/data/Json.h"
#include "engine/scene/Scenes.h"
#include "engine/services/Files.h"
#include "support/HostTest.h"

namespace Quorvane::Common {
namespace {

struct Lamp : engine::Component {
    std::string name = "own", bulb = "warm";
    REFLECT(Lamp, name, bulb);
};

using NestedControllerTest = HostTest;

TEST_F(NestedControllerTest, FindsItsPartsOnceTheyAreThere) {
    auto& controller = root.addChild("room").add<NestedControllerBehaviour>();
    BehaviourRef<Lamp> lamp("ceiling");
    WrappedRef<engine::Object> ceiling("ceiling");
    lamp.LoadRef(controller);
    controller.LoadNestedObject("ceiling", &ceiling);
    driver.frames(2);
    EXPECT_EQ(lamp.Reference(), nullptr);
    engine::Object& object = root.addChild("ceiling");
    object.add<Lamp>();
    controller.Inject(object);
    controller.Inject(object);
    EXPECT_EQ(controller.InjectedObjects.size(), 1u);
    driver.frames(1);
    EXPECT_EQ(lamp.Reference(), object.get<Lamp>());
    EXPECT_EQ(ceiling.Reference(), &object);
}

TEST_F(NestedControllerTest, AComponentIsWrittenWithoutWhatEveryOneHas) {
    EXPECT_EQ(engine::toJson(root.addChild("").add<Lamp>(), BehaviourContractResolver::Instance()),
              R"({"bulb":"warm"})");
}

TEST_F(NestedControllerTest, OneSceneTakesThePlaceOfAnother) {
    engine::Files(folder.path).write("Garden.xml", R"(<Object id="rose"/>)");
    engine::Files(folder.path).write("House.xml", R"(<Object id="door"/>)");
    host.engine.services.instance("Scenes", std::make_shared<engine::Scenes>(folder.path));
    root.addChild("music").add<DontDestroyOnLoad>();
    const auto names = [&] {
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
    SceneFSM::SwitchToPreviousState();
    EXPECT_EQ(names(), "music door ");
}

}  // namespace
}  // namespace Quorvane::Common
