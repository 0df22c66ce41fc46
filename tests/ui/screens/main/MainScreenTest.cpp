#include <algorithm>

#include "app/GameStates.h"
#include "app/helpers/KVTExtensions.h"
#include "common/fsm/FSMSystem.h"
#include "content/Achievements.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/world/WorldView.h"
#include "events/Tutorial.h"
#include "model/AchievementType.h"
#include "model/Draft.h"
#include "model/Notification.h"
#include "model/games/EngineType.h"
#include "model/persistence/SettingsGameplay.h"
#include "office/people/CharacterOverlay.h"
#include "office/people/SceneCharacterOverlay.h"
#include "office/stage/Stage.h"
#include "office/stage/StageLevel.h"
#include "play/BusyOffice.h"
#include "play/Player.h"
#include "support/HostTest.h"
#include "ui/dialogs/UIModalEnterParams.h"
#include "ui/screens/main/MainPanels.h"
#include "ui/screens/main/messages/PanelAchievements.h"
#include "ui/screens/main/messages/PanelNotifications.h"
#include "ui/screens/main/messages/PanelSideNotifications.h"
#include "ui/screens/main/messages/PanelTutorial.h"
#include "ui/screens/main/office/PanelMain.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/layout/TutorialSubject.h"
#include "ui/toolkit/panels/AbstractKVTWidget.h"
#include "ui/toolkit/panels/PanelPromptYesNo.h"

namespace Quorvane::KVT {
namespace {

struct MainScreenTest : HostTest {
    BusyOffice office{host, 2};
    engine::Inject<PanelMain> panelMain;
    engine::Inject<PanelNotifications> dialog;
    engine::Inject<PanelSideNotifications> side;

    void tapFloor(engine::Vec2 place = {667, 120}) {
        driver.wait(0.6);
        driver.tapAt(place);
        driver.frames(20);
    }
    // For driver.tapAt(), which doesn't wait until the button would listen.
    static engine::Vec2 placeOf(const engine::Object& button) {
        const engine::Vec2 pixel = button.toWorld(button.rect()->box().center());
        return pixel / (engine::interface().screen.size / engine::Vec2{1334, 750});
    }
    bool isOffered(std::string_view caption) const { return driver.seekText(caption) != nullptr; }
};

TEST_F(MainScreenTest, ATapOnTheFloorOffersWhatTheCompanyCanDo) {
    office.finishStart();
    tapFloor();
    ASSERT_TRUE(panelMain->isMenuOpen());
    EXPECT_TRUE(isOffered("Develop New Game..."));
    EXPECT_TRUE(isOffered("Staff List..."));
    EXPECT_FALSE(isOffered("Train...")) << "nobody was touched";
    EXPECT_FALSE(isOffered("Develop Sequel...")) << "not researched yet";

    const double stopped = office.manager->gameTime;
    driver.wait(1);
    EXPECT_EQ(office.manager->gameTime, stopped);
    tapFloor({1200, 300});
    EXPECT_FALSE(panelMain->isMenuOpen()) << "a second tap only closes it";
    driver.wait(1);
    EXPECT_GT(office.manager->gameTime, stopped);
}

TEST_F(MainScreenTest, EverybodyCanBeTappedInAnyWindowAndTheMarkStaysWithThem) {
    office.finishStart();
    const auto seats = engine::service<Stage>().GetCurrentStageLevel()->tablePositions;
    const auto founder = [&] { return engine::worldView().worldToPixel(seats[0]); };
    driver.wait(0.6);
    engine::interface().input.press(founder());
    driver.frames(2);
    engine::interface().input.release(founder());
    driver.frames(20);
    ASSERT_TRUE(panelMain->isMenuOpen());
    for (const engine::Vec2 size : {engine::Vec2{960, 540}, {960, 1080}, {1080, 1920}, {3840, 1080}}) {
        engine::interface().screen.size = size;
        driver.frames(3);
        for (const engine::Vec2 seat : seats) {
            const engine::Vec2 place = engine::worldView().worldToPixel(seat);
            EXPECT_TRUE(engine::Rect({0, 0, size.x, size.y}).contains(place)) << size.x << ' ' << size.y;
        }
        EXPECT_LT((panelMain->tapMark->worldPosition() - founder()).length(), 1) << size.x << ' ' << size.y;
    }
}

TEST_F(MainScreenTest, ATapOnAHatReachesThePersonBelowIt) {
    office.finishStart();
    for (const auto& member : office.company().staff) {
        const CharacterOverlay* person = office.visuals->getCharacterOverlay(*member, true);
        const engine::Vec2 hat =
            person->sceneCharacterOverlay()->object().worldPosition() + engine::Vec2{0, 1.25f};
        const engine::Vec2 pixel = engine::worldView().worldToPixel(hat);
        EXPECT_EQ(engine::service<Stage>().GetCharacterAtScreenPosition(pixel), person) << member->name;
    }
}

TEST_F(MainScreenTest, APressBetweenTwoCommandsChoosesOne) {
    office.finishStart();
    tapFloor();
    driver.wait(0.6);
    const engine::Object& command = *driver.seekText("Staff List...");
    driver.tapAt(command.worldPosition() + engine::Vec2{0, 31});
    driver.wait(0.6);
    EXPECT_FALSE(Player::isIn("GameStateMain"));
}

TEST_F(MainScreenTest, ACommandTakesATapBeforeItHasAppeared) {
    office.finishStart();
    tapFloor();
    const engine::Vec2 place = driver.seekText("Staff List...")->worldPosition();
    tapFloor({1200, 300});
    driver.wait(0.6);
    driver.tapAt({667, 120});
    ASSERT_TRUE(panelMain->isMenuOpen());
    driver.tapAt(place);
    driver.wait(0.6);
    EXPECT_TRUE(Player::isIn("GameStateStaffList"));
}

TEST_F(MainScreenTest, ATapBesideACommandThatStillGrowsLeavesTheMenuOpen) {
    office.finishStart();
    const engine::Vec2 founder =
        engine::worldView().worldToPixel(engine::service<Stage>().GetCurrentStageLevel()->tablePositions[0]);
    tapFloor(founder);
    const engine::Object& command = driver.seekText("Train...")->findInParents<ButtonMainCommand>()->object();
    const engine::Rect box = command.rect()->box();
    const engine::Vec2 edge = command.toWorld({box.x + 8, box.center().y});
    tapFloor({1200, 300});
    driver.wait(0.6);
    driver.tapAt(founder);
    ASSERT_TRUE(panelMain->isMenuOpen());
    driver.tapAt(edge);
    EXPECT_TRUE(panelMain->isMenuOpen());
}

TEST_F(MainScreenTest, ADoubleClickOpensOrClosesTheMenuAndChoosesNothing) {
    office.finishStart();
    for (const double pause : {0.05, 0.15, 0.25})
        for (const engine::Vec2 place : {engine::Vec2{667, 120}, {667, 400}}) {
            driver.wait(0.6);
            driver.tapAt(place);
            driver.wait(pause);
            driver.tapAt(place);
            driver.wait(0.6);
            EXPECT_TRUE(Player::isIn("GameStateMain") && panelMain->isMenuOpen()) << pause << " " << place.y;
            driver.tapAt({1200, 300});
            driver.wait(pause);
            driver.tapAt({1200, 300});
            EXPECT_FALSE(panelMain->isMenuOpen()) << pause;
        }
}

TEST_F(MainScreenTest, ADoubleClickOnAButtonThatGoesLeavesTheOfficeAlone) {
    office.finishStart();
    const auto doubleClick = [this](const engine::Object& button) {
        driver.wait(0.6);
        const engine::Vec2 place = placeOf(button);
        for (int click = 0; click < 3; ++click) {
            driver.tapAt(place);
            driver.wait(0.12);
        }
        return panelMain->isMenuOpen();
    };
    office.developGame();
    office.company().currentGame->flags.releaseReady = true;
    panelMain->UpdateReleaseReadyButton(true);
    EXPECT_FALSE(doubleClick(driver.find("PanelMain/buttonFinishGame")));
    GameController::Instance()->ChangeStateNoFade("GameStateStaffList");
    driver.wait(0.6);
    EXPECT_FALSE(doubleClick(driver.find("PanelStaffList").find<WidgetButtonClose>()->Button()->object()));
    EXPECT_TRUE(Player::isIn("GameStateMain"));
}

TEST_F(MainScreenTest, AScreenThatOpensByItselfTakesNoPressMeantForTheOffice) {
    office.finishStart();
    driver.wait(1);
    driver.tapAt({667, 200});
    driver.wait(0.2);
    GameController::Instance()->ChangeStateNoFade("GameStateStaffList");
    driver.wait(0.5);
    const engine::Vec2 close =
        placeOf(driver.find("PanelStaffList").find<WidgetButtonClose>()->Button()->object());
    driver.tapAt(close);
    EXPECT_TRUE(Player::isIn("GameStateStaffList")) << "it has hardly been seen";
    driver.wait(0.3);
    driver.tapAt(close);
    EXPECT_TRUE(Player::isIn("GameStateMain"));
}

TEST_F(MainScreenTest, AScreenOpenedWithTheBackKeyListensAtOnce) {
    office.finishStart();
    driver.wait(1);
    driver.press(engine::Key::Back);
    driver.wait(0.3);
    driver.tapAt(placeOf(driver.find("PanelMainMenu/buttonSettings")));
    EXPECT_TRUE(driver.seek("PanelMainMenu/buttonLanguage"));
}

TEST_F(MainScreenTest, AMenuOpenedOnTheStatusBarCanBeReached) {
    office.finishStart();
    tapFloor({1000, 712});
    const engine::Object& command = *driver.seekText("Develop New Game...");
    const engine::Object& pill = driver.find("PanelStats/pillCash");
    EXPECT_LT(command.toWorld({0, command.rect()->box().top()}).y, pill.toWorld({0, pill.rect()->box().y}).y);
}

TEST_F(MainScreenTest, OverlaysGiveWayToScreensAndComeBack) {
    office.finishStart();
    office.developGame();
    const auto isSeen = [this](std::string_view path) {
        const engine::Object* part = driver.seek(path);
        for (const engine::Object* above = part; above; above = above->parent())
            if (const auto* group = above->get<engine::CanvasGroup>(); group && group->alpha < 1)
                return false;
        return part != nullptr;
    };
    const struct {
        const char* state;
        bool showsProject, showsCash;
    } steps[] = {{"GameStateStaffList", false, true},
                 {"GameStateMainMenu", false, false},
                 {"GameStateReviews", false, false},
                 {"GameStateGameComplete", false, false},
                 {"GameStateMain", true, true}};
    driver.wait(0.4);
    GameController::Instance()->ChangeStateNoFade(steps[0].state);
    driver.frames(2);
    EXPECT_TRUE(isSeen("PanelStats/pillCash")) << "it stays while the sheet rises";
    for (const auto& step : steps) {
        GameController::Instance()->ChangeStateNoFade(step.state);
        driver.wait(0.4);
        EXPECT_EQ(isSeen("PanelGameStats/projectBar"), step.showsProject) << step.state;
        EXPECT_EQ(isSeen("PanelStats/pillCash"), step.showsCash) << step.state;
        if (step.showsCash) {
            EXPECT_TRUE(isSeen("PanelGameEvents/layoutCashLog")) << step.state;
        }
    }
    dialog->ShowNotification("A neighbour", "Hello.", "", false, NotificationIconType::Info, [] {});
    driver.wait(0.4);
    EXPECT_FALSE(isSeen("PanelGameStats/projectBar")) << "a letter";
    EXPECT_TRUE(isSeen("PanelStats/pillCash")) << "a letter";
    EXPECT_FALSE(isSeen("PanelGameEvents/layoutCashLog")) << "a letter";
}

TEST_F(MainScreenTest, AQuestionLiesOverTheMenu) {
    office.finishStart();
    tapFloor({900, 300});
    ASSERT_TRUE(panelMain->isMenuOpen());
    auto& question = engine::service<PanelPromptYesNo>();
    question.ShowNotification(
        "Full", "Try again?", "", [] {}, [] {}, false);
    driver.wait(0.5);
    EXPECT_TRUE(driver.canTouch(question.buttonNo->object()));
    EXPECT_TRUE(driver.canTouch(driver.find("PanelPromptYesNo/buttonYes")));
}

TEST_F(MainScreenTest, TheOfficeStaysBlurredWhileAnythingLiesOverIt) {
    office.finishStart();
    GameController::Instance()->ChangeStateNoFade("GameStateStaffList");
    driver.wait(0.4);
    for (const bool isLetterOpen : {true, false}) {
        dialog->SetIsNotificationVisible(isLetterOpen);
        driver.frames(2);
        EXPECT_TRUE(engine::worldView().isBlurred());
    }
    GameController::Instance()->ChangeStateNoFade("GameStateMain");
    driver.frames(3);
    EXPECT_FALSE(engine::worldView().isBlurred());
}

TEST_F(MainScreenTest, DeveloperButtonsBearAMissingCompany) {
    office.finishStart();
    GameController::Instance()->isDebugUIEnabled = true;
    office.manager->pause(true);
    const auto company = std::exchange(office.manager->company, nullptr);
    for (const char* button : {"Force Rate App", "Cash +100M"}) {
        driver.frames(3);
        reports.clear();
        driver.tap(*driver.seekText(button));
        driver.frames(2);
        EXPECT_TRUE(std::ranges::any_of(reports, [](const std::string& report) {
            return report.find("There is no company") != std::string::npos;
        })) << button;
    }
    office.manager->company = company;
}

TEST_F(MainScreenTest, TheBackKeyClosesTheMenu) {
    office.finishStart();
    tapFloor();
    ASSERT_TRUE(panelMain->isMenuOpen());
    driver.press(engine::Key::Back);
    driver.frames(2);
    EXPECT_FALSE(panelMain->isMenuOpen());
    EXPECT_FALSE(office.manager->isGamePaused());
}

TEST_F(MainScreenTest, DevelopersTakeShortcuts) {
    office.finishStart();
    GameController::Instance()->isDebugUIEnabled = true;
    const double cash = office.company().cash;
    driver.frames(2);
    driver.tap(*driver.seekText("Cash +100M"));
    driver.tap(*driver.seekText("Research All"));
    driver.frames(2);
    EXPECT_EQ(office.company().cash, cash + 1e8);
    EXPECT_EQ(office.company().engines.back()->name, "Super-Hyper-Mega Engine");
    driver.tap(*driver.seekText("Close Debug Menu"));
    driver.frames(3);
    EXPECT_FALSE(isOffered("Cash +100M"));
}

TEST_F(MainScreenTest, AButtonLeadsToTheMainMenu) {
    office.finishStart();
    driver.wait(0.6);
    driver.tap("PanelMain/buttonMenu");
    driver.untilSeen("PanelMainMenu");
}

TEST_F(MainScreenTest, AMessageWaitsAtTheSideUntilItIsOpenedAndAnswered) {
    office.finishStart();
    const auto message = std::make_shared<Notification>("A neighbour", "May I borrow the ladder?");
    message->options = {"Of course", "Not today"};
    side->Spawn(message);
    driver.wait(3);
    EXPECT_FALSE(dialog->IsNotificationVisible());
    office.readUntil(
        "the message is open", [this] { return isOffered("Not today"); }, 60);
    driver.tap(*driver.seekText("Not today"));
    driver.until("the dialog closes", [this] { return !dialog->IsNotificationVisible(); });
}

TEST_F(MainScreenTest, AMessageOpensRightAfterAConfirmationAndOverAMenu) {
    office.finishStart();
    side->Spawn(std::make_shared<Notification>("A neighbour", "Thank you for the ladder."));
    driver.wait(3);
    tapFloor();
    ASSERT_TRUE(panelMain->isMenuOpen());
    KVTButtonContainer::LockInvokeUnlock([] {});
    driver.tap("WidgetSideNotification/button");
    driver.wait(1);
    EXPECT_TRUE(dialog->IsNotificationVisible());
}

static std::shared_ptr<Notification> lesson(std::string_view id) {
    const auto note = write({.header = "Lesson", .text = "Text"});
    note->id = id;
    return note;
}

TEST_F(MainScreenTest, LessonsNameScreensAndPartsNameLessons) {
    const auto& screens = GameController::Instance()->FsmSystem()->StatesTable();
    std::vector<std::string> lessons{"welcome"};  // which the founding shows
    for (const TutorialMessage& each : engine::service<Tutorial>().m.getAll()) {
        EXPECT_TRUE(each.screen.empty() || screens.contains(each.screen)) << each.id << ": " << each.screen;
        lessons.push_back(each.id);
    }
    for (const auto& [name, screen] : screens)
        for (const auto& panel : screen->MultiPanelDeclarations)
            for (const auto* part : panel->object().all<TutorialSubject>())
                EXPECT_TRUE(KVTExtensions::contains(lessons, part->lesson)) << name << ": " << part->lesson;
}

TEST_F(MainScreenTest, ALessonComesOnTheScreenThatItSpeaksOf) {
    office.finishStart();
    office.company().flags.contractsEnabled = true;
    engine::service<SettingsGameplay>().setTutorialMode(1);
    office.company().tutorialMessagesShown.clear();
    for (const char* command : {"Find Contract Work...", "Staff List..."}) {
        tapFloor();
        driver.wait(0.6);
        driver.tap(*driver.seekText(command));
        if (std::string_view(command).starts_with("Staff"))
            engine::service<PanelTutorial>().ShowMessageDelayed(
                {write({.header = "Lesson", .text = "Text"})});
        driver.untilSeen("PanelTutorial", 3);
        EXPECT_FALSE(Player::isIn("GameStateMain")) << command;
        driver.press(engine::Key::Back);
        driver.wait(0.6);
        driver.press(engine::Key::Back);
        driver.wait(0.6);
    }
    ASSERT_TRUE(Player::isIn("GameStateMain"));
    engine::service<PanelTutorial>().ShowMessageDelayed({lesson("gamePoints")});
    driver.wait(0.2);
    GameController::Instance()->ChangeStateNoFade("GameStateStaffList");
    driver.wait(3);
    EXPECT_FALSE(driver.seek("PanelTutorial")) << "over a page that was opened meanwhile";
    driver.press(engine::Key::Back);
    driver.untilSeen("PanelTutorial", 3);
}

TEST_F(MainScreenTest, ALessonAboutTheOfficeWaitsUntilAScreenThatCameWithItIsLeft) {
    office.finishStart();
    auto& tutorial = engine::service<PanelTutorial>();
    tutorial.ShowMessageDelayed({lesson("rndLabReady"), lesson("needsAHoliday"), lesson("createGame")});
    office.manager->transitionToState(GameManagerState::CreateGame);
    driver.untilSeen("PanelTutorial", 3);
    EXPECT_EQ(tutorial.UnreadPages().front()->id, "createGame");
    driver.press(engine::Key::Back);
    driver.wait(2);
    EXPECT_FALSE(driver.seek("PanelTutorial"));
    driver.press(engine::Key::Back);
    driver.untilSeen("PanelTutorial", 3);
    EXPECT_EQ(tutorial.UnreadPages().size(), 2);
}

TEST_F(MainScreenTest, LessonsComeInTheOrderInWhichTheyFellDue) {
    office.finishStart();
    auto& tutorial = engine::service<PanelTutorial>();
    tutorial.ShowMessageDelayed({lesson("rndLabReady"), lesson("createGame")});
    driver.untilSeen("PanelTutorial", 3);
    EXPECT_EQ(tutorial.UnreadPages().front()->id, "rndLabReady");
}

TEST_F(MainScreenTest, ALessonAboutTheOfficeWaitsBehindTheApplicants) {
    office.finishStart();
    office.manager->uiSettings.findStaffData.emplace();
    engine::service<MainPanels>().open<GameStateHireStaff>({write({.header = "Applicants"}), {}});
    engine::service<PanelTutorial>().ShowMessageDelayed({lesson("marketingUnlocked")});
    driver.wait(2);
    ASSERT_TRUE(Player::isIn(GameStateHireStaff::staticStateName));
    EXPECT_FALSE(driver.seek("PanelTutorial"));
    engine::service<PanelTutorial>().ShowMessageDelayed({lesson("hireStaff")});
    driver.untilSeen("PanelTutorial", 3);
}

TEST_F(MainScreenTest, ALessonWaitsForTheMenuToClose) {
    office.finishStart();
    tapFloor();
    ASSERT_TRUE(panelMain->isMenuOpen());
    engine::service<PanelTutorial>().ShowMessageDelayed({write({.header = "Lesson", .text = "Text"})});
    driver.wait(3);
    EXPECT_FALSE(driver.seek("PanelTutorial"));
    driver.press(engine::Key::Back);
    driver.untilSeen("PanelTutorial", 3);
}

TEST_F(MainScreenTest, APressMeantToHurryALessonTurnsNoPage) {
    office.finishStart();
    auto& lesson = engine::service<PanelTutorial>();
    lesson.ShowMessage({write({.header = "Lesson", .text = "Both pages are typed by themselves."}),
                        write({.header = "Lesson", .text = "The second one."})});
    driver.untilSeen("textTapToContinue");
    driver.wait(0.2);
    driver.tapAt({667, 500});
    EXPECT_EQ(lesson.UnreadPages().size(), 2);
    driver.wait(0.6);
    driver.tapAt({667, 500});
    EXPECT_EQ(lesson.UnreadPages().size(), 1);
}

struct FoundingLessonTest : MainScreenTest {
    FoundingLessonTest() {
        office.finishStart();
        GameController::Instance()->ChangeStateNoFade("GameStateCreateNewCompany");
        driver.wait(1);
    }
    // Until its last page, which asks for a name, is written for so many seconds.
    void show(double seconds) {
        const auto page = [](const char* text) {
            auto welcome = write({.header = "Welcome", .text = text});
            welcome->id = "welcome";
            return welcome;
        };
        engine::service<PanelTutorial>().ShowMessage(
            {page("You found a company."), page("Give it a name that is easy to remember.")});
        driver.untilSeen("textTapToContinue");
        driver.wait(0.6);
        driver.tapAt({667, 100});
        driver.wait(seconds);
    }
    engine::Vec2 name() const { return driver.find("inputCompanyName").worldPosition(); }
};

TEST_F(FoundingLessonTest, EndsWithATapIntoTheNameWhichTakesTheTyping) {
    for (const double seconds : {0.1, 1.6, 3.0}) {
        show(seconds);
        driver.tapAt(name());
        EXPECT_FALSE(driver.seek("PanelTutorial")) << seconds;
        driver.press(engine::Key::End);
        driver.type("Kite");
    }
    EXPECT_TRUE(driver.seekText("KiteKiteKite"));
}

TEST_F(FoundingLessonTest, OutlastsAKeyAndATapThatWereMeantToHurryIt) {
    show(0.6);
    engine::interface().input.move(name());
    driver.press(engine::Key::Enter);
    EXPECT_TRUE(driver.seek("PanelTutorial"));
    show(0);
    driver.untilSeen("textTapToContinue");  // by itself
    driver.wait(0.2);
    driver.tapAt({667, 100});
    EXPECT_TRUE(driver.seek("PanelTutorial"));
}

TEST_F(MainScreenTest, FinishGameStaysForAnotherTapWhileClicksAreLocked) {
    office.finishStart();
    Game& game = office.developGame();
    game.flags.releaseReady = true;
    panelMain->UpdateReleaseReadyButton(false);
    dialog->ShowNotification("A neighbour", "Hello.", "", false, NotificationIconType::Info, [] {});
    driver.untilSeen("PanelNotifications/buttonOnly");
    driver.wait(0.6);
    driver.tap("PanelNotifications/buttonOnly");
    driver.tap("buttonFinishGame");
    EXPECT_FALSE(game.flags.finished) << "just after an answer";

    tapFloor({700, 560});
    ASSERT_TRUE(panelMain->isMenuOpen());
    driver.press(engine::Key::Back);
    driver.wait(0.6);
    driver.tap("buttonFinishGame");  // where the menu's faded buttons still lie
    EXPECT_TRUE(game.flags.finished);
    EXPECT_FALSE(panelMain->IsButtonFinishEnabled());
    driver.wait(0.1);
    driver.tapAt(engine::interface().pointer().position);
    driver.wait(0.1);
    EXPECT_FALSE(panelMain->isMenuOpen()) << "after a double click";
}

TEST_F(MainScreenTest, FinishGameDoesNotComeUnderAFingerThatTapsThroughTheNotes) {
    office.finishStart();
    office.developGame().flags.releaseReady = true;
    panelMain->UpdateReleaseReadyButton(false);
    const auto place = [this] { return placeOf(driver.find("PanelMain/buttonFinishGame")); };
    driver.wait(1);
    const engine::Vec2 usual = place();
    auto& tutorial = engine::service<PanelTutorial>();
    tutorial.ShowMessageDelayed({write({.header = "Lesson", .text = "Text"})});
    driver.untilSeen("PanelTutorial", 3);
    driver.wait(1);
    tutorial.Dismiss();
    driver.wait(0.6);
    EXPECT_GT((place() - usual).length(), 50);
    driver.wait(1);
    EXPECT_EQ(place(), usual);
}

TEST_F(MainScreenTest, ATapOnTheProjectBarClosesTheMenuButOpensNone) {
    office.finishStart();
    const auto tapBar = [this] {
        driver.wait(0.6);
        driver.tapAt({120, 712});
        driver.wait(0.1);
    };
    tapBar();
    EXPECT_FALSE(panelMain->isMenuOpen());
    tapFloor();
    ASSERT_TRUE(panelMain->isMenuOpen());
    tapBar();
    EXPECT_FALSE(panelMain->isMenuOpen());
}

TEST_F(MainScreenTest, FinishGameOnlyClosesAnOpenMenu) {
    office.finishStart();
    Game& game = office.developGame();
    game.flags.releaseReady = true;
    panelMain->UpdateReleaseReadyButton(false);
    const engine::Vec2 button = placeOf(driver.find("buttonFinishGame"));
    tapFloor();
    ASSERT_TRUE(panelMain->isMenuOpen());
    driver.wait(0.6);
    EXPECT_FALSE(driver.canTouch(driver.find("buttonFinishGame")));
    driver.tapAt(button);
    driver.tapAt(button);
    EXPECT_FALSE(panelMain->isMenuOpen());
    EXPECT_FALSE(game.flags.finished) << "after a double click";
    driver.wait(0.6);
    driver.tap("buttonFinishGame");
    EXPECT_TRUE(game.flags.finished);
}

TEST_F(MainScreenTest, AchievementsAreAnnouncedOneByOneEvenWhileTheGameIsPaused) {
    const auto& all = engine::service<Achievements>().AllAchievements();
    office.manager->pause(true);
    engine::service<PanelAchievements>().ShowAchievements({all[0].get(), all[1].get()});
    for (const int i : {0, 1}) {
        driver.wait(3);
        EXPECT_TRUE(isOffered(all[std::size_t(i)]->title));
        EXPECT_FALSE(isOffered(all[std::size_t(1 - i)]->title));
        driver.wait(3.1);
    }
    EXPECT_EQ(driver.seek("PanelAchievements/content"), nullptr);
}

TEST_F(MainScreenTest, AnAchievementWaitsForThePreviewThatItWouldCover) {
    office.finishStart();
    side->Spawn(std::make_shared<Notification>("A neighbour", "Hello."));
    driver.wait(1);
    engine::service<PanelAchievements>().ShowAchievements(
        {engine::service<Achievements>().AllAchievements().front().get()});
    driver.wait(2);
    EXPECT_FALSE(driver.seek("PanelAchievements/content"));
    driver.untilSeen("PanelAchievements/content", 10);
}

TEST_F(MainScreenTest, AnAchievementOfTheOfficeIsHiddenByMenusAndScreensAndKeepsItsTime) {
    const auto isSeen = [this] {
        const auto* tile = driver.seek("PanelAchievements/content");
        const auto* group = tile ? tile->findInParents<engine::CanvasGroup>() : nullptr;
        return tile && (!group || group->alpha > 0);
    };
    office.finishStart();
    engine::service<PanelAchievements>().ShowAchievements(
        {engine::service<Achievements>().AllAchievements().front().get()});
    driver.wait(3);
    EXPECT_TRUE(isSeen());
    tapFloor();
    driver.wait(6);
    EXPECT_FALSE(isSeen()) << "behind the menu";
    driver.tap(*driver.seekText("Staff List..."));
    driver.wait(6);
    ASSERT_TRUE(Player::isIn("GameStateStaffList"));
    EXPECT_FALSE(isSeen()) << "behind the screen";
    driver.press(engine::Key::Back);
    driver.wait(0.6);
    EXPECT_TRUE(isSeen());
}

}  // namespace
}  // namespace Quorvane::KVT
