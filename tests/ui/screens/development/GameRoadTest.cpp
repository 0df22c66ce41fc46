/*
 * Follows one game all the way from its concept through three development stages, bug fixing and
 * release to its reviews. Each part waits for the screen that the simulation brings up and
 * confirms it, so the order of the steps is the order of the game itself. The waits have generous
 * limits, because real work has to be done in between.
 */
#include "play/BusyOffice.h"
#include "simulation/General.h"
#include "support/HostTest.h"

using namespace Quorvane::KVT;

// From the first idea to the reviews, by taps alone, with real people in the real office.
struct GameRoadTest : HostTest {
    void choose(std::string_view place, std::string_view text) {
        driver.tap(place);
        driver.wait(1.5);
        driver.tap(*driver.seekText(text));
        driver.wait(0.6);
    }
    // The limit covers only the appearance of the button. The path includes the screen's name,
    // since several screens have a button called buttonConfirm.
    void confirm(std::string_view screen, double seconds) {
        const std::string button = std::string(screen) + "/buttonConfirm";
        driver.untilSeen(button, seconds);
        driver.wait(0.6);
        driver.tap(button);
        driver.wait(0.6);
    }
    Company& company() { return office.company(); }

    BusyOffice office{host, 1};
};

TEST_F(GameRoadTest, AGameIsMadeReleasedAndReviewed) {
    company().cash = 70000;  // nobody offers it another office yet
    company().topics = engine::service<Topics>().topics;
    office.manager->transitionToState(GameManagerState::CreateGame);
    driver.wait(0.5);  // the sheet rises
    choose("buttonTopic", engine::service<General>().getTopicOrder(company()).front()->NameLocalized());
    choose("buttonGenre", "Simulation");
    choose("buttonPlatform", "PC");
    driver.tap("buttonNext");
    driver.wait(0.6);
    confirm("PanelDevelopNewGame", 1);
    // The stages come one after another, and the heading proves that it is the next one and not
    // the last still closing.
    for (int stage = 1; stage <= 3; ++stage) {
        driver.untilSeen("PanelDevelopmentStage", 200);
        EXPECT_TRUE(driver.seekText("Development Stage " + std::to_string(stage)));
        confirm("PanelDevelopmentStage", 1);
    }
    // Development may only be finished once the game itself reports that it is ready for release.
    driver.until(
        "the bugs are fixed", [&] { return company().currentGame->flags.releaseReady; }, 200);
    office.manager->finishDevelopment();
    confirm("PanelGameComplete", 60);
    // Stops here if the game was not released, since front() is used on the log below.
    ASSERT_EQ(company().gameLog.size(), 1u);
    office.readUntil(
        "the first reviews have come", [this] { return driver.seek("PanelReviews") != nullptr; }, 60);
    confirm("PanelReviews", 60);
    const Game& game = *company().gameLog.front();
    EXPECT_EQ(game.reviews.size(), 4u);
    EXPECT_TRUE(game.reviewMessageDisplayed);
    EXPECT_GT(game.designPoints, 0);
}
