/*
 * Checks two screens that are opened directly by their state: the choice of a research topic and
 * the history of released games. Each test first shapes the company's data, then opens the screen,
 * since the lists are to show exactly these entries. Both try a confirmation that must not work
 * before the one that does, and both end with the game running again.
 */
#include "content/research/Research.h"
#include "engine/ui/Controls.h"
#include "model/Notification.h"
#include "model/ResearchItem.h"
#include "play/BusyOffice.h"
#include "simulation/General.h"
#include "support/HostTest.h"
#include "ui/dialogs/UIModalEnterParams.h"
#include "ui/screens/development/history/PanelGameHistory.h"

using namespace Quorvane::KVT;

struct DevelopmentScreensTest : HostTest {
    // The parameters travel as std::any, so they must hold exactly the type that the state
    // expects.
    void open(std::string_view state, std::any params) {
        GameController::Instance()->ChangeStateNoFade(state, std::move(params));
        driver.wait(1);
    }
    void tap(std::string_view path) {
        driver.tap(path);
        driver.wait(0.6);
    }
    void tapText(const std::string& text) {
        engine::Object* label = driver.seekText(text);
        // A failed ASSERT leaves only this helper. The test is marked as failed but carries on
        // with its next line.
        ASSERT_TRUE(label) << text;
        driver.tap(*label);
        driver.wait(1);
    }
    Company& company() { return office.company(); }

    BusyOffice office{host, 1};
};

TEST_F(DevelopmentScreensTest, ATopicIsResearchedForWhatItCosts) {
    auto& research = engine::service<Research>();
    const auto& costly = research.TwoDGraphicsV2;
    company().availableResearch = {research.ResearchTopicItem, costly};
    // One point short of the price, so this item can be tapped but must not be confirmed. The
    // topic research beside it stays affordable.
    company().researchPoints = costly->getPointsCost() - 1;
    office.manager->uiSettings.selectedChar = "0";
    open("GameStateResearch", UIModalEnterParams{std::make_shared<Notification>(), [] {}});
    tapText(costly->name);
    EXPECT_FALSE(driver.seek("PanelResearch/buttonConfirm")) << "too expensive";
    tapText(research.ResearchTopicItem->name);
    // Fetched before the confirmation, as a topic under research may no longer count as available
    // afterwards.
    const auto topic = engine::service<General>().getTopicsAvailableForResearch(company()).front();
    tapText(topic->NameLocalized());
    const double cash = company().cash;
    tap("PanelResearch/buttonConfirm");
    ASSERT_EQ(office.manager->currentResearches.size(), 1u);
    EXPECT_EQ(office.manager->currentResearches.front()->topicId, topic->id);
    EXPECT_EQ(company().cash, cash - research.ResearchTopicItem->getResearchCost());
    EXPECT_FALSE(office.manager->isGamePaused());
}

TEST_F(DevelopmentScreensTest, AGameIsChosenFromTheSecondPageOfTheHistory) {
    // Makes games from "Game 100" to "Game 115", released in weeks 0 to 15. Sixteen are enough for
    // a second page, and the oldest ends up there.
    for (int i = 0; i < 16; ++i) {
        const auto game = std::make_shared<Game>(company());
        // Title and id are the same text, so the id that comes back can be compared with what was
        // tapped.
        game->id = game->title = "Game " + std::to_string(100 + i);
        game->topic = company().topics.front();
        game->genre = engine::service<GameGenre>().Action;
        game->releaseWeek = i;
        company().gameLog.push_back(game);
    }
    // Turns the history into a choice and has to be set before the screen opens.
    office.manager->flags.selectGameActive = true;
    std::string chosen;
    // The callback reads the chosen id when the screen calls it, so the string it writes to is
    // declared outside.
    open("GameStateGameHistory",
         PanelGameHistory::EnterParams{[&] { chosen = office.manager->flags.selectedGameId; }});
    tap("PanelGameHistory/buttonConfirm");
    EXPECT_TRUE(driver.seek("PanelGameHistory")) << "nothing was chosen yet";
    // Scrolls to the far right end, where the button for the next page is within reach.
    engine::service<PanelGameHistory>().scrollView->setNormalizedPosition({1, 0});
    driver.frames(2);
    tap("PanelGameHistory/widgetPageNext");
    tapText("Game 100");  // the oldest
    tap("PanelGameHistory/buttonConfirm");
    EXPECT_EQ(chosen, "Game 100");
    EXPECT_FALSE(office.manager->isGamePaused());
}
