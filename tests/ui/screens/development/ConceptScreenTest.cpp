/*
 * Drives the screen on which a new game is defined, from the empty sheet to the payment or back
 * out of it. The fixture's constructor opens the screen, so each test begins with a paused game
 * and nothing picked. Picks go through the same lists a player uses, and the results are read from
 * the company's current game, its cash and the state of the game controller. Besides the straight
 * road, the tests cover the layout, undoing, known combinations and buying a licence.
 */
#include "app/GameStates.h"
#include "content/Knowledge.h"
#include "model/games/PlatformType.h"
#include "model/games/TopicType.h"
#include "play/BusyOffice.h"
#include "simulation/General.h"
#include "support/HostTest.h"

using namespace Quorvane::KVT;

struct ConceptScreenTest : HostTest {
    // The members declared below are already built when this body runs. Cash and topics are set
    // before the transition, so the screen opens with them.
    ConceptScreenTest() {
        company().cash = 70000;
        company().topics = engine::service<Topics>().topics;
        office.manager->transitionToState(GameManagerState::CreateGame);
        driver.wait(0.5);  // the sheet rises
    }
    Company& company() { return office.company(); }
    Game& game() { return *company().currentGame; }
    bool shows(std::string_view state) {
        return GameController::Instance()->FsmSystem()->CurrentState()->StateName == state;
    }
    // Buttons rest for a moment after each choice.
    void pick(std::string_view list, const std::string& text) {
        // The list needs longer to open than a button needs to rest, and its entry must be on the
        // screen before it is sought.
        driver.tap(list);
        driver.wait(1.5);
        driver.tap(*driver.seekText(text));
        driver.wait(0.6);
    }
    void pickAll() {
        // Asks the simulation for its order of topics and takes the first, which needs no
        // scrolling.
        pick("buttonTopic", general->getTopicOrder(company()).front()->NameLocalized());
        pick("buttonGenre", "Simulation");
        pick("buttonPlatform", "PC");
    }

    BusyOffice office{host, 1};
    engine::Inject<General> general;
};

TEST_F(ConceptScreenTest, DefinesAGameAndPaysForIt) {
    // With nothing picked the button must not lead on, and the missing confirm button shows that
    // the first page is still there.
    driver.tap("buttonNext");
    driver.wait(0.6);
    EXPECT_FALSE(driver.seek("buttonConfirm")) << "nothing was picked yet";
    pickAll();
    driver.tap("buttonNext");
    driver.wait(0.6);
    driver.tap("buttonConfirm");
    driver.frames(3);
    EXPECT_TRUE(shows(GameStateMain::staticStateName));
    EXPECT_EQ(game().platforms.size(), 1u) << "without the empty slots";
    EXPECT_EQ(game().features.size(), 1u);
    EXPECT_LT(company().cash, 70000);
    EXPECT_TRUE(company().activeNotifications.empty());
    EXPECT_TRUE(office.manager->currentFeature) << "the preparation";
}

TEST_F(ConceptScreenTest, ItsFewPicksShareARowWhereverTheWindowIsWide) {
    // Two buttons share a row exactly when the layout has given them the same parent.
    const auto isOneRow = [this] {
        return driver.find("buttonTopic").parent() == driver.find("buttonPlatform").parent();
    };
    const engine::Vec2 wide = engine::interface().screen.size;
    ASSERT_TRUE(isOneRow());
    // At 900 by 740 the window is only about 1.2 times as wide as high. The old size is put back
    // afterwards to see that the layout also returns.
    engine::interface().screen.size = {900, 740};
    driver.frames(3);
    EXPECT_FALSE(isOneRow());
    engine::interface().screen.size = wide;
    driver.frames(3);
    EXPECT_TRUE(isOneRow());
}

// Tapping the genre that is already chosen clears it. Then the first back key closes only the open
// list, and the second leaves the screen, drops the unfinished game and costs nothing.
TEST_F(ConceptScreenTest, PickingAgainGivesUpAndTheBackKeyLeavesStepByStep) {
    pickAll();
    pick("buttonGenre", "Simulation");
    EXPECT_FALSE(game().genre);
    driver.tap("buttonGenre");
    driver.press(engine::Key::Back);
    driver.wait(0.6);
    EXPECT_TRUE(shows(GameStateDevelopNewGame::staticStateName));
    driver.press(engine::Key::Back);
    driver.wait(0.6);
    EXPECT_TRUE(shows(GameStateMain::staticStateName));
    EXPECT_FALSE(company().currentGame);
    EXPECT_EQ(company().cash, 70000);
    EXPECT_FALSE(office.manager->isGamePaused());
}

TEST_F(ConceptScreenTest, WhatIsKnownOfACombinationShowsInTheGarageToo) {
    pickAll();
    EXPECT_FALSE(driver.seek("widgetHintCombo"));
    // Records the combination as it stands now, with Simulation, so this has to come before the
    // genre is changed. The hint must then stay away for Action and appear once Simulation is
    // picked again.
    engine::service<Knowledge>().setComboKnowledge(company(), game());
    pick("buttonGenre", "Action");
    EXPECT_FALSE(driver.seek("widgetHintCombo"));
    pick("buttonGenre", "Simulation");
    EXPECT_TRUE(driver.seek("widgetHintCombo"));
}

TEST_F(ConceptScreenTest, APlatformWithoutALicenceIsOnlyPickedByBuyingOne) {
    // A copy, because the list it comes from is emptied in the next step. The same platform then
    // returns as available but not licensed.
    const auto platform = company().licencedPlatforms.front();
    company().licencedPlatforms.clear();
    company().availablePlatforms = {platform};
    platform->licencePrize = 50000;
    driver.tap("buttonPlatform");
    driver.wait(1);
    // Taps the place of the card on the screen, so the tap goes to whatever lies on top there.
    const auto tapCard = [this] {
        engine::Object& card = driver.find("subPanelPlatforms/item_000");
        driver.tapAt(card.worldPosition());
        driver.wait(0.6);
    };
    tapCard();
    ASSERT_TRUE(driver.seek("PanelPromptYesNo/buttonYes"));
    driver.press(engine::Key::Back);
    driver.wait(0.6);
    EXPECT_TRUE(driver.seek("subPanelPlatforms")) << "the key only answered the question";
    EXPECT_TRUE(game().platforms.empty());
    EXPECT_EQ(company().cash, 70000);

    tapCard();
    driver.tap("PanelPromptYesNo/buttonYes");
    driver.wait(0.6);
    ASSERT_FALSE(game().platforms.empty());
    EXPECT_EQ(game().platforms.front(), platform);
    EXPECT_EQ(company().licencedPlatforms, std::vector{platform});
    // The licence was priced at 50000, and 70000 - 50000 leaves 20000.
    EXPECT_EQ(company().cash, 20000);
    EXPECT_TRUE(driver.seek("buttonNext"));
    // Buying only answers a question within the concept, so time must not start to run.
    EXPECT_TRUE(office.manager->isGamePaused());
}
