/*
 * Builds small scenes from XML and checks the widgets in them. Each test writes its scene through
 * make(), finds the components by type or id, calls them or lets time pass, and looks at the
 * labels, images and objects that result. Time moves a quarter second a frame. Several effects,
 * such as dropping, spawning or expiring, show only after a frame.
 */
#include <gtest/gtest.h>

#include "common/controller/ApplicationStartHelper.h"
#include "common/panels/AbstractUIPanel.h"
#include "common/registerCommon.h"
#include "common/widgets/AbstractWidgetLeaderboard.h"
#include "common/widgets/EffectTrigger.h"
#include "common/widgets/WidgetBars.h"
#include "common/widgets/WidgetFadingInfoMessage.h"
#include "engine/core/Engine.h"
#include "engine/core/Log.h"
#include "engine/host/ComponentList.h"
#include "engine/scene/Scenes.h"
#include "engine/services/Files.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "play/TemporaryFolder.h"

namespace Quorvane::Common {
namespace {

struct Leaderboard : AbstractWidgetLeaderboard {
    void OnClear() override {}
};

struct PlainPanel : AbstractUIPanel {};

struct WidgetsTest : testing::Test {
    // The order matters: the scene files are written first, then the service that reads them is
    // installed, because engine::scenes() returns that service and the types are registered with
    // it. Every type a scene names must be known before the scene is made. Misspelt.xml is written
    // each time, though a single test asks for it.
    engine::Object& make(const char* scene) {
        engine::Files(folder.path).write("Test.xml", scene);
        engine::Files(folder.path)
            .write("Misspelt.xml", R"(<PlainPanel><ignoreLists isWhite="true"/></PlainPanel>)");
        engine.services.instance("Scenes", std::make_shared<engine::Scenes>(folder.path));
        engine::listComponents(engine::scenes().types);
        registerCommon(engine::services(), engine::scenes().types);
        engine::scenes().types.add<Leaderboard>("Leaderboard");
        engine::scenes().types.add<PlainPanel>("PlainPanel");
        return engine::scenes().make("Test", root);
    }
    void passSeconds(int count) {
        // Four frames of 0.25 seconds make one second.
        for (int i = 0; i < count * 4; ++i) engine.frame();
    }

    // Members are destroyed in reverse order, so the folder and the silenced log are still there
    // while the engine shuts down.
    TemporaryFolder folder;
    engine::ReportCapture quiet{[](engine::Severity, const std::string&) {}};
    engine::Engine engine{std::make_unique<engine::SteppedTime>(0.25)};
    engine::Object& root = engine.world.root();
};

// Three entries meet a limit of two, so the empty third one must not get a row.
TEST_F(WidgetsTest, ALeaderboardCopiesItsRowForEachEntry) {
    engine::Object& scene = make(R"(
        <Leaderboard entriesCountMax="2" widgetLeaderboardEntryPrototype="row" leaderboardEntriesRoot="rows">
            <WidgetLeaderboardEntry id="row" textRank="rank" textName="name" textScore="score">
                <Label id="rank"/><Label id="name"/><Label id="score"/>
            </WidgetLeaderboardEntry>
            <Object id="rows"/>
        </Leaderboard>)");
    auto& board = *scene.get<Leaderboard>();
    board.Entries = {LeaderboardEntry::FromIntScore(0, "Ada", 1234567, true),
                     LeaderboardEntry::FromIntScore(-1, "Bob", 1234567, false),
                     {}};
    board.GenerateUI();
    const auto rows = board.leaderboardEntriesRoot->all<WidgetLeaderboardEntry>();
    ASSERT_EQ(rows.size(), 2u);
    // Ranks count from 0 and are shown from 1. The flag at the end of the entry asks for grouped
    // thousands.
    EXPECT_EQ(rows[0]->textRank->text + rows[0]->textName->text + rows[0]->textScore->text, "1Ada1,234,567");
    // The minus is no sign of the score: a rank of -1 is shown as "-", followed by the ungrouped
    // 1234567.
    EXPECT_EQ(rows[1]->textRank->text + rows[1]->textScore->text, "-1234567");
    board.Clear();
    engine.frame();
    EXPECT_TRUE(board.leaderboardEntriesRoot->children().empty());
}

TEST_F(WidgetsTest, BarsShowTheirValues) {
    engine::Object& scene = make(R"(
        <Object>
            <WidgetLifeBar textLife="life" imageLifeBar="bar"><Image id="bar"/><Label id="life"/></WidgetLifeBar>
            <WidgetValueBar textValue="value" imageValueBar="fill"><Image id="fill"/><Label id="value"/></WidgetValueBar>
        </Object>)");
    auto& life = *scene.find<WidgetLifeBar>();
    // Percentages are cut, 45.6 to 45, but a life above zero never shows as 0%: 0.4 becomes 1%.
    const std::pair<float, const char*> lives[] = {{0.004f, "1%"}, {0, "0%"}, {0.456f, "45%"}, {1, "100%"}};
    for (const auto& [value, text] : lives) {
        life.SetLife(value, "%");
        EXPECT_EQ(life.textLife->text, text);
    }
    auto& bar = *scene.find<WidgetValueBar>();
    bar.SetValue(0.1f, 1);
    EXPECT_EQ(bar.textValue->text, "0.1");
    // A value beyond the maximum is cut to it, in the text as well as in the fill.
    bar.SetValue(12, 10);
    EXPECT_EQ(bar.textValue->text, "10");
    EXPECT_EQ(bar.imageValueBar->amount, 1);
}

TEST_F(WidgetsTest, AMessageRisesFadesAndGoes) {
    engine::Object& message = make(R"(
        <WidgetFadingInfoMessage textInfo="text"><Label id="text"/></WidgetFadingInfoMessage>)");
    passSeconds(1);
    // Halfway through its two seconds the message has risen by 25 and lost half its opacity; after
    // the second one it removes itself from the root.
    EXPECT_FLOAT_EQ(message.transform.position.y, 25);
    EXPECT_FLOAT_EQ(message.find<engine::Label>()->color.a, 0.5f);
    passSeconds(1);
    EXPECT_EQ(root.children().size(), 0u);
}

TEST_F(WidgetsTest, EffectsShowForTheirTime) {
    engine::Object& scene = make(R"(
        <Object>
            <EffectTrigger id="copied" timeActive="2" destroyAfterLifetime="true"/>
            <EffectTrigger id="shown" effectTriggerType="ShowObject" timeActive="2"/>
        </Object>)");
    engine::Object &copied = *scene.findPath("copied"), &shown = *scene.findPath("shown");
    EXPECT_FALSE(copied.isActive());
    // A Ref turns empty when its object is destroyed, which lets the test see the copy go without
    // touching freed memory.
    const engine::Ref<engine::Object> copy =
        EffectTrigger::TriggerManual(copied.get<EffectTrigger>(), {3, 4});
    // ShowObject switches on the object itself and makes no copy, so there is nothing to return.
    EXPECT_EQ(EffectTrigger::TriggerManual(shown.get<EffectTrigger>(), engine::Vec2()), nullptr);
    ASSERT_TRUE(copy && copy->isActive());
    EXPECT_EQ(copy->worldPosition(), engine::Vec2(3, 4));
    EXPECT_TRUE(shown.isActive());
    passSeconds(2);
    EXPECT_FALSE(copy);
    // The trigger that was copied stays inactive throughout; only its copy was shown.
    EXPECT_FALSE(shown.isActive() || copied.isActive());
    EXPECT_EQ(EffectTrigger::TriggerManual(nullptr, engine::Vec2()), nullptr);
}

TEST_F(WidgetsTest, SceneFilesFillLists) {
    engine::Object& scene = make(R"(
        <EffectTriggerAnimatorConfig ApplicationStartHelper.templatesToInstantiate="One, Two">
            <configs animationEventMethod="hit" effectTrigger="spark"/>
            <EffectTrigger id="spark"/>
            <configs animationEventMethod="land" effectTrigger="dust"/>
            <EffectTrigger id="dust"/>
        </EffectTriggerAnimatorConfig>)");
    const auto& effects = *scene.get<EffectTriggerAnimatorConfig>();
    // The configs elements become entries of the list and not children, so just the two triggers
    // count. Each entry names a trigger that stands further down, so ids must resolve forwards
    // too.
    EXPECT_EQ(scene.children().size(), 2u);
    EXPECT_EQ(effects.GetEffectFromList(0)->object().name, "spark");
    EXPECT_EQ(effects.GetEffectFromAnimationEvent("land")->object().name, "dust");
    // The dotted attribute brings a second component to the same object, and its text is split at
    // the comma without keeping the blank.
    EXPECT_EQ(scene.get<ApplicationStartHelper>()->templatesToInstantiate,
              (std::vector<std::string>{"One", "Two"}));
}

TEST_F(WidgetsTest, APanelDropsWhatIsNotForThisBuild) {
    engine::Object& scene = make(R"(
        <Object>
            <BuildInfo buildConfiguration="demo"/>
            <PlainPanel id="panel">
                <ignoreLists buildConfiguration="full;demo" isWhiteList="true" objects="play"/>
                <ignoreLists buildConfiguration="demo" objects="shop, editor"/>
                <Object id="shop"/><Object id="play"/><Object id="editor"/>
            </PlainPanel>
        </Object>)");
    // The panel sorts out its children during this frame. The build "demo" matches one name of the
    // first list, which keeps "play", and the second list, which drops "shop" and "editor".
    engine.frame();
    ASSERT_EQ(scene.findPath("panel")->children().size(), 1u);
    EXPECT_TRUE(scene.findPath("panel/play"));
    // An unknown attribute, isWhite for isWhiteList, must stop the loading; passed over, it would
    // turn a white list into its opposite.
    EXPECT_THROW(engine::scenes().make("Misspelt", root), engine::SceneError);
}

TEST_F(WidgetsTest, ADestroyedObjectLeavesACopyOfAnother) {
    engine::Object& scene = make(R"(
        <Object><SpawnObjectOnDestroy id="crate" at="5, 6" goToSpawn="coins"/><Object id="coins"/></Object>)");
    scene.findPath("crate")->destroy();
    engine.frame();
    // The scene itself and the copy: it hangs on the root, not beside the crate, and takes the
    // crate's place at 5, 6.
    ASSERT_EQ(root.children().size(), 2u);
    EXPECT_EQ(root.children().back()->name, "coins");
    EXPECT_EQ(root.children().back()->worldPosition(), engine::Vec2(5, 6));
}

}  // namespace
}  // namespace Quorvane::Common
