#include "app/helpers/Tween.h"

#include "engine/world/WorldView.h"
#include "support/HostTest.h"

namespace Quorvane::KVT {
namespace {

struct Bubble : DisplayObject {
    bool isDropped = false;
    Tween::Properties GetProperties() const override { return {x, y, scaleX, scaleY, rotation, alpha}; }
    void ApplyProperties(const Tween::Properties* properties) override {
        isDropped = !properties;
        if (!properties) return;
        x = properties->x.value_or(x);
        y = properties->y.value_or(y);
        alpha = properties->alpha.value_or(alpha);
    }
};

struct TweenTest : HostTest {
    std::shared_ptr<Bubble> bubble = std::make_shared<Bubble>();
};

TEST_F(TweenTest, HoldsMovesAndKeepsTheLastStep) {
    int actions = 0;
    const auto count = [&](Tween&) { ++actions; };
    Tween::start(bubble).call(count).wait(200).to({.alpha = 1}, 300).call(count);
    const double alphas[] = {0, 0, 1 / 3., 2 / 3., 2 / 3.};
    for (const double alpha : alphas) {
        Tween::Tick(100);
        EXPECT_NEAR(bubble->alpha, alpha, 1e-9);
    }
    EXPECT_EQ(actions, 2);
    EXPECT_FALSE(Tween::hasActiveTweens());
}

TEST_F(TweenTest, TheOlderOfTwoWinsAndActionsMayDropAll) {
    Tween::start(bubble).to({.y = 10}, 100);
    Tween::start(bubble).to({.y = 50}, 100).wait(50).call([](Tween&) { Tween::Clear(); });
    Tween::Tick(50);
    EXPECT_NEAR(bubble->y, 5, 1e-9);
    Tween::start(bubble).wait(1000);
    Tween::Tick(100);
    EXPECT_FALSE(Tween::hasActiveTweens(bubble.get()));
}

TEST_F(TweenTest, StaysOverItsPlaceUntilItFliesOff) {
    engine::WorldView& view = engine::worldView();
    const float unit = view.worldToPixel({1, 0}).x - view.worldToPixel({}).x;
    Tween::start(bubble)
        .to({.x = 500}, 100)
        .call([](Tween& tween) { tween.OnSpawnPhaseFinished(); })
        .to({.x = 500}, 100);
    view.cameraPosition.x = 2;
    Tween::Tick(50);
    EXPECT_NEAR(bubble->x, -2 * unit, 0.01);
    Tween::Tick(50);
    view.cameraPosition.x = 9;
    Tween::Tick(50);
    EXPECT_NEAR(bubble->x, 500, 0.01);
}

TEST_F(TweenTest, ALoopRunsTheActionsOfBothItsEnds) {
    std::string met;
    const auto note = [&met](char letter) { return [&met, letter](Tween&) { met += letter; }; };
    Tween& tween = Tween::start(bubble).call(note('a')).to({.y = 10}, 100).call(note('b'));
    tween.loop = true;
    for (int i = 0; i < 5; ++i) Tween::Tick(60);
    EXPECT_EQ(met, "abababa");
    EXPECT_NEAR(bubble->y, 0, 1e-9);
}

}  // namespace
}  // namespace Quorvane::KVT
