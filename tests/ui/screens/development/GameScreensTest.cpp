/*
 * Tests the screens of an older company: concept with engines, topic research, staffing of a
 * stage, release, and history. The fixture ages the office by several years, and its helpers
 * either walk through the concept or place a ready-made game directly on the release screen. Some
 * tests look at a screen while it is still building up, so the number of frames and the length of
 * the waits are part of what they check.
 */
#include <limits>

#include "content/Knowledge.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "events/Tutorial.h"
#include "model/Notification.h"
#include "play/GrownCompany.h"
#include "support/HostTest.h"
#include "support/InLanguage.h"
#include "ui/screens/development/history/PanelGameHistory.h"
#include "ui/screens/development/release/PanelGameComplete.h"
#include "ui/screens/main/messages/PanelTutorial.h"
#include "ui/toolkit/panels/WidgetPanelHeader.h"
#include "ui/toolkit/staff/StaffSlot.h"
#include "ui/toolkit/widgets/WidgetResearchCategoryGrid.h"

namespace Quorvane::KVT {
namespace {

// The screens on which a grown company makes a game and looks back on it.
struct GameScreensTest : HostTest {
    Company& company() { return office.company(); }
    void tap(std::string_view path) {
        driver.tap(path);
        driver.wait(0.6);
    }
    void tapText(const std::string& text) {
        engine::Object* label = driver.seekText(text);
        // An exception ends the whole test, where a failed ASSERT would only end this helper.
        if (!label) throw engine::DriverError("nothing reads " + text);
        driver.tap(*label);
        driver.wait(0.6);
    }
    void pick(std::string_view field, const std::string& text) {
        driver.tap(field);
        driver.wait(1.5);
        tapText(text);
    }
    void open(std::string_view state, std::any params) {
        GameController::Instance()->ChangeStateNoFade(state, std::move(params));
        // Waits three frames and no more, so that callers can see a screen at its very beginning.
        // Those who want it complete must wait themselves.
        driver.frames(3);
    }
    // Needs an engine in the company, because the engine is picked by name. It stops on the first
    // page, so callers can still change something.
    void fillInConcept() {
        office.manager->transitionToState(GameManagerState::CreateGame);
        driver.wait(0.6);
        pick("buttonTopic", company().topics.front()->NameLocalized());
        pick("buttonGenre", "Action");
        pick("buttonPlatform", "PC");
        pick("buttonPickEngine", company().engines.front()->name);
    }
    // Goes to the release screen with one finished mission.
    Game& finishGame(const std::string& title = "") {
        // The release screen shows the company's current game, so that game is complete before the
        // state is changed.
        company().currentGame = std::make_shared<Game>(company());
        Game& game = *company().currentGame;
        game.title = title;
        game.topic = company().topics.front();
        game.genre = engine::service<GameGenre>().Action;
        const auto done = std::make_shared<ResearchItem>();
        // Borrows the id of a real mission of the first stage, which lets the test look up that
        // mission's experience later.
        done->id = office.missions->Stage1Missions.front()->id;
        done->missionType = "mission";
        game.featureLog = {done};
        game.flags.isNewTopic = true;
        open("GameStateGameComplete", UIModalEnterParams{});
        return game;
    }

    // The order of these members matters: the grown company is made from the office and must come
    // after it.
    BusyOffice office{host, 3};
    GrownCompany grown{office, 9.6};
    Research& research = engine::service<Research>();
};

// The graphics style chosen for the first engine is not part of the second. After the switch it
// must be gone, so that only the newly picked style counts.
TEST_F(GameScreensTest, AnotherEngineTakesAwayTheGraphicsStyleThatItLacks) {
    const auto plain = std::make_shared<EngineType>();
    plain->id = 2;
    plain->name = "Plain Engine";
    // This single part decides what the second page may offer.
    plain->convertedParts = {research.TwoDGraphicsV2};
    company().engines.push_back(plain);
    fillInConcept();
    tap("buttonNext");
    tapText("3D Graphics V1");
    // Goes back one page only; the concept with its picks is still there.
    tap("PanelDevelopNewGame/back");
    pick("buttonPickEngine", plain->name);
    tap("buttonNext");
    tapText("2D Graphics V2");
    tap("PanelDevelopNewGame/buttonConfirm");
    // An exact list: a leftover 3D style would show up as a second entry.
    EXPECT_EQ(company().currentGame->features, std::vector{research.TwoDGraphicsV2});
    EXPECT_EQ(company().currentGame->flags.techLevel, 2);
}

TEST_F(GameScreensTest, TopicsKeepTheirOrderAndOpenAtTheOffersForResearch) {
    const auto order = engine::service<General>().getTopicOrder(company());
    // The first forty topics are known, which are the items 000 to 039. The offers for research
    // therefore begin at item_040.
    company().topics.assign(order.begin(), order.begin() + 40);
    company().availableResearch = {research.ResearchTopicItem};
    office.manager->uiSettings.selectedChar = "0";
    open("GameStateResearch", UIModalEnterParams{});
    driver.wait(1);
    tapText(research.ResearchTopicItem->name);
    EXPECT_EQ(driver.find("topics/item_000/text").get<engine::Label>()->text, order[0]->NameLocalized());
    for (const char* offer : {"topics/item_040", "topics/item_043"}) {
        engine::Object& item = driver.find(offer);
        // Asks what a tap at the item's place would hit. Nothing was scrolled here, so the list
        // itself must have opened at the offers, with their tiles neither hidden nor covered.
        EXPECT_EQ(engine::interface().hitAt(item.worldPosition()), item.findPath("tile")) << offer;
    }
}

TEST_F(GameScreensTest, ATopicFromAnOfferIsInSightWithTheOthers) {
    const auto order = engine::service<General>().getTopicOrder(company());
    // Takes a topic from far down the order, with a gap before it. The list must close the gap and
    // show it third, as item_002.
    company().topics = {order[0], order[1], order[50]};
    office.manager->transitionToState(GameManagerState::CreateGame);
    driver.wait(0.6);
    tap("buttonTopic");
    driver.wait(1.5);
    EXPECT_EQ(driver.find("subPanelTopics/item_002/text").get<engine::Label>()->text,
              order[50]->NameLocalized());
}

TEST_F(GameScreensTest, AStageShowsSpecialistsAndWaitsUntilEveryMissionHasSomebody) {
    // Set before the stage opens, so that its staff tiles are made with the specialist's mark.
    company().staff[1]->flags.expert = "Gameplay";
    fillInConcept();
    tapText("Medium");
    tap("buttonNext");
    tap("PanelDevelopNewGame/buttonConfirm");
    office.readUntil(
        "the first stage", [&] { return driver.seek("PanelDevelopmentStage") != nullptr; }, 60);
    driver.wait(1);
    EXPECT_EQ(driver.find("containerFeatures/tabs").all<WidgetCategoryTabButton>().size(), 10u);
    const auto tiles = driver.find("containerStaff").all<StaffSlot>();  // the template comes first
    const auto slots = driver.find("containerStaffTargetSlots").all<StaffSlot>();
    // With the template at 0, the person staff[1] has tile 2. The new name gives the driver
    // something unique to find.
    tiles[2]->object().name = "ida";
    EXPECT_TRUE(driver.seek("ida/containerExpert"));
    // Tries to confirm before each assignment, and the panel must stay as long as one slot is
    // empty. The first slot is filled by dragging and the rest by tapping, so both ways are used.
    for (std::size_t i = 0; i < slots.size(); ++i) {
        tap("PanelDevelopmentStage/buttonConfirm");
        ASSERT_TRUE(driver.seek("PanelDevelopmentStage")) << i << " are assigned";
        // The slots are renamed as well, since drag and tap look things up by name.
        slots[i]->object().name = "slot" + std::to_string(i);
        if (i == 0)
            driver.drag("ida", slots[i]->object().name);
        else
            tap("ida");  // who takes the first free place
    }
    EXPECT_TRUE(driver.seek("slot0/containerExpert"));
    // Tapping a taken slot frees it again, and one gap is enough to hold up the stage.
    tap("slot1");
    EXPECT_FALSE(slots[1]->IsOccupied());
    tap("PanelDevelopmentStage/buttonConfirm");
    ASSERT_TRUE(driver.seek("PanelDevelopmentStage"));
    tap("ida");
    tap("PanelDevelopmentStage/buttonConfirm");
    EXPECT_FALSE(driver.seek("PanelDevelopmentStage"));
    // The workload is optional, and an unset one counts as 0 here, which fails the check.
    EXPECT_NEAR(company().staff[1]->flags.workload.value_or(0), 100, 0.01);
}

TEST_F(GameScreensTest, AGameThrownAwayStillTeaches) {
    const Game& game = finishGame();
    const auto mission = engine::service<General>().getMission(game.featureLog.front()->id);
    // Kept as a number, because the mission itself changes when the game is thrown away.
    const double before = mission->Experience();
    // A moment in the middle of the presentation: the first badges are there, the descriptions and
    // the experience are still to come.
    driver.wait(1.2);
    EXPECT_TRUE(driver.seek("badgeDesign") && driver.seek("goContainerBonus"));
    EXPECT_FALSE(driver.seek("goBonusDescription") || driver.seek("goHeaderXPGained"));
    driver.untilSeen("buttonTrash");
    EXPECT_TRUE(driver.seek("goBonusDescription") && driver.seek("goHeaderXPGained"));
    EXPECT_FALSE(driver.seek("backgroundFeatures")) << "it has none";
    // The log of a grown company need not be empty, so the test compares its size before and
    // after.
    const std::size_t released = company().gameLog.size();
    tap("buttonTrash");
    tap("PanelPromptYesNo/buttonYes");
    EXPECT_FALSE(company().currentGame);
    EXPECT_EQ(company().trashedGames.size(), 1u);
    EXPECT_EQ(company().gameLog.size(), released);
    EXPECT_GT(mission->Experience(), before);
}

TEST_F(GameScreensTest, ATapThatEndsTheLessonBeginsNoNewTitle) {
    finishGame("Pond");
    driver.untilSeen("buttonTrash");
    // The place of the title is read before the lesson lies over it, so the closing tap can land
    // exactly there.
    const engine::Vec2 title = driver.find("inputGameName").worldPosition();
    const auto lesson = std::make_shared<Notification>("Finished", "Well done.", "OK");
    lesson->id = engine::service<Tutorial>().m.gameDevCompleted.id;
    engine::service<PanelTutorial>().ShowMessage({lesson});
    driver.untilSeen("textTapToContinue");
    // The lesson has to rest for a moment before it takes the tap that ends it.
    driver.wait(0.6);
    driver.tapAt(title);
    ASSERT_FALSE(driver.seek("PanelTutorial"));
    // If the same tap had also reached the field below, this letter would change the title.
    driver.type("w");
    EXPECT_TRUE(driver.seekText("Pond"));
}

TEST_F(GameScreensTest, AnInfiniteSpeedUpLetsATapSkipThePresentation) {
    // Set before the screen opens. With an infinite factor, one tap must carry the presentation to
    // its end within a few frames.
    engine::service<PanelGameComplete>().speedupAmmount = std::numeric_limits<float>::infinity();
    finishGame();
    driver.wait(0.3);
    driver.tapAt({800, 300});
    driver.frames(6);
    EXPECT_TRUE(driver.seek("PanelGameComplete/buttonConfirm"));
}

TEST_F(GameScreensTest, AForeignTitleKeepsItsSignsTogetherInTheHeading) {
    const InLanguage arabic(InLanguage::Language::Arabic);
    finishGame("Go, Cat!");
    const auto* header = driver.find("PanelGameComplete").find<WidgetPanelHeader>();
    // The title stands between the Unicode marks for an isolated run, U+2068 and U+2069. Without
    // them the exclamation mark of "Go, Cat!" could be drawn on the wrong side within the
    // right-to-left heading.
    EXPECT_EQ(header->textHeader->text, "\u2068Go, Cat!\u2069 جاهزة!");
}

TEST_F(GameScreensTest, TheHistoryOpensOnItsFirstPageWithoutAWayBack) {
    auto& history = engine::service<PanelGameHistory>();
    open("GameStateGameHistory", PanelGameHistory::EnterParams{});
    driver.wait(1);
    EXPECT_TRUE(driver.find("item_000/imagePlatform").get<engine::Image>()->picture);
    // Leaves the history on its second page on purpose, so that a remembered page would show when
    // it opens again.
    history.scrollView->setNormalizedPosition({1, 0});
    driver.frames(2);
    tap("widgetPageNext");
    EXPECT_TRUE(driver.seek("widgetPagePrev") && !driver.seek("widgetPageNext"));
    tap("PanelGameHistory/buttonConfirm");
    open("GameStateGameHistory", PanelGameHistory::EnterParams{});
    // Checked within the first frames after opening, as the button must not even appear briefly.
    EXPECT_FALSE(driver.seek("widgetPagePrev")) << "while the cards appear";
}

}  // namespace
}  // namespace Quorvane::KVT
