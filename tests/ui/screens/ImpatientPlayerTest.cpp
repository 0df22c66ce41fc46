#include "app/GameStates.h"
#include "content/platforms/Platforms.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Controls.h"
#include "engine/ui/TextField.h"
#include "events/DecisionNotifications.h"
#include "model/Notification.h"
#include "model/persistence/SaveDataCompany.h"
#include "play/BusyOffice.h"
#include "play/Player.h"
#include "support/HostTest.h"
#include "ui/screens/main/messages/PanelNotifications.h"
#include "ui/screens/main/messages/PanelSideNotifications.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"

namespace Quorvane::KVT {
namespace {

using engine::Key;

// Input that arrives between two steps of a screen: while it fills, edits or leaves.
struct ImpatientPlayerTest : HostTest {
    ImpatientPlayerTest() {
        office.finishStart();
        office.company().cash = 70000;
        office.company().topics = engine::service<Topics>().topics;
    }

    void openConcept() {
        office.manager->transitionToState(GameManagerState::CreateGame);
        driver.wait(0.6);
    }
    engine::Object& closeButton() const {
        return driver.find("PanelDevelopNewGame").find<WidgetButtonClose>()->Button()->object();
    }
    static engine::Vec2 middleOf(const engine::Object& object) {
        return object.toWorld(object.rect()->box().center());
    }
    // The finger lifts in the next frame.
    void beginTap(const engine::Object& object) {
        const engine::Vec2 place = middleOf(object);
        input.press(place);
        driver.frames(1);
        input.release(place);
    }
    const std::string& textOf(std::string_view field) const {
        return driver.find(field).find<engine::TextField>()->text();
    }
    void editNameAtRelease(Player& player) {
        player.makeStages();
        player.waitFor("PanelMain/buttonFinishGame");
        driver.tap("PanelMain/buttonFinishGame");
        player.waitFor("PanelGameComplete/buttonConfirm");
        driver.wait(0.6);
        driver.tap("PanelGameComplete/inputGameName");
    }

    BusyOffice office{host, 1};
    engine::Input& input = engine::interface().input;
};

TEST_F(ImpatientPlayerTest, AFieldEndsItsEditingBeforeTheClickThatTookItsFocus) {
    Player player(host);
    player.startDevelopment("Simulation");
    editNameAtRelease(player);
    driver.type("Last Minute");
    driver.tap("PanelGameComplete/buttonConfirm");
    ASSERT_EQ(office.company().gameLog.size(), 1u);
    EXPECT_EQ(office.company().gameLog.front()->title, "Last Minute");
}

TEST_F(ImpatientPlayerTest, AnOwnNameCanBeCompletedAtTheRelease) {
    Player player(host);
    player.openConcept();
    driver.tap("PanelDevelopNewGame/inputName");
    driver.type("Kites");
    driver.press(Key::Enter);
    player.chooseConcept("Simulation");
    driver.tap("buttonNext");
    driver.wait(0.6);
    player.confirm("PanelDevelopNewGame", "graphics");
    editNameAtRelease(player);
    driver.press(Key::End);
    driver.type(" II");
    driver.tap("PanelGameComplete/buttonConfirm");
    ASSERT_EQ(office.company().gameLog.size(), 1u);
    EXPECT_EQ(office.company().gameLog.front()->title, "Kites II");
}

TEST_F(ImpatientPlayerTest, KeysOfOneFrameApplyInTheirOrderAndNumber) {
    openConcept();
    driver.tap("PanelDevelopNewGame/inputName");
    input.type("Kites!!");
    for (const Key key : {Key::Backspace, Key::Backspace, Key::Home}) input.key(key);
    input.type("Two ");
    input.key(Key::Enter);
    input.type("too late");
    driver.frames(1);
    EXPECT_EQ(textOf("PanelDevelopNewGame/inputName"), "Two Kites");
}

TEST_F(ImpatientPlayerTest, TheBackKeyEndsTheEditingBeforeItLeavesTheScreen) {
    openConcept();
    const std::string preset = textOf("PanelDevelopNewGame/inputName");
    driver.tap("PanelDevelopNewGame/inputName");
    driver.type("Kite");
    driver.press(Key::Back);
    ASSERT_TRUE(Player::isIn(GameStateDevelopNewGame::staticStateName));
    driver.type("s");
    EXPECT_EQ(textOf("PanelDevelopNewGame/inputName"), preset);
    driver.press(Key::Back);
    EXPECT_TRUE(Player::isIn(GameStateMain::staticStateName));
}

TEST_F(ImpatientPlayerTest, WithoutACloseButtonTheBackKeyPressesThatOfTheMainMenu) {
    const auto opensMenu = [this] {
        driver.wait(1);
        driver.press(Key::Back);
        driver.wait(0.6);
        return Player::isIn(GameStateMainMenu::staticStateName);
    };
    Player player(host);
    player.startDevelopment("Simulation");
    player.waitFor("PanelDevelopmentStage/buttonConfirm");
    player.readNotes();
    EXPECT_TRUE(opensMenu());
    driver.press(Key::Back);
    player.waitFor("PanelDevelopmentStage/buttonConfirm");
    GameController::Instance()->ChangeStateNoFade(GameStateBankruptcy::staticStateName);
    EXPECT_TRUE(opensMenu());
}

TEST_F(ImpatientPlayerTest, AScreenThatAskedToLeaveGetsNoMoreKeys) {
    openConcept();
    driver.tap("buttonTopic");
    driver.wait(2);
    beginTap(closeButton());
    driver.press(Key::Back);
    driver.wait(0.6);
    EXPECT_TRUE(Player::isIn(GameStateMain::staticStateName));
    EXPECT_FALSE(office.company().currentGame);
}

TEST_F(ImpatientPlayerTest, AListStopsFillingWhenItsScreenAsksToLeave) {
    for (int frames = 0; frames < 8; ++frames) {  // in one of them the next entry is due as the screen closes
        openConcept();
        driver.tap("buttonGenre");
        driver.frames(frames);
        driver.tap(closeButton());
        driver.wait(1);
        ASSERT_TRUE(Player::isIn(GameStateMain::staticStateName));
    }
}

TEST_F(ImpatientPlayerTest, AListThatClosesUnderTheFingerSpringsBack) {
    office.company().availablePlatforms = engine::service<Platforms>().allPlatforms();  // enough to scroll
    openConcept();
    driver.tap("buttonPlatform");
    driver.wait(1);
    const engine::ScrollView& list = *driver.find("subPanelPlatforms").find<engine::ScrollView>();
    const engine::Vec2 rest = list.content->rect()->anchoredPosition;
    const engine::Vec2 from = middleOf(list.object());
    input.press(from);
    driver.frames(1);
    input.move(from + engine::Vec2{300, -200});
    driver.frames(30);
    ASSERT_NE(list.content->rect()->anchoredPosition, rest);
    driver.press(Key::Back);
    input.release(from);
    driver.wait(0.6);
    driver.tap("buttonPlatform");
    driver.wait(2);
    EXPECT_LT((list.content->rect()->anchoredPosition - rest).length(), 1);
}

TEST_F(ImpatientPlayerTest, TheMenuKnowsFromItsFirstFrameThatAnUnfoundedCompanyCannotBeSaved) {
    office.company().slot = "1";
    GameController::Instance()->ChangeStateNoFade(GameStateMainMenu::staticStateName);
    driver.wait(0.6);
    driver.tap("PanelMainMenu/buttonNew");
    driver.untilSeen("PanelCreateNewCompany");
    Player(host).readNotes();
    driver.press(Key::Back);
    EXPECT_FALSE(driver.find("PanelMainMenu/buttonSave").get<KVTButtonContainer>()->IsInteractable());
}

TEST_F(ImpatientPlayerTest, AFollowUpThatIsClosedAtOnceLeavesTimeRunning) {
    driver.wait(0.6);
    const auto question = std::make_shared<Notification>("A neighbour", "May I borrow the ladder?");
    engine::service<PanelNotifications>().ShowGenericNotification(question, [](int) {
        engine::service<DecisionNotifications>().ShowChoiceFollowUpNotification(
            std::make_shared<Notification>("A neighbour", "Thanks!"));
    });
    driver.untilSeen("PanelNotifications/buttonOnly");
    driver.wait(0.6);
    beginTap(driver.find("PanelNotifications/buttonOnly"));
    for (int i = 0; i < 2; ++i) {  // the first one can still be meant for the typing
        driver.press(Key::Back);
        driver.wait(1);
    }
    ASSERT_FALSE(engine::service<PanelNotifications>().IsNotificationVisible());
    EXPECT_FALSE(office.manager->isGamePaused());
}

// Its OK button would start the clock behind that screen.
TEST_F(ImpatientPlayerTest, ALetterThatIsDueAsAScreenOpensWaitsForTheOffice) {
    driver.wait(0.6);
    const auto letter = std::make_shared<Notification>("A neighbour", "May I borrow the ladder?");
    letter->isMandatory = true;
    engine::service<PanelSideNotifications>().Load({{{letter, office.manager->gameTime - 1000}}, {}});
    GameController::Instance()->ChangeStateNoFade(GameStateMainMenu::staticStateName);
    driver.wait(2);
    ASSERT_FALSE(engine::service<PanelNotifications>().IsNotificationVisible());
    GameController::Instance()->ChangeStateNoFade(GameStateMain::staticStateName);
    driver.untilSeen("PanelNotifications/buttonOnly");
}

}  // namespace
}  // namespace Quorvane::KVT
