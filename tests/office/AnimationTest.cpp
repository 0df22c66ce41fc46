/*
 * Checks the bitmap animations from the raw sheet data up to the composed figures of the staff. A
 * sheet turns frame ranges into named animations, an animation steps through them by game time,
 * and a composite drives several layers with one storyboard and reports the end of each part. The
 * factory then picks the layers for an activity, a direction and a look. Time only passes when a
 * test sets the manager's game time and ticks. The last test covers the monitor texts, which grow
 * with the frame shown next to them.
 */
#include "app/GameConfig.h"
#include "engine/services/Assets.h"
#include "office/sprites/BitmapAnimationFactory.h"
#include "office/sprites/CompositeBitmapAnimation.h"
#include "office/sprites/SpriteAnimation.h"
#include "office/stage/ScreenTextAnimation.h"
#include "support/OfficeFixture.h"

namespace Quorvane::KVT {
namespace {

using Frames = std::vector<int>;
using StoryBoard = AbstractBitmapAnimation::StoryBoard;

// Builds a sheet with a single layer whose sprites are numbered from 0. The four ranges stand for
// all, start, loop and end in this order, and an empty range creates no animation. The folder name
// matters too, because it decides whether frames are halved.
BitmapAnimationData sheetOf(int sprites, BitmapAnimationData::Animations animations, int rate = 12,
                            const std::string& folder = "1-typing-front") {
    BitmapAnimationData data;
    data.fieldName = data.baseImage = "figure";
    data.tokenPairs = {{folder, "figure"}};
    data.animations = std::move(animations);
    data.targetFPS = {rate, rate, rate, rate};
    data.spriteAnimationData.resize(1);
    for (int i = 0; i < sprites; ++i) data.spriteAnimationData[0].sprites.push_back(i);
    return data;
}

TEST(SpriteSheetTest, TurnsRangesIntoFrames) {
    const struct {
        Frames range;
        const char* folder;
        Frames frames;
        bool loops;
    } cases[] = {
        {{0, 9}, "7-notepad-back", {0, 1, 2, 3, 4, 5, 6, 7, 8, 9}, true},
        {{0, 9}, "1-typing-front", {0, 0, 1, 1, 2, 2, 3, 3, 4, 4}, true},
        {{0, 9, 42}, "lab", {0, 0, 1, 1, 2, 2, 3, 3, 4, 4}, true},
        {{9, 6}, "lab", {4, 4, 3, 3}, true},
        {{-3, -1}, "lab", {-1, -1, 0}, true},
        {{5}, "lab", {5}, false},
        {{4, 4}, "lab", {2}, false},
        {{4, 5}, "lab", {2, 2}, true},
    };
    // Only the notepad folder keeps its frame numbers. Elsewhere each number is divided by two
    // towards zero, so 0 to 9 shows every picture twice and -3 to -1 becomes -1, -1, 0. A range
    // with a single value is taken as it is. An animation loops if its range covers more than one
    // frame before halving: 4 to 5 loops although both give picture 2. A third value in the range
    // is ignored.
    for (const auto& c : cases) {
        const SpriteSheet sheet(sheetOf(10, {{}, {}, c.range, {}}, 12, c.folder));
        ASSERT_EQ(sheet.animations().size(), 1u);
        EXPECT_EQ(sheet.getAnimation("loop")->frames, c.frames);
        EXPECT_EQ(sheet.getAnimation("loop")->next, c.loops ? "loop" : "");
        EXPECT_FALSE(sheet.getAnimation("start"));
    }
}

struct BitmapAnimationTest : AnimationTest {
    void tickAt(AbstractBitmapAnimation& animation, double time) {
        manager->gameTime = time;
        animation.Tick();
    }
};

TEST_F(BitmapAnimationTest, StepsWithGameTime) {
    const BitmapAnimationData data = sheetOf(100, {{}, {}, {0, 99}, {}}, 12, "7-notepad-back");
    // At 12 frames a second a step takes about 83 milliseconds, so 200 are two steps with 33 left
    // over. That rest is dropped: at 270 only 70 have passed since the last step, and the frame
    // stays 2. Half the speed doubles the step to 167, fire shortens it to 50 or less, and a speed
    // of 0 behaves like 1.
    const struct {
        double speed;
        bool onFire;
        std::vector<double> ticks;
        int frame;
    } cases[] = {
        {1, false, {200}, 2},
        {1, false, {50}, 0},
        {1, false, {50, 100}, 1},        // what was too short for a step counts on
        {1, false, {200, 240, 270}, 2},  // what a step left over doesn't
        {1, true, {50}, 1},
        {0, false, {200}, 2},
        {0.5, false, {200}, 1},
    };
    for (const auto& c : cases) {
        BitmapAnimationX animation(data, 0, c.speed);
        animation.gotoAndPlay("loop");
        animation.setOnFire(c.onFire);
        // The first tick only sets the time from which the following ones are measured.
        tickAt(animation, 0);
        for (const double time : c.ticks) tickAt(animation, time);
        EXPECT_EQ(animation.currentFrame(), c.frame) << c.speed << " " << c.ticks.size();
    }
}

TEST_F(BitmapAnimationTest, TakesNoBurstOfStepsAfterAPause) {
    BitmapAnimationX animation(sheetOf(100, {{}, {}, {0, 99}, {}}, 12, "7-notepad-back"), 0);
    animation.gotoAndStop("loop");
    tickAt(animation, 0);
    // The paused animation still takes note of the time. After the pause only the 90 milliseconds
    // since this tick count, which is one step and not sixty.
    tickAt(animation, 5000);
    animation.setPaused(false);
    tickAt(animation, 5090);
    EXPECT_EQ(animation.currentFrame(), 1);
}

TEST_F(BitmapAnimationTest, TellsTheOwnerWhenAStoryboardIsOver) {
    const BitmapAnimationData data = sheetOf(10, {{3}, {0, 3}, {4, 7}, {3, 0}}, 10, "7-notepad-back");
    const struct {
        StoryBoard board;
        std::vector<std::string> ended;  // within 20 steps
        int frame;
    } cases[] = {
        {{"start", "loop"}, {"loop", "loop", "loop", "loop"}, 4},
        {{"loop"}, {"loop", "loop", "loop", "loop", "loop"}, 4},
        {{"end", "#stop"}, {"end"}, 0},
        {{"all"}, {"all"}, 3},
        {{}, {}, -1},
    };
    for (const auto& c : cases) {
        CompositeBitmapAnimation figure;
        for (int i = 0; i < 5; ++i) figure.addAnimation(std::make_unique<BitmapAnimationX>(data, 0));
        figure.setAlpha(1);
        std::vector<std::string> ended;
        figure.onAnimationEnded = [&](const BitmapAnimationX& layer, const std::string& name) {
            // All five layers reach the end at the same tick, but the first one speaks for the
            // figure. Otherwise the owner would react five times to one end.
            EXPECT_EQ(&layer, figure.layers()[0].get());
            ended.push_back(name);
        };
        figure.playStoryBoard(c.board);
        // The small surplus over 100 milliseconds keeps rounding from making a step fall just
        // short.
        for (int i = 0; i <= 20; ++i) tickAt(figure, i * 100.001);
        figure.draw();
        EXPECT_EQ(ended, c.ended);
        for (const auto& layer : figure.layers()) EXPECT_EQ(layer->currentFrame(), c.frame);
    }
}

TEST_F(BitmapAnimationTest, LoadsOnlyWhatItsSheetHas) {
    const BitmapAnimationData data = sheetOf(10, {{}, {0, 3}, {4, 7}, {}}, 10, "7-notepad-back");
    const struct {
        BitmapAnimationSaveState saved;
        std::string animation;
        int frame;
        std::optional<StoryBoard> board;
    } cases[] = {
        {{0.5, "start", 2, false, StoryBoard{"start", "loop"}}, "start", 2, StoryBoard{"start", "loop"}},
        {{1, "typing", 2, false, StoryBoard{"#stop"}}, "loop", 0, StoryBoard{"loop"}},
        {{1, "", 0, true, {}}, "", 0, {}},
        {{1, "loop", -7, true, StoryBoard{}}, "loop", 0, StoryBoard{}},
    };
    for (const auto& c : cases) {
        CompositeBitmapAnimation figure;
        figure.addAnimation(std::make_unique<BitmapAnimationX>(data, 0));
        figure.loadState(c.saved);
        const BitmapAnimationSaveState again = figure.saveState();
        EXPECT_EQ(again.currentAnimation, c.animation);
        EXPECT_EQ(again.currentFrame, c.frame);
        EXPECT_EQ(again.storyBoard, c.board);
        EXPECT_EQ(again.paused, c.saved.paused);
        EXPECT_EQ(again.alpha, c.saved.alpha);
    }
}

TEST_F(BitmapAnimationTest, StacksLayersByTheirPlaceAmongAllSiblings) {
    BitmapAnimationData data = sheetOf(1, {{0}, {}, {}, {}});
    data.spriteAnimationData.resize(3, data.spriteAnimationData[0]);
    engine::Object& parent = root.addChild("member");
    parent.addChild("name");
    parent.addChild("light");
    SpriteSheetX sheet(data, 2000);
    sheet.SetParent(parent);
    std::vector<int> orders;
    for (const auto* layer : parent.all<SpriteAnimation>()) orders.push_back(layer->order);
    // The two children added before take the places 0 and 1, so the three layers begin at place 2
    // on top of the base order of 2000.
    EXPECT_EQ(orders, (std::vector{2002, 2003, 2004}));
}

struct AnimationFactoryTest : AnimationTest {
    AnimationFactoryTest() {
        host.engine.services.instance("AnimationSpriteSheets",
                                      std::make_shared<AnimationSpriteSheets>(engine::Assets()));
        auto& config = root.addChild("config").add<GameConfig>();
        // The scene owns the component. The pointer is built on an empty owner, so it only refers
        // to the component and won't delete it when the services let go.
        host.engine.services.instance("GameConfig",
                                      std::shared_ptr<GameConfig>(std::shared_ptr<void>(), &config));
    }
    BitmapAnimationFactory factory;
};

TEST_F(AnimationFactoryTest, DressesTheStaff) {
    using enum CharacterOrientation;
    const struct {
        const char* activity;
        CharacterOrientation facing;
        int body, head;
        std::string sheets;
    } cases[] = {
        {"thinking", SE, 3, 7,
         "thinkingFrontC1_chair thinkingFrontC1_pants thinkingFrontC5_hand thinkingFrontC3_body "
         "thinkingFrontC7_head "},
        {"idle", NW, 0, 10,
         "idleBackC1_chair idleBackC9_pants idleBackC10_hand idleBackC1_body idleBackC10_head "},
        {"typing", NW, 9, 4,
         "typingBackC1_chair typingBackC1_pants typingBackC4_hand typingBackC9_body typingBackC4_head "},
        {"notepad", SE, 1, 6,
         "notepadFrontC1_chair notepadFrontC1_pants notepadFrontC1_hand notepadFrontC1_body "
         "notepadFrontC6_head "},
        {"notepad", NW, 99, -1,
         "notepadBackC1_chair notepadBackC1_pants notepadBackC1_hand notepadBackC1_body notepadBackC1_head "},
    };
    for (const auto& c : cases) {
        const auto figure = factory.createActivity(c.activity, 1, c.facing, c.body, c.head);
        std::string sheets;
        for (const auto& layer : figure->layers()) sheets += layer->sheet().Data().fieldName + " ";
        EXPECT_EQ(sheets, c.sheets);
    }
}

// All combinations exist and keep step.
TEST_F(AnimationFactoryTest, FindsEverySheetOfTheStaff) {
    const auto& sheets = host.engine.services.get<AnimationSpriteSheets>();
    EXPECT_EQ(sheets.Count(), 306);
// Calls every accessor in the sheet list and compares the name stored in its data, which reveals
// an accessor that returns the wrong sheet.
#define HAS_ITS_NAME(name) EXPECT_EQ(sheets.name().fieldName, #name);
    OFFICE_SHEETS(HAS_ITS_NAME)
#undef HAS_ITS_NAME
    for (const char* activity : {"thinking", "typing", "idle", "notepad"})
        for (const auto facing : {CharacterOrientation::NW, CharacterOrientation::SE})
            for (int look = 1; look <= 12; ++look) {
                const auto figure = factory.createActivity(activity, 1, facing, look, look);
                const SpriteSheetX& first = figure->layers()[0]->sheet();
                for (const auto& layer : figure->layers())
                    for (const char* name : {"start", "loop", "end"}) {
                        const SpriteSheetAnimation* animation = layer->sheet().getAnimation(name);
                        ASSERT_TRUE(animation) << layer->sheet().Data().fieldName << " " << name;
                        // The first layer is the measure for all others. A layer with other frames
                        // or another rate would drift away from the figure it belongs to.
                        EXPECT_EQ(animation->frames, first.getAnimation(name)->frames);
                        EXPECT_EQ(animation->rate, first.getAnimation(name)->rate);
                        EXPECT_GT(animation->rate, 0);
                        // Frames are indices into the sheet, so the highest one has to stay below
                        // the number of frames.
                        EXPECT_LT(std::ranges::max(animation->frames), layer->sheet().getNumFrames());
                    }
            }
    EXPECT_TRUE(reports.empty()) << reports.front();
}

TEST_F(BitmapAnimationTest, MonitorTextsGrowWithTheirPicture) {
    auto& text = root.addChild("text").add<ScreenTextAnimation>();
    OfficeData::Screen screen;
    screen.lines.resize(2);
    for (auto& line : screen.lines) line.text = "twenty letters here.";
    text.Initialize(screen, 10);
    // Twenty letters over ten frames make two letters a frame. When the picture starts again at 0,
    // the text keeps its 18 letters and grows on from there, so frame 4 shows 18 + 8 = 26. The end
    // is cut at the 40 letters of both lines. Once everything is shown, the next step begins anew:
    // from frame 3 to 6 makes 6 letters.
    const std::pair<int, int> shown[] = {{0, 0},  {1, 2},  {5, 10}, {5, 10}, {9, 18}, {0, 18},
                                         {4, 26}, {9, 36}, {0, 36}, {3, 40}, {6, 6}};
    for (const auto& [frame, letters] : shown) {
        text.ShowFrame(frame);
        EXPECT_EQ(text.VisibleCharacters(), letters) << frame;
    }
}

}  // namespace
}  // namespace Quorvane::KVT
