/*
 * Checks that references asked for by name stay empty while their object is missing and are filled
 * in the frame after it is injected.
 */
#include "common/controller/NestedControllerBehaviour.h"
#include "support/HostTest.h"

namespace Quorvane::Common {
namespace {

struct Lamp : engine::Component {};

using NestedControllerTest = HostTest;

TEST_F(NestedControllerTest, FindsItsPartsOnceTheyAreThere) {
    auto& controller = root.addChild("room").add<NestedControllerBehaviour>();
    BehaviourRef<Lamp> lamp("ceiling");
    WrappedRef<engine::Object> ceiling("ceiling");
    lamp.LoadRef(controller);
    controller.LoadNestedObject("ceiling", &ceiling);
    // Two frames without the object must not make the controller drop the pending requests.
    driver.frames(2);
    EXPECT_EQ(lamp.Reference(), nullptr);
    engine::Object& object = root.addChild("ceiling");
    object.add<Lamp>();
    controller.Inject(object);
    // A second injection of the same object adds no second entry.
    controller.Inject(object);
    EXPECT_EQ(controller.InjectedObjects.size(), 1u);
    driver.frames(1);
    EXPECT_EQ(lamp.Reference(), object.get<Lamp>());
    EXPECT_EQ(ceiling.Reference(), &object);
}

}  // namespace
}  // namespace Quorvane::Common
