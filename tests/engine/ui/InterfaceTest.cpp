#include "engine/ui/Interface.h"

#include <fstream>

#include "engine/core/RectTransform.h"
#include "engine/draw/Pictures.h"
#include "engine/draw/Pixels.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Painter.h"
#include "support/HostTest.h"

namespace engine {
namespace {

struct InterfaceTest : HostTest {
    Object& box(Object& parent, std::string_view name, Vec2 size, Vec2 at = {}) {
        Object& object = parent.addChild(name);
        object.makeRect().sizeDelta = size;
        object.rect()->anchoredPosition = at;
        return object;
    }
    Object& canvas = [this]() -> Object& {
        Object& object = root.addChild("canvas");
        object.add<Canvas>();
        return object;
    }();
};

// --- layout

TEST_F(InterfaceTest, AnchorsFollowTheParentAndKeepWhatCodeMoved) {
    Object& child = box(canvas, "child", {-100, 50}, {0, -20});
    *child.rect() = {{0, 1}, {1, 1}, {0.5f, 1}, {0, -20}, {-100, 50}, {}};
    host.frame();
    EXPECT_EQ(child.rect()->size, (Vec2{1234, 50}));
    EXPECT_EQ(child.toWorld(child.rect()->box().position()), (Vec2{50, 680}));
    child.transform.position += {5, 0};
    host.frame();
    EXPECT_EQ(child.rect()->anchoredPosition, (Vec2{5, -20}));
    interface().screen.size = {2668, 1500};
    host.frame();
    EXPECT_EQ(child.toWorld(child.rect()->box().position()), (Vec2{110, 1360})) << "scaled with the screen";
}

TEST_F(InterfaceTest, AShortListIsCentredAndEnlargedUntilItOutgrowsItsRoom) {
    Object& list = box(box(canvas, "view", {600, 300}), "list", {});
    *list.rect() = {{0, 1}, {1, 1}, {0.5f, 1}, {}, {}};
    list.add<SizeFitter>().width = false;
    Grid& grid = list.add<Grid>();
    grid.cell = {140, 100};
    grid.enlarge = 2;
    grid.fill = true;
    Object& first = box(list, "first", {});
    const auto shown = [&] {
        host.frame();
        const Vec2 corner = first.toWorld(first.rect()->box().position()) - Vec2{367, 225};
        const Vec2 size = first.rect()->size * first.worldScale();
        return Rect{std::round(corner.x), std::round(corner.y), std::round(size.x), std::round(size.y)};
    };
    EXPECT_EQ(shown(), (Rect{160, 50, 280, 200}));
    grid.heighten = 1.4f;
    EXPECT_EQ(shown(), (Rect{160, 10, 280, 280}));
    grid.heighten = 1;
    grid.plannedCount = 4;
    EXPECT_EQ(shown(), (Rect{90, 150, 210, 150})) << "two by two grows most";
    for (int i = 0; i < 12; ++i) box(list, "more", {});
    EXPECT_EQ(shown(), (Rect{0, 200, 150, 100})) << "from the top left, four widened cells a line";
}

TEST_F(InterfaceTest, ARightToLeftLanguageMirrorsAllButWhatRefuses) {
    Object& card = box(canvas, "card", {400, 100}, {100, 0});
    Object &icon = box(card, "icon", {40, 40}, {-150, 0}), &mark = box(icon, "mark", {10, 10}, {5, 0});
    icon.rect()->pivot.x = 0;
    icon.rect()->mirrors = false;
    Object& row = box(canvas, "row", {300, 50}, {0, 200});
    row.add<Row>();
    Object &first = box(row, "first", {100, 50}), &second = box(row, "second", {50, 50});
    const auto lefts = [&] {
        std::vector<float> found;
        for (const Object* o : {&card, &icon, &mark, &first, &second})
            found.push_back(o->toWorld(o->rect()->box().position()).x - 667);
        return found;
    };
    const std::vector<float> leftToRight{-100, -50, -30, -150, -50};
    host.frame();
    EXPECT_EQ(lefts(), leftToRight);
    interface().isRightToLeft = true;
    driver.frames(2);
    EXPECT_EQ(lefts(), (std::vector<float>{-300, 10, 30, 50, 0}));
    card.setWorldPosition(card.worldPosition() + Vec2{7, 0});
    driver.frames(2);
    EXPECT_EQ(lefts()[0], -293) << "code moves things where they are seen";
    card.setWorldPosition(card.worldPosition() - Vec2{7, 0});
    driver.frames(2);
    interface().isRightToLeft = false;
    driver.frames(2);
    EXPECT_EQ(lefts(), leftToRight);
}

TEST_F(InterfaceTest, PicturesTurnInAMirroredLayoutIfTheyPointAsideOrFillUp) {
    std::filesystem::create_directories(folder.path / "data");
    // Only their left half has ink.
    const char* half = R"(<svg xmlns="http://www.w3.org/2000/svg" width="40" height="40">
        <rect width="20" height="40" fill="#fff"/></svg>)";
    for (const char* name : {"arrow.svg", "photo.svg"}) std::ofstream(folder.path / name) << half;
    std::ofstream(folder.path / "data/ui.json")
        << R"([{"path": "arrow.svg", "border": [0, 0, 0, 0], "margin": [0, 0, 0, 0], "repeated": false, "directed": true}])";
    Pictures pictures(Assets({folder.path}));
    Image& image = box(canvas, "image", {40, 40}).add<Image>();
    const auto shown = [&](const char* picture, Image::Fill fill, float amount) {
        image.picture = &pictures.get(picture, "test");
        image.fill = fill;
        image.amount = amount;
        Renderer renderer(1334, 750);
        Painter painter(renderer);
        interface().layOut();
        interface().draw(painter);
        const Rect ink = inkOf(renderer.read());
        return std::pair(ink.x - 647, ink.width);
    };
    using Range = std::pair<float, float>;
    interface().isRightToLeft = true;
    EXPECT_EQ(shown("photo", Image::Fill::Whole, 1), (Range{0, 20}));
    EXPECT_EQ(shown("arrow", Image::Fill::Whole, 1), (Range{20, 20}));
    EXPECT_EQ(shown("photo", Image::Fill::Right, 0.25f), (Range{30, 10})) << "fills up from the right";
    interface().isRightToLeft = false;
    EXPECT_EQ(shown("arrow", Image::Fill::Right, 0.25f), (Range{0, 10}));
}

TEST_F(InterfaceTest, AGroupFadesItsOwnPictureAndAllBelowButNothingBeside) {
    Object& object = box(canvas, "card", {40, 40}, {-100, 0});
    object.add<Box>();  // before its group
    object.add<CanvasGroup>().alpha = 0.4f;
    box(object, "content", {40, 40}, {50, 0}).add<Box>();
    box(canvas, "beside", {40, 40}, {100, 0}).add<Box>();
    Renderer renderer(1334, 750);
    Painter painter(renderer);
    interface().layOut();
    interface().draw(painter);
    const Bitmap shown = renderer.read();
    for (const auto& [x, grey] : {std::pair{567, 102u}, {617, 102u}, {767, 255u}})
        EXPECT_NEAR(pixelAt(shown, x, 375) & 0xff, grey, 1) << x;
}

struct ClosesByKey : Component {
    void update() override {
        if (interface().input.wentDown(Key::Back)) object().setActive(false);
    }
};

TEST_F(InterfaceTest, AKeyThatOpensSomethingDoesNotCloseItAgain) {
    struct OpensByKey : Component {
        Ref<Object> dialog;
        void update() override {
            if (interface().input.wentDown(Key::Back)) dialog->setActive(true);
        }
    };
    Object& dialog = root.addChild("dialog");
    dialog.setActive(false);
    dialog.add<ClosesByKey>();
    root.addChild("screen").add<OpensByKey>().dialog = dialog;
    interface().input.key(Key::Back);
    host.frame();
    EXPECT_TRUE(dialog.isActive());
}

TEST_F(InterfaceTest, RowsShareTheRoomThatIsLeft) {
    Object& row = box(canvas, "row", {500, 100});
    Row& group = row.add<Row>();
    group.spacing = 10;
    group.padding = {5, 0, 5, 0};
    group.align = Align::MiddleCenter;
    Object &first = box(row, "first", {50, 20}), &second = box(row, "second", {100, 40}),
           &hidden = box(row, "hidden", {9, 9});
    hidden.setActive(false);
    const auto left = [](Object& o) { return o.transform.position.x + o.rect()->box().x; };
    host.frame();
    EXPECT_EQ(left(first), -80) << "centred while nobody wants more";
    EXPECT_EQ(first.transform.position.y, 0);
    second.add<LayoutElement>().flex = 1;
    host.frame();
    EXPECT_EQ(left(first), -245);
    EXPECT_EQ(second.rect()->size, (Vec2{430, 40}));
    EXPECT_EQ(left(second), -185);
}

TEST_F(InterfaceTest, APictureGrowsWithItsRowAndLeavesTheRestToTheOthers) {
    Object& row = box(canvas, "row", {500, 100});
    row.add<Row>().fill = true;
    Object &picture = box(row, "picture", {}), &rest = box(row, "rest", {});
    picture.add<LayoutElement>().ratio = 2;
    rest.add<LayoutElement>().flex = 1;
    Object& inside = box(rest, "inside", {});
    inside.rect()->anchorMin = {0, 0};
    inside.rect()->anchorMax = {1, 1};
    for (const float height : {100.f, 150.f}) {
        row.rect()->sizeDelta.y = height;
        host.frame();
        EXPECT_EQ(picture.rect()->size, (Vec2{2 * height, height}));
        EXPECT_EQ(inside.rect()->size, (Vec2{500 - 2 * height, height}));
    }
}

TEST_F(InterfaceTest, ColumnsFitTheirContentAndGridsBreak) {
    Object& column = box(canvas, "column", {300, 0});
    column.add<Column>().spacing = 8;
    column.add<SizeFitter>().width = false;
    box(column, "title", {100, 30});
    Object& grid = box(column, "grid", {250, 0});
    Grid& cells = grid.add<Grid>();
    cells.cell = {100, 40};
    cells.gap = {10, 10};
    for (int i = 0; i < 5; ++i) box(grid, "cell", {});
    host.frame();
    EXPECT_EQ(grid.rect()->size.y, 140);
    EXPECT_EQ(column.rect()->size, (Vec2{300, 178}));
    const Object& last = *grid.children().back();
    EXPECT_EQ(last.transform.position, (Vec2{-75, -50}));
}

TEST_F(InterfaceTest, ALayoutIsFinalAtOnceWhateverChangedBefore) {
    Object& list = box(canvas, "list", {200, 0});
    list.add<Column>().fill = true;
    list.add<SizeFitter>().width = false;
    Object& card = box(list, "card", {});
    Row& row = card.add<Row>();
    Object &icon = box(card, "icon", {40, 40}), &text = box(card, "text", {}),
           &frame = box(text, "frame", {});
    text.add<LayoutElement>().flex = 1;
    Label& label = text.add<Label>();
    frame.rect()->anchorMin = {0, 0};
    frame.rect()->anchorMax = {1, 1};
    Object& corner = box(frame, "corner", {10, 10});
    corner.rect()->anchorMin = corner.rect()->anchorMax = {1, 1};
    const auto places = [&] {
        std::vector<Vec2> found;
        for (const Object* each : {&list, &card, &icon, &text, &frame, &corner}) {
            found.push_back(each->worldPosition());
            found.push_back(each->rect()->size);
        }
        return found;
    };
    const std::function<void()> changes[] = {
        [&] { label.text = "Several words that need more than a single line"; },
        [&] { list.rect()->sizeDelta.x = 120; },
        [&] { icon.setActive(false); },
        [&] {
            box(card, "badge", {30, 400});
        },
        [&] { row.padding.left = 20; },
    };
    interface().layOut();
    for (const auto& change : changes) {
        const auto before = places();
        change();
        interface().layOut();
        const auto once = places();
        EXPECT_NE(once, before);
        interface().layOut();
        EXPECT_EQ(places(), once);
    }
    EXPECT_EQ(row.naturalSize(1), 400);
    card.children().back()->setActive(false);
    EXPECT_LT(row.naturalSize(1), 400) << "also between two layouts";
}

// --- touches

struct Recorder : Component, ClickHandler, DragHandler, DropHandler {
    static inline std::vector<std::string> events;
    void note(const char* what) { events.push_back(object().name + " " + what); }
    void pointerClicks(const Pointer&) override { note("click"); }
    void dragBegins(const Pointer&) override { note("begin"); }
    void drags(const Pointer&) override {}
    void dragEnds(const Pointer&) override { note("end"); }
    void drops(const Pointer&) override { note("drop"); }
};

TEST_F(InterfaceTest, OnReleaseTheClickComesBeforeTheDropAndTheEndOfTheDrag) {
    Recorder::events.clear();
    for (const auto& [name, x] : {std::pair{"source", -200.f}, {"target", 200.f}}) {
        Object& object = box(canvas, name, {300, 100}, {x, 0});
        object.add<Box>();
        object.add<Recorder>();
    }
    host.frame();
    driver.drag("source", "target");
    EXPECT_EQ(Recorder::events, (std::vector<std::string>{"source begin", "target drop", "source end"}));
    Recorder::events.clear();
    driver.dragBy("source", {20, 0});
    EXPECT_EQ(Recorder::events,
              (std::vector<std::string>{"source begin", "source click", "source drop", "source end"}));
}

struct Clicks : Component {
    void count() { ++clicks; }
    void replace() {
        count();
        button->clicked.removeAll(this);
        button->clicked.add<&Clicks::count>(this);
    }
    int clicks = 0;
    Button* button = nullptr;
};

TEST_F(InterfaceTest, AButtonMayReplaceItsCallbackWhileItRuns) {
    Object& object = box(canvas, "button", {100, 50});
    Button& button = object.add<Button>();
    Clicks& clicks = object.add<Clicks>();
    clicks.button = &button;
    button.clicked.add<&Clicks::replace>(&clicks);
    host.frame();
    driver.tap("button");
    EXPECT_EQ(clicks.clicks, 1);
    driver.tap("button");
    EXPECT_EQ(clicks.clicks, 2);
    button.interactable = false;
    driver.tap("button");
    EXPECT_EQ(clicks.clicks, 2);
}

TEST_F(InterfaceTest, TheEdgeBelowAButtonTakesClicks) {
    Clicks& clicks = box(canvas, "button", {100, 50}).add<Clicks>();
    clicks.object().add<Button>().clicked.add<&Clicks::count>(&clicks);
    host.frame();
    driver.tapAt({667, 375 - 25 - 4});
    EXPECT_EQ(clicks.clicks, 1);
    driver.tapAt({667, 375 - 25 - 7});
    EXPECT_EQ(clicks.clicks, 1);
}

TEST_F(InterfaceTest, QuickClicksAtOnePlaceReachOnlyWhatTheFirstOneMet) {
    const auto button = [this](std::string_view name) -> Clicks& {
        Object& object = box(canvas, name, {200, 50});
        Clicks& clicks = object.add<Clicks>();
        object.add<Button>().clicked.add<&Clicks::count>(&clicks);
        return clicks;
    };
    Clicks &below = button("below"), &above = button("above");
    host.frame();
    const auto click = [this](float x) {
        driver.tapAt({667 + x, 375});
        driver.wait(0.15);
    };
    for (int i = 0; i < 5; ++i) click(0);
    EXPECT_EQ(above.clicks, 5) << "a stepper counts each";
    above.object().setActive(false);
    for (int i = 0; i < 2; ++i) click(3);
    EXPECT_EQ(below.clicks, 0);
    click(60);
    EXPECT_EQ(below.clicks, 1) << "another place was chosen";
    above.object().setActive(true);
    for (int i = 0; i < 4; ++i) click(60);
    EXPECT_EQ(above.clicks, 7) << "whoever goes on clicking gets through";
}

TEST_F(InterfaceTest, APressMissesWhatHasJustComeByItselfButNotWhatFollowsAClick) {
    Clicks& clicks = box(canvas, "answer", {200, 50}).add<Clicks>();
    clicks.object().add<Button>().clicked.add<&Clicks::count>(&clicks);
    const auto clickAfter = [&](double seconds) {
        clicks.object().setActive(false);
        driver.wait(1);
        clicks.object().setActive(true);
        driver.wait(seconds);
        driver.tapAt({667, 375});
        return clicks.clicks;
    };
    EXPECT_EQ(clickAfter(0.2), 0);
    EXPECT_EQ(clickAfter(0.5), 1);
    clicks.object().setActive(false);
    driver.tapAt({100, 100});
    clicks.object().setActive(true);
    driver.tapAt({667, 375});
    EXPECT_EQ(clicks.clicks, 2);

    clicks.object().setActive(false);
    driver.wait(1);
    driver.tapAt({667, 375});
    for (int i = 0; i < 60; ++i) {
        interface().playerWaits();
        host.frame();
    }
    clicks.object().setActive(true);
    driver.tapAt({667, 375});
    EXPECT_EQ(clicks.clicks, 3) << "it was asked for, and no click is that slow";

    clicks.object().setActive(false);
    driver.wait(1);
    clicks.object().setActive(true);
    driver.wait(0.1);
    driver.tapAt({100, 100});
    driver.tapAt({667, 375});
    EXPECT_EQ(clicks.clicks, 3) << "a click brings nothing that was there before";

    clicks.object().setActive(false);
    driver.wait(1);
    driver.tapAt({100, 100});
    driver.wait(0.4);
    clicks.object().setActive(true);
    driver.wait(0.15);
    driver.tapAt({300, 100});
    driver.tapAt({667, 375});
    EXPECT_EQ(clicks.clicks, 4) << "it stays asked for, whatever is clicked first";
}

TEST_F(InterfaceTest, AScreenTakesPressesAtOnceIfAKeyHasOpenedIt) {
    Clicks& clicks = box(canvas, "button", {200, 50}).add<Clicks>();
    Button& button = clicks.object().add<Button>();
    button.clicked.add<&Clicks::count>(&clicks);
    for (const bool isOpenedByKey : {false, true}) {
        driver.wait(1);
        if (isOpenedByKey) interface().clickByKey(button);
        interface().screenComes(0.3);
        driver.wait(0.2);
        driver.tapAt({667, 375});
        EXPECT_EQ(clicks.clicks, isOpenedByKey ? 2 : 0);
    }
}

TEST_F(InterfaceTest, DraggingAListPressesNoButtonAndGlidesBackIntoItsBounds) {
    Object& list = box(canvas, "list", {200, 200});
    ScrollView& view = list.add<ScrollView>();
    Object& content = box(list, "content", {200, 500});
    *content.rect() = {{0, 1}, {1, 1}, {0.5f, 1}, {}, {0, 500}, {}};
    Object& item = box(content, "item", {200, 500});
    Clicks& clicks = item.add<Clicks>();
    item.add<Button>().clicked.add<&Clicks::count>(&clicks);
    view.content = content;
    host.frame();
    EXPECT_FLOAT_EQ(view.normalizedPosition().y, 1);
    driver.dragBy("list", {0, 60});
    EXPECT_EQ(clicks.clicks, 0);
    EXPECT_LT(view.normalizedPosition().y, 0.85f);
    driver.dragBy("list", {0, -400});
    driver.wait(2);
    EXPECT_NEAR(view.normalizedPosition().y, 1, 0.01f);
    view.setNormalizedPosition({0, 0.5f});
    host.frame();
    EXPECT_NEAR(content.rect()->anchoredPosition.y, 150, 1);

    view.wheelTurns(-2);
    host.frame();
    EXPECT_LT(content.rect()->anchoredPosition.y, 210) << "it glides";
    driver.wait(1);
    EXPECT_NEAR(content.rect()->anchoredPosition.y, 270, 1);
    view.wheelTurns(-5);
    driver.wait(1);
    EXPECT_FLOAT_EQ(view.normalizedPosition().y, 0);
}

TEST_F(InterfaceTest, MirroredListsAndSlidersBeginAtTheRight) {
    interface().isRightToLeft = true;
    Object& list = box(canvas, "list", {200, 200}, {0, 100});
    ScrollView& view = list.add<ScrollView>();
    view.horizontal = true;
    view.vertical = false;
    Object& content = box(list, "content", {500, 200});
    *content.rect() = {{0, 0.5f}, {0, 0.5f}, {0, 0.5f}, {}, {500, 200}, {}};
    view.content = content;
    Object& bar = box(canvas, "slider", {200, 40}, {0, -100});
    Slider& slider = bar.add<Slider>();
    Object &fill = box(bar, "fill", {}), &knob = box(bar, "knob", {10, 10});
    fill.rect()->anchorMin = {0, 0};
    slider.fill = fill;
    slider.handle = knob;
    host.frame();
    const auto rightOf = [](const Object& o) { return o.toWorld({o.rect()->box().right(), 0}).x - 667; };
    EXPECT_FLOAT_EQ(view.normalizedPosition().x, 0);
    EXPECT_EQ(rightOf(content), 100) << "its beginning is seen";
    driver.dragBy("list", {-90, 0});
    driver.wait(2);
    EXPECT_FLOAT_EQ(view.normalizedPosition().x, 0) << "pulled back from before its beginning";
    view.inertia = false;
    driver.dragBy("list", {90, 0});
    EXPECT_NEAR(rightOf(content), 190, 1) << "follows the finger";
    EXPECT_NEAR(view.normalizedPosition().x, 0.3f, 0.01f);
    view.setNormalizedPosition({1, 0});
    driver.frames(2);
    EXPECT_EQ(rightOf(content), 400);

    const Vec2 middle = bar.worldPosition();
    interface().input.press(middle + Vec2{50, 0});
    driver.frames(1);
    interface().input.release(middle + Vec2{50, 0});
    driver.frames(2);
    EXPECT_FLOAT_EQ(slider.value(), 0.25f);
    EXPECT_EQ(rightOf(fill), 100);
    EXPECT_EQ(fill.rect()->size.x, 50);
    EXPECT_EQ(knob.worldPosition(), (middle + Vec2{50, 0}));
}

TEST_F(InterfaceTest, AHandleThatReachesBeyondItsSliderCanBeGrabbed) {
    Object& bar = box(canvas, "slider", {200, 40});
    Slider& slider = bar.add<Slider>();
    Object& knob = box(bar, "knob", {60, 60});
    slider.handle = knob;
    for (const float side : {1.f, -1.f}) {
        slider.setValue(side > 0 ? 1.f : 0.f);
        host.frame();
        const Vec2 outerHalf = knob.worldPosition() + Vec2{20 * side, 25};
        interface().input.press(outerHalf);
        driver.frames(1);
        interface().input.move(outerHalf - Vec2{120 * side, 0});
        driver.frames(1);
        interface().input.release(outerHalf - Vec2{120 * side, 0});
        driver.frames(1);
        EXPECT_FLOAT_EQ(slider.value(), 0.5f);
    }
}

TEST_F(InterfaceTest, APressOnATrackBeyondItsSliderCountsAsTheEnd) {
    Object& bar = box(canvas, "slider", {200, 40});
    Slider& slider = bar.add<Slider>();
    slider.track = box(bar, "track", {250, 40});
    for (const float side : {1.f, -1.f}) {
        slider.setValue(0.5f);
        host.frame();
        const Vec2 end = bar.worldPosition() + Vec2{120 * side, 0};
        interface().input.press(end);
        driver.frames(1);
        interface().input.release(end);
        driver.frames(1);
        EXPECT_EQ(slider.value(), side > 0 ? 1 : 0);
    }
}

TEST_F(InterfaceTest, HigherCanvasesMasksAndGroupsDecideWhatIsTouched) {
    box(canvas, "below", {500, 500}).add<Box>();
    Object& above = root.addChild("above");
    above.add<Canvas>().order = 3;
    Object& cover = box(above, "cover", {500, 500});
    cover.add<Box>();
    host.frame();
    const Vec2 middle = interface().screen.size / 2;
    EXPECT_EQ(interface().hitAt(middle), &cover);
    CanvasGroup& group = above.add<CanvasGroup>();
    group.blocksHits = false;
    EXPECT_EQ(interface().hitAt(middle)->name, "below");
    canvas.add<Mask>();
    EXPECT_TRUE(interface().hitAt(middle));
}

}  // namespace
}  // namespace engine
