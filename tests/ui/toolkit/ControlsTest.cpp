#include "app/GameController.h"
#include "common/fsm/AbstractFSMState.h"
#include "engine/core/RectTransform.h"
#include "engine/scene/Scenes.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "support/ApplicationTest.h"
#include "ui/toolkit/controls/KVTToggleContainer.h"
#include "ui/toolkit/controls/TextAnimator.h"
#include "ui/toolkit/layout/FadingVeil.h"
#include "ui/toolkit/layout/LayoutFixes.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "ui/toolkit/panels/AbstractSubPanelController.h"
#include "ui/toolkit/panels/WidgetBlurBackground.h"
#include "ui/toolkit/panels/WidgetPanelHeader.h"

namespace Quorvane::KVT {
namespace {

struct ControlsTest : ApplicationTest {
    ControlsTest() {
        untilScenesStand();
        screen.makeRect();
        screen.add<engine::Canvas>().order = 1000;
    }
    template <class Widget>
    Widget& show(std::string_view scene, engine::Vec2 position = {}) {
        Widget& widget = engine::scenes().make<Widget>(scene, screen);
        widget.object().rect()->anchoredPosition = position;
        return widget;
    }

    engine::Object& screen = root.addChild("screen");
};

TEST_F(ControlsTest, AConfirmingButtonStopsAllButtonsForHalfASecond) {
    auto& confirm = show<KVTButtonContainer>("BerryButton");
    auto& other = show<KVTButtonContainer>("PaperButton", {0, 200});
    int clicks = 0;
    confirm.SetCallback([] { KVTButtonContainer::LockInvokeUnlock([] {}); });
    other.SetCallback([] { FAIL() << "was replaced"; });
    other.SetCallback([&] { ++clicks; });
    other.SetIsInteractable(false);  // still answers
    driver.frames(2);
    const auto tapAfter = [&](double seconds) {
        driver.tap(confirm.object());
        driver.wait(seconds);
        driver.tap(other.object());
        driver.wait(1);
        return std::exchange(clicks, 0);
    };
    EXPECT_EQ(tapAfter(0.3), 0);
    EXPECT_EQ(tapAfter(0.5), 1);
    other.SetInteractive(false);
    EXPECT_EQ(tapAfter(0.5), 0);
}

TEST_F(ControlsTest, TheScreenStaysDarkWhereOneBoxGivesWayToAnother) {
    engine::Object &first = show<FadingVeil>("PopupVeil").object(),
                   &second = show<FadingVeil>("PopupVeil").object();
    const auto isDark = [](const engine::Object& veil) {
        return veil.get<engine::CanvasGroup>()->alpha == 1;
    };
    second.setActive(false);
    driver.frames(1);
    EXPECT_FALSE(isDark(first)) << "it comes softly";
    driver.wait(0.3);
    EXPECT_TRUE(isDark(first));

    first.setActive(false);
    second.setActive(true);
    driver.frames(1);
    EXPECT_TRUE(isDark(second));

    second.setActive(false);
    driver.frames(1);
    first.setActive(true);
    driver.frames(1);
    EXPECT_FALSE(isDark(first)) << "the screen was free meanwhile";
}

TEST_F(ControlsTest, TogglesOfAGroupExcludeOneAnother) {
    std::vector<engine::Ref<KVTToggleContainer>> tabs;
    for (const float x : {-300.f, 0.f, 300.f}) tabs.push_back(&show<KVTToggleContainer>("Tab", {x, 0}));
    const auto chosen = [&] {
        driver.frames(2);
        std::string text;
        for (const auto& tab : tabs) text += tab->object().findPath("chosen")->isActive() ? "x" : ".";
        return text;
    };
    for (const auto& tab : tabs) tab->SetIsSelected(true);
    EXPECT_EQ(chosen(), "xxx") << "without a group each stands for itself";
    for (const auto& tab : tabs) tab->SetToggleGroup(tabs);
    tabs[1]->SetIsSelected(true);
    EXPECT_EQ(chosen(), ".x.");
    tabs[1]->SetIsSelected(false);
    EXPECT_EQ(chosen(), ".x.") << "only another choice can replace it";
}

struct TestPage : AbstractSubPanel {
    std::string_view Id() const override { return object().name; }
    void OnEnter() override { *log += object().name + std::to_string(EntryId()) + " "; }
    void OnLeave() override { *log += "-" + object().name + " "; }
    std::string* log = nullptr;
};

TEST_F(ControlsTest, ShowsOnePageAtATimeUnderItsTitle) {
    auto& header = show<WidgetPanelHeader>("ScreenHeader");
    std::string log;
    AbstractSubPanelController::SubPanels pages;
    for (const char* name : {"a", "b", "c"}) {
        auto& page = screen.addChild(name).add<TestPage>();
        page.log = &log;
        page.isStartPanel = *name == 'a';
        page.headerLocaKey = *name == 'b' ? "" : name;
        pages.push_back(&page);
    }
    ControllerForPages controller;
    controller.Initialize(pages, *screen.get<engine::Canvas>());
    const auto state = [&] {
        std::string text = header.textHeader->text + ":";
        for (const auto& page : pages) text += page->IsEnabled() ? page->object().name : "";
        return text;
    };
    EXPECT_EQ(state().substr(state().find(':')), ":") << "all hidden at first";
    controller.ChangeToStart();
    EXPECT_EQ(state(), "a:a");
    controller.ChangeToNextPage();
    EXPECT_EQ(state(), "a:b") << "a page without a title keeps the last one";
    controller.ChangeToSubPanel(pages[2].get(), 5);
    EXPECT_EQ(state(), "c:c");
    EXPECT_TRUE(controller.IsFinalPage());
    controller.ChangeToNextPage();
    EXPECT_EQ(state(), "c:c");
    controller.ChangeToStart();
    EXPECT_EQ(log, "a0 -a b0 -b c5 -c a5 ");
}

struct TapPanel : AbstractKVTPanel {
    void OnUserClick(int clickCount) override { taps += std::to_string(clickCount); }
    std::string taps;
};
struct TapState : Common::AbstractFSMState {
    using AbstractFSMState::AbstractFSMState;
    void OnInitialize() override {}
    void OnEnter(const std::any&) override {}
    void OnLeave() override {}
};

TEST_F(ControlsTest, AnObjectMovesBelowAnotherWithoutLeavingItsPlace) {
    engine::Object &scene = screen.addChild("scene"), &shelf = scene.addChild("shelf");
    engine::Object& book = scene.addChild("book");
    scene.setActive(false);
    shelf.transform.position = {40, 0};
    book.transform.position = {100, 20};
    auto& move = scene.add<SetParent>();
    move.parent = &shelf;
    move.child = &book;
    scene.setActive(true);
    EXPECT_EQ(book.parent(), &shelf);
    EXPECT_TRUE(book.isActive());
    EXPECT_EQ(book.transform.position.x, 60);
}

TEST_F(ControlsTest, ABackgroundFadesBehindItsDialog) {
    engine::Object& back = screen.addChild("back");
    back.setActive(false);
    auto& blur = back.add<WidgetBlurBackground>();
    blur.canvasGroup = &back.add<engine::CanvasGroup>();
    blur.containerFallback = &back.addChild("fallback");
    blur.targetAlpha = 0.8f;
    back.setActive(true);
    EXPECT_FALSE(blur.containerFallback->isActive());
    blur.startRoutine(blur.FadeIn());
    driver.wait(0.15);
    EXPECT_NEAR(blur.Alpha(), 0.4, 0.1);
    driver.wait(0.3);
    EXPECT_FLOAT_EQ(blur.Alpha(), 0.8f);
    blur.startRoutine(blur.FadeOut());
    driver.wait(0.5);
    EXPECT_EQ(blur.Alpha(), 0);
}

TEST_F(ControlsTest, CountsTapsBesideTheButtonsOfAScreen) {
    screen.add<engine::TouchArea>();  // the first screen of the game lies below
    auto& panel = screen.add<TapPanel>();
    auto& button = show<KVTButtonContainer>("BerryButton");
    TapState open("open"), away("away");
    open.MultiPanelDeclarations = {&panel};
    auto* states = Common::FSMSystem::CreateFSM("taps", {&open, &away}, "open");
    driver.wait(1);
    const auto taps = [&] { return std::exchange(panel.taps, ""); };
    driver.tapAt({100, 100});
    driver.tapAt({100, 100});
    driver.tap(button.object());
    EXPECT_EQ(taps(), "12");
    states->ChangeStateNoFade("away");
    driver.wait(1);
    states->ChangeStateNoFade("open");
    driver.frames(1);
    driver.tapAt({100, 100});
    EXPECT_EQ(taps(), "") << "too early";
    driver.wait(0.2);
    driver.tapAt({100, 100});
    EXPECT_EQ(taps(), "1");
}

TEST_F(ControlsTest, TypesATextAndForgetsAStoppedOne) {
    auto& label = screen.addChild("text");
    label.makeRect();
    label.add<engine::Label>();
    auto& animator = label.add<TextAnimator>();
    std::string finished;
    animator.WriteText("abc", 0.1f, [&] { finished += "first "; });
    animator.Stop();  // before it has begun
    driver.wait(1);
    EXPECT_EQ(finished, "");
    animator.WriteText("abcdef", 0.1f, [&] { finished += "second"; });
    driver.wait(0.35);
    EXPECT_TRUE(animator.IsAnimating());
    EXPECT_EQ(finished, "");
    driver.wait(0.5);
    EXPECT_EQ(finished, "second");
}

}  // namespace
}  // namespace Quorvane::KVT
