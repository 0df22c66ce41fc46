#include <algorithm>

#include "model/Notification.h"
#include "support/BusyOffice.h"
#include "support/HostTest.h"
#include "ui/screens/main/PanelMain.h"
#include "ui/screens/main/PanelNotifications.h"
#include "ui/screens/main/PanelSideNotifications.h"

namespace Quorvane::KVT {
namespace {

struct MainScreenTest : HostTest {
    BusyOffice office{host, 2};
    engine::Inject<PanelMain> panelMain;
    engine::Inject<PanelNotifications> dialog;
    engine::Inject<PanelSideNotifications> post;

    // The controller finds its panels when the game's content is ready.
    void finishStart() {
        bool isStarted = false;
        GameController::Instance()->OnAppActivated([&isStarted] { isStarted = true; });
        driver.until("the content is ready", [&isStarted] { return isStarted; });
    }

    void tapOffice() {
        driver.wait(0.6);
        driver.tapAt({667, 480});
        driver.frames(1);
    }
};

TEST_F(MainScreenTest, TiredMemberIsSentAwayByTheFirstCard) {
    Character& tired = *office.company().staff[1];
    tired.flags.needsVacation = true;
    tapOffice();
    ASSERT_TRUE(panelMain->isMenuOpen());
    ASSERT_TRUE(driver.seekText("Send " + tired.name + " to the seaside"));
    driver.tap("rowIdeas/button");
    driver.frames(1);
    EXPECT_FALSE(panelMain->isMenuOpen());
    EXPECT_FALSE(tired.flags.needsVacation);
}

TEST_F(MainScreenTest, BackKeyTakesTheCardsDownAndTimeGoesOn) {
    finishStart();
    tapOffice();
    const double stopped = office.manager->gameTime;
    driver.wait(1);
    EXPECT_EQ(office.manager->gameTime, stopped);
    driver.press(engine::Key::Back);
    driver.wait(1);
    EXPECT_FALSE(panelMain->isMenuOpen());
    EXPECT_GT(office.manager->gameTime, stopped);
}

TEST_F(MainScreenTest, LetterWaitsInTheTrayUntilItIsReadAndAnswered) {
    const auto letter = std::make_shared<Notification>("A neighbour", "May I borrow the ladder?");
    letter->options = {"Of course", "Not today"};
    post->Spawn(letter);
    driver.wait(0.6);
    EXPECT_FALSE(dialog->IsNotificationVisible());
    driver.tap("buttonPost");
    driver.frames(1);
    ASSERT_TRUE(driver.seekText("May I borrow the ladder?"));
    driver.wait(0.6);
    driver.tap(*driver.seekText("Not today"));
    driver.frames(1);
    EXPECT_FALSE(dialog->IsNotificationVisible());
    const auto waiting = post->Save().delayedNotifications;
    EXPECT_EQ(std::ranges::count(waiting, letter), 0);
}

}  // namespace
}  // namespace Quorvane::KVT
