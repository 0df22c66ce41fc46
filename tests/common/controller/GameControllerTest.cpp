#include <gtest/gtest.h>

#include "common/controller/AbstractGameController.h"
#include "common/fsm/AbstractFSMState.h"
#include "common/fsm/FSMSystem.h"
#include "common/localisation/Loca.h"
#include "common/localisation/TextLocalizer.h"
#include "common/panels/AbstractUIPanel.h"
#include "common/registerCommon.h"
#include "engine/core/Engine.h"
#include "engine/scene/Scenes.h"
#include "engine/services/Assets.h"
#include "engine/services/Files.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "play/TemporaryFolder.h"

namespace Quorvane::Common {
namespace {

struct FirstPanel : AbstractUIPanel {};
struct SecondPanel : AbstractUIPanel {};

struct PlainState : AbstractFSMState {
    using AbstractFSMState::AbstractFSMState;
    void OnInitialize() override {}
    void OnEnter(const std::any&) override {}
    void OnLeave() override {}
};

struct TestController : AbstractGameController {
    std::string StartupGameState() const override { return "second"; }
    void awake() override {
        supportedLanguages = {ExtendedSystemLanguage::English, ExtendedSystemLanguage::German,
                              ExtendedSystemLanguage::Arabic};
        AbstractGameController::awake();
    }
    void start() override {}
};

struct GameControllerTest : testing::Test {
    GameControllerTest() {
        const auto assets = std::make_shared<engine::Assets>(std::vector{folder.path});
        engine.services.instance("Assets", assets);
        engine.services.instance("Files", std::make_shared<engine::Files>(folder.path));
        engine.services.single<engine::Interface>("Interface");
        write("english", "Yes");
        write("german", "Ja");
        write("arabic", "نعم");
        controller = &root.addChild("controller").add<TestController>();
    }
    void write(const std::string& language, const std::string& yes) {
        engine::Files(folder.path)
            .write("languages/translations_" + language + ".txt",
                   R"({"locaVersion":7,"locaData":{"Yes":{"localizedText":")" + yes + R"("}}})");
    }
    engine::Label& label(const std::string& text, bool fixesAlignment = false) {
        engine::Object& object = root.addChild(text);
        object.makeRect();
        object.setActive(false);
        auto& added = object.add<engine::Label>();
        added.text = text;
        auto& localizer = object.add<TextLocalizerEngineUI>();
        localizer.locaCode = text;
        localizer.fixAlignmentIfRtl = fixesAlignment;
        object.setActive(true);
        return added;
    }
    bool reported(std::string_view text) const {
        return std::ranges::any_of(reports, [&](const auto& line) { return line.find(text) != line.npos; });
    }

    TemporaryFolder folder;
    std::vector<std::string> reports;
    engine::ReportCapture capture{
        [this](engine::Severity, const std::string& text) { reports.push_back(text); }};
    PlainState first{"first"}, second{"second"};
    engine::Engine engine{std::make_unique<engine::SteppedTime>(0.25)};
    engine::Object& root = engine.world.root();
    TestController* controller = nullptr;
};

TEST_F(GameControllerTest, BindsThePanelsOfTheScenesToTheStates) {
    auto& firstPanel = root.addChild("one").add<FirstPanel>();
    controller->AddPanelToAllStates(typeid(SecondPanel));
    controller->RegisterGameStateWithPanels(first, {typeid(FirstPanel)});
    controller->RegisterGameStateWithPanels(second, {});
    controller->AddPanelToAllStates(typeid(FirstPanel));
    controller->AddPanelToState(second, typeid(SecondPanel));
    EXPECT_EQ(controller->GetUIPanel<FirstPanel>(), nullptr);
    controller->AbstractGameController::start();
    EXPECT_EQ(controller->GetUIPanel<FirstPanel>(), &firstPanel);
    EXPECT_EQ(first.MultiPanelDeclarations.size(), 2u);
    EXPECT_EQ(second.MultiPanelDeclarations.size(), 1u);
    EXPECT_TRUE(reported("SecondPanel in allPanels. GameState: second"));
    engine.frame();
    EXPECT_EQ(controller->FsmSystem()->CurrentStateName(), "second");
}

TEST_F(GameControllerTest, ChangesEveryVisibleTextWithTheLanguage) {
    engine::Label& yes = label("Yes");
    engine::Label& unknown = label("Never translated");
    controller->SetLanguage("DE-at");
    EXPECT_EQ(controller->Locale, "de-at");
    EXPECT_EQ(yes.text, "Ja");
    EXPECT_EQ(unknown.text, "Never translated");
    EXPECT_EQ(label("Yes").text, "Ja") << "made later";
    yes.object().destroy();
    engine.frame();
    controller->SetLanguage("x");
    EXPECT_EQ(controller->Locale, "en-US");
    EXPECT_EQ(Loca::Get("Yes"), "Yes");
}

TEST_F(GameControllerTest, TranslatesTheLabelsOfSceneFilesUntilCodeWritesThem) {
    engine::Files(folder.path)
        .write("Answers.xml", R"(<Object><Label id="a" text="Yes"/><Label id="b" text="Yes"/></Object>)");
    engine::Scenes scenes(folder.path);
    registerCommon(engine::services(), scenes.types);
    const engine::Object& answers = scenes.make("Answers", root);
    auto* written = answers.findPath("b")->get<engine::Label>();
    SetTranslatedText(*written, "7 %");
    controller->SetLanguage("de");
    EXPECT_EQ(answers.findPath("a")->get<engine::Label>()->text, "Ja");
    EXPECT_EQ(written->text, "7 %");
}

TEST_F(GameControllerTest, NeverTakesATextWrittenByCodeForAKey) {
    engine::Files(folder.path).write("Name.xml", R"(<Label active="false" />)");
    engine::Scenes scenes(folder.path);
    registerCommon(engine::services(), scenes.types);
    auto& name = scenes.make<engine::Label>("Name", root);
    controller->SetLanguage("de");
    name.text = "Yes";
    name.object().setActive(true);
    EXPECT_EQ(name.text, "Yes");
}

TEST_F(GameControllerTest, MirrorsLabelsOnlyWhileTheLanguageRunsFromTheRight) {
    engine::Label& yes = label("Yes", true);
    yes.object().setActive(false);
    controller->SetLanguage("ar");
    yes.object().setActive(true);
    SetTranslatedText(yes, "1");
    EXPECT_EQ(yes.align, engine::Align::UpperRight);
    yes.object().setActive(false);
    controller->SetLanguage("en");
    yes.object().setActive(true);
    SetTranslatedText(yes, "2");
    EXPECT_EQ(yes.align, engine::Align::UpperLeft);
}

TEST_F(GameControllerTest, TranslatedTextsRestoreTheFirstAlignment) {
    engine::Label& score = label("Yes");
    score.align = engine::Align::UpperRight;
    SetTranslatedText(score, "1");
    score.align = engine::Align::LowerLeft;
    SetTranslatedText(score, "2");
    EXPECT_EQ(score.align, engine::Align::UpperRight);
    EXPECT_EQ(score.text, "2");
}

TEST_F(GameControllerTest, CallsBackLater) {
    std::string calls;
    const auto call = [&](char name) { return [&calls, name] { calls += name; }; };
    bool isReady = false;
    AbstractGameController::InvokeDelayedByFrames(call('a'), 0);
    AbstractGameController::InvokeDelayedBySeconds(call('b'), -1);
    AbstractGameController::InvokeDelayedBySecondsRealTime(call('c'), 0);
    AbstractGameController::InvokeDelayedByCondition(call('d'), {}, 0);
    EXPECT_EQ(calls, "abcd");
    AbstractGameController::InvokeDelayedByFrames(call('1'), 1);
    AbstractGameController::InvokeDelayedBySeconds(call('3'), 0.75f);
    AbstractGameController::InvokeDelayedBySecondsRealTime(call('2'), 0.5f);
    AbstractGameController::InvokeDelayedByCondition(
        call('4'), [&] { return isReady; }, 0);
    for (const char* expected : {"abcd1", "abcd12", "abcd123", "abcd123"}) {
        engine.frame();
        EXPECT_EQ(calls, expected);
    }
    isReady = true;
    engine.frame();
    EXPECT_EQ(calls, "abcd1234");
    AbstractGameController::InvokeDelayedByFrames({}, 0);
    EXPECT_TRUE(reported("Callback was null"));
}

TEST_F(GameControllerTest, SavesAScreenshotAtTheTouchOfAKey) {
    std::filesystem::path saved;
    controller->saveScreenshot = [&](const auto& file, int) { saved = file; };
    engine::interface().input.key(engine::Key::F9);
    engine::interface().input.beginFrame();
    engine.frame();
    EXPECT_EQ(saved.parent_path(), folder.path);
    EXPECT_EQ(saved.extension(), ".png");
    EXPECT_EQ(saved.stem().string().size(), 18u) << saved;
}

}  // namespace
}  // namespace Quorvane::Common
