#include "office/stage/Wanderer.h"

#include "office/stage/MovingSprite.h"
#include "support/HostTest.h"

namespace Quorvane::KVT {
namespace {

TEST_F(HostTest, AWandererGoesItsWayThenRestsUnseenAndComesAgain) {
    engine::Object& object = root.addChild("car");
    auto& sprite = object.addChild("picture").add<MovingSprite>();
    auto& car = object.add<Wanderer>();
    car.sprite = sprite;
    car.way = {{0, 0}, {4, 0}, {4, 2}};
    car.seconds = 4;
    car.rest = 2;
    car.fade = 1;
    const struct {
        double at;
        engine::Vec2 place;
        float alpha;
    } moments[] = {
        {0.5, {1, 0}, 0.5f}, {2, {4, 0}, 1}, {3.5, {4, 1.5f}, 0.5f}, {5, {4, 2}, 0}, {7, {2, 0}, 1}};
    double now = 0;
    for (const auto& [at, place, alpha] : moments) {
        driver.wait(at - std::exchange(now, at));
        EXPECT_NEAR(object.transform.position.x, place.x, 0.2) << at;
        EXPECT_NEAR(object.transform.position.y, place.y, 0.2) << at;
        EXPECT_NEAR(sprite.color.a, alpha, 0.05) << at;
    }
}

}  // namespace
}  // namespace Quorvane::KVT
