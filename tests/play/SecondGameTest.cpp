/*
 * Plays a company through its first and second game in two runs of the program, tapping its
 * controls and checking that each detour leads back where it should. The test passes a lambda to
 * the fixture's run, which builds a host over one temporary folder, starts the application and
 * hands over a Player. As both runs use that folder, the second can continue the company the first
 * has left. Within the first run the helpers depend on their order, each starting from the office
 * the one before it reached.
 */
#include <gtest/gtest.h>

#include "app/root/Application.h"
#include "engine/core/Log.h"
#include "engine/ui/Controls.h"
#include "play/Player.h"
#include "play/TemporaryFolder.h"

// A company up to its second game, with every way back that the screens offer, by taps alone.
namespace Quorvane::KVT {
namespace {

struct SecondGameTest : testing::Test {
    TemporaryFolder folder;
    std::vector<std::string> errors;
    // Declared after errors because the lambda writes to it through this: members are destroyed in
    // reverse, so the capture goes first and cannot write to a dead vector. Texts beginning with
    // '[' are left out.
    engine::ReportCapture onlyErrors{[this](engine::Severity severity, const std::string& text) {
        if (severity == engine::Severity::Error && !text.starts_with('[')) errors.push_back(text);
    }};

    // The program runs from its start until the steps are done.
    template <class Steps>
    void run(Steps steps) {
        // The host comes first and, as a local, outlives the player that refers to it. Both end
        // with the run, so the next run starts the application afresh with nothing but the folder
        // carried over.
        engine::Host host(engine::HostOptions::unattended(folder.path));
        StartApplication();
        Player player(host);
        steps(player);
    }
    // Looked up at every call, so no reference outlives the host of its run. The helpers are
    // static because the test's lambdas capture nothing and have no fixture object to call them
    // on.
    static GameManager& game() { return engine::service<GameManager>(); }

    static void goBack(Player& player) {
        player.driver.press(engine::Key::Back);
        player.driver.wait(0.6);
    }
    static void expectOffice(const char* after) {
        EXPECT_TRUE(Player::isIn("GameStateMain")) << after;
        EXPECT_FALSE(game().isGamePaused()) << after;
    }

    static void giveUpConcepts(Player& player) {
        player.openConcept();
        player.driver.tap("buttonTopic");
        player.driver.wait(1);
        // The open topic list hides the first page's button; seeing it again after the back key
        // shows that one press closed only the list.
        EXPECT_FALSE(player.driver.seek("buttonTopic"));
        goBack(player);
        EXPECT_TRUE(player.driver.seek("buttonTopic"));
        player.driver.tap("buttonNext");  // nothing has been chosen
        EXPECT_TRUE(player.driver.seek("buttonTopic"));
        goBack(player);
        expectOffice("the back key");
        EXPECT_EQ(game().company->currentGame, nullptr);

        player.openConcept();
        player.chooseConcept("Action");
        player.driver.tap("PanelDevelopNewGame/WidgetButtonClose");
        player.driver.wait(0.6);
        expectOffice("the cross");
        EXPECT_EQ(game().company->currentGame, nullptr);
        // Neither visit may cost anything, not even the second with its choices made. The fixed
        // sum holds only while nothing has been spent, so this helper runs directly after the
        // founding.
        EXPECT_EQ(game().company->cash, 70000);
    }

    static void developWithSecondThoughts(Player& player) {
        player.openConcept();
        player.chooseConcept("Simulation");
        player.driver.tap("buttonNext");
        player.driver.wait(0.6);
        // The choices must survive the way back: the next tap on buttonNext chooses nothing again,
        // and giveUpConcepts shows that an empty concept does not get past the first page.
        goBack(player);  // to the first page
        player.driver.tap("buttonNext");
        player.driver.wait(0.6);
        player.confirm("PanelDevelopNewGame", "graphics");

        player.waitFor("PanelDevelopmentStage/buttonConfirm");
        player.readNotes();
        player.driver.dragBy("PanelDevelopmentStage/slider1/knob", {150, 0});
        const float moved = slider(player);
        // Guards the comparison further down: a slider that had stayed at 0.5 would still equal
        // itself after the menu, but it fails here.
        EXPECT_GT(moved, 0.5f);
        goBack(player);
        player.driver.untilSeen("PanelMainMenu/buttonContinue");
        player.driver.wait(0.6);
        player.driver.tap("PanelMainMenu/buttonContinue");
        player.waitFor("PanelDevelopmentStage/buttonConfirm");
        EXPECT_FLOAT_EQ(slider(player), moved);
        player.makeStages();
    }
    static float slider(Player& player) {
        return player.driver.find("PanelDevelopmentStage/slider1/slider").get<engine::Slider>()->value();
    }

    static void releaseWithSecondThoughts(Player& player) {
        player.waitFor("PanelMain/buttonFinishGame");
        player.driver.tap("PanelMain/buttonFinishGame");
        player.waitFor("PanelGameComplete/buttonTrash");
        player.readNotes();
        // Trash is asked for twice and declined twice, first with the back key and then with the
        // No button. The second round also shows that the panel still works after the first.
        for (const bool byKey : {true, false}) {
            player.driver.tap("PanelGameComplete/buttonTrash");
            player.driver.wait(0.6);
            byKey ? goBack(player) : player.driver.tap("PanelPromptYesNo/buttonNo");
            player.driver.wait(0.6);
            EXPECT_TRUE(Player::isIn("GameStateGameComplete"));
        }
        player.confirm("PanelGameComplete", "release");
        player.waitFor("PanelReviews/buttonConfirm");
        player.driver.wait(0.6);  // a key is not meant for a button that has just come
        goBack(player);
        player.readNotes();
        expectOffice("the reviews");
        // The predicate reads front() unchecked, so the released game must already be in gameLog
        // when this wait begins.
        player.waitFor("the first sales", [] { return game().company->gameLog.front()->unitsSold > 0; });
    }

    // Opens the history anew for each way out. Notes are read before expectOffice, since that
    // check also demands a game that is not paused.
    static void readHistory(Player& player) {
        for (const char* exit : {"WidgetButtonClose", "buttonConfirm", ""}) {
            player.command("Game History...");
            player.driver.wait(1);
            EXPECT_TRUE(player.driver.seekText("Game #1"));
            *exit ? player.driver.tap(std::string("PanelGameHistory/") + exit) : goBack(player);
            player.driver.wait(0.6);
            player.readNotes();  // a letter may have arrived
            expectOffice("the history");
        }
    }

    // Looks at the topics twice, and takes one.
    static void researchTopic(Player& player) {
        const Company& company = *game().company;
        // A copy, while company is a reference to the live object; the last wait compares the two.
        // With four topics known it ends at the fifth, the count the second run expects after
        // loading.
        const std::size_t known = company.topics.size();
        const int points = company.researchPoints;
        player.command("Research...");
        player.driver.wait(1);
        player.tapText("New Topic");
        player.driver.wait(1);
        EXPECT_TRUE(player.driver.seek("PanelResearch/topics"));
        goBack(player);
        EXPECT_TRUE(player.driver.seek("PanelResearch/pageGrid"));
        goBack(player);
        expectOffice("the research");
        EXPECT_EQ(company.researchPoints, points);
        player.command("Research...");
        player.driver.wait(1);
        player.tapText("New Topic");
        player.driver.wait(1);
        player.driver.tap("PanelResearch/topics/item_004");
        player.driver.wait(0.6);
        player.driver.tap("PanelResearch/buttonConfirm");
        player.waitFor("the new topic", [&] { return company.topics.size() > known; });
    }
};

TEST_F(SecondGameTest, IsReachedByDetours) {
    run([](Player& player) {
        player.start();
        player.foundCompany("Moonlit Games");
        giveUpConcepts(player);
        developWithSecondThoughts(player);
        releaseWithSecondThoughts(player);
        readHistory(player);
        researchTopic(player);
    });
    run([](Player& player) {
        player.continueGame();
        Company& company = *game().company;
        EXPECT_EQ(company.topics.size(), 5u);
        // Set directly, low enough that starting a game must cost more than is there. The balance
        // is checked before the stages are made, so no later income can hide the debt.
        company.cash = 3000;
        player.startDevelopment("Adventure");
        EXPECT_LT(company.cash, 0) << "a game may be begun on credit";
        player.makeStages();
        player.releaseGame();
        // One game comes from the first run by way of the folder, the other has just been
        // released.
        EXPECT_EQ(company.gameLog.size(), 2u);
    });
    // Checked once at the end, as errors gathers from both runs. Comparing with an empty vector
    // prints the texts when it fails.
    EXPECT_EQ(errors, std::vector<std::string>());
}

}  // namespace
}  // namespace Quorvane::KVT
