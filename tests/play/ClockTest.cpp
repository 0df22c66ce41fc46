#include "app/GameStates.h"
#include "content/Knowledge.h"
#include "events/DecisionNotifications.h"
#include "model/Draft.h"
#include "model/KnowledgeType.h"
#include "model/persistence/SaveDataCompany.h"
#include "play/BusyOffice.h"
#include "support/HostTest.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/main/messages/PanelNotifications.h"
#include "ui/screens/main/messages/PanelSideNotifications.h"
#include "ui/screens/main/messages/PanelTutorial.h"
#include "ui/screens/main/office/PanelMain.h"
#include "ui/toolkit/panels/PanelPromptYesNo.h"

namespace Quorvane::KVT {
namespace {

// When the company's time runs.
struct ClockTest : HostTest {
    ClockTest() {
        office.finishStart();
        office.company().maxStaff = 5;
        driver.wait(1);
    }
    static bool isIn(std::string_view state) {
        return GameController::Instance()->FsmSystem()->CurrentStateName() == state;
    }
    static void change(std::string_view state) { GameController::Instance()->ChangeStateNoFade(state); }
    bool isRunning() {
        const double before = time();
        driver.frames(30);
        return time() != before;
    }
    double time() const { return office.manager->gameTime; }
    void spawn(const std::string& header) {
        side->Spawn(write({.header = header, .text = "A text.", .isMandatory = true}));
    }
    void untilLetterGrows() {
        driver.until("a letter opens", [this] { return side->IsNotificationPending(); });
    }

    BusyOffice office{host, 2, 3};
    engine::Inject<PanelMain> main;
    engine::Inject<PanelNotifications> dialog;
    engine::Inject<PanelSideNotifications> side;
    engine::Inject<PanelPromptYesNo> question;
    engine::Inject<PanelTutorial> lesson;
    engine::Inject<UI> ui;
};

TEST_F(ClockTest, StandsStillWhileAnythingIsOpen) {
    struct Case {
        const char* what;
        std::function<void()> open, close;
    };
    const auto letter = write({.header = "Letter", .text = "A text."});
    const Case cases[] = {
        {"a letter", [&] { dialog->ShowGenericNotification(letter, [](int) {}); },
         [&] { dialog->Dismiss(letter); }},
        {"a lesson", [&] { lesson->ShowMessage({letter}); }, [&] { lesson->Dismiss(); }},
        {"a question",
         [&] {
             question->ShowNotification(
                 "", "Yes?", "", [] {}, [] {}, true);
         },
         [&] { question->Dismiss(); }},
        {"the menu",
         [&] {
             main->OnClick({667, 480});
         },
         [&] { main->CloseContextMenuIfOpen(); }},
        {"the loading screen", [&] { ui->fadeInTransitionOverlay(); },
         [&] { ui->fadeOutTransitionOverlay(); }},
        {"another screen", [&] { change(GameStateMainMenu::staticStateName); },
         [&] { change(GameStateMain::staticStateName); }},
    };
    for (const auto& [what, open, close] : cases) {
        open();
        driver.frames(3);
        EXPECT_FALSE(isRunning()) << what;
        close();
        driver.frames(5);
        EXPECT_TRUE(isRunning()) << what;
    }
}

TEST_F(ClockTest, TheStatusBarIsRightWhileTimeStandsStill) {
    office.manager->pause(true);
    office.company().cash = 297000;
    driver.frames(2);
    EXPECT_TRUE(driver.seekText("297K"));
}

TEST_F(ClockTest, TheOfficeMovesSmoothlyAfterALessonThatCameWithIt) {
    const int smooth = host.engine.targetFrameRate;
    change(GameStateMainMenu::staticStateName);
    driver.frames(5);
    lesson->ShowMessage({write({.header = "Lesson", .text = "A text."})});
    change(GameStateMain::staticStateName);
    driver.frames(5);
    lesson->Dismiss();
    driver.frames(2);
    EXPECT_EQ(host.engine.targetFrameRate, smooth);
}

TEST_F(ClockTest, ALetterOnItsWayKeepsTheScreensClosed) {
    office.visuals->refreshHiringButtons();
    driver.wait(1);
    const engine::Vec2 hiring = driver.find("PanelGameEvents/buttonFillPosition").worldPosition();
    spawn("Letter");
    untilLetterGrows();
    driver.tapAt(hiring);
    driver.untilSeen("PanelNotifications/buttonOnly");
    EXPECT_TRUE(isIn(GameStateMain::staticStateName));
}

TEST_F(ClockTest, AnOfficeMoveThatEndsBehindALetterLeavesItInPeace) {
    office.visuals->nextLevel();
    dialog->ShowGenericNotification(write({.header = "Letter", .text = "A text."}), [](int) {});
    driver.wait(5);
    EXPECT_FALSE(isRunning());
}

// A search that somebody has paid for was lost when its screen opened under the answer to another question.
TEST_F(ClockTest, NoScreenOpensUnderAFollowUp) {
    office.company().notifications.push_back(
        write({.header = std::string(Notification::tagHireStaff), .weeks = 0.1}));
    const auto thanks = write({.header = "A neighbour", .text = "Thanks!"});
    dialog->ShowGenericNotification(write({.header = "A neighbour", .text = "May I?"}), [&](int) {
        engine::service<DecisionNotifications>().ShowChoiceFollowUpNotification(thanks);
    });
    driver.untilSeen("PanelNotifications/buttonOnly");
    driver.wait(0.6);
    const double asked = time();
    driver.tap("PanelNotifications/buttonOnly");
    driver.wait(2);
    EXPECT_TRUE(isIn(GameStateMain::staticStateName));
    EXPECT_EQ(time(), asked);
}

// After a load the applicants are due again, and a letter may come first.
TEST_F(ClockTest, AnInterviewIsOverBeforeTheApplicantsCome) {
    office.developGame();
    Company& company = office.company();
    auto& search = office.manager->uiSettings.findStaffData;
    search.emplace().seed = 7;
    company.activeNotifications.push_back(write({.header = std::string(Notification::tagHireStaff)}));
    const DecisionEvents& events = engine::service<DecisionNotifications>();
    ui->showGenericNotification(events.gameinterview->getNotification(company, nullptr), {});
    const auto haveCome = [&] {
        const bool isScreenOpen = !isIn(GameStateMain::staticStateName);
        EXPECT_FALSE(isScreenOpen && dialog->IsNotificationVisible());
        return isScreenOpen;
    };
    office.readUntil("the applicants", haveCome, 60);
    EXPECT_TRUE(isIn(GameStateHireStaff::staticStateName));
    driver.wait(1);
    EXPECT_TRUE(search && search->seed == 7) << "they are the same people";
}

TEST_F(ClockTest, TheBanksOfferIsReadBeforeTheCompanyIsBankrupt) {
    Company& company = office.company();
    company.flags.lvl2BankruptWarning = true;
    company.cash = -250000;
    office.manager->checkGameOver();
    ASSERT_GT(company.flags.bailoutAmount, 0);
    office.manager->checkGameOver();
    driver.frames(3);
    EXPECT_TRUE(isIn(GameStateMain::staticStateName));
}

// The founder says "Continue" before the first lesson has opened.
TEST_F(ClockTest, StandsStillDuringTheFirstLessonsOfASecondCompany) {
    engine::service<SettingsGameplay>().setTutorialMode(0);
    engine::service<Knowledge>().playerKnowledge->combos.emplace().emplace_back();
    driver.tap("PanelMain/buttonMenu");
    driver.wait(0.5);
    driver.tap("PanelMainMenu/buttonNew");
    driver.untilArrived("the founding", [] { return isIn(GameStateCreateNewCompany::staticStateName); });
    driver.wait(1);
    lesson->Dismiss();
    driver.tap("PanelCreateNewCompany/buttonContinue");
    driver.wait(1);
    driver.tap("PanelPromptYesNo/buttonNo");
    driver.untilArrived("the office", [] { return isIn(GameStateMain::staticStateName); });
    driver.wait(1);
    ASSERT_TRUE(lesson->IsVisible());
    EXPECT_FALSE(isRunning());
}

}  // namespace
}  // namespace Quorvane::KVT
