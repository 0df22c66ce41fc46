#include "app/GameStates.h"

#include "common/panels/AbstractUIPanel.h"
#include "play/BusyOffice.h"
#include "support/ApplicationTest.h"
#include "ui/screens/main/office/PanelStats.h"

using namespace Quorvane::KVT;

struct GameStatesTest : ApplicationTest {
    GameStatesTest() { untilScenesStand(); }
};

TEST_F(GameStatesTest, EveryStateShowsItsPanelAndThenTheOverlays) {
    const std::vector<std::string> overlays{
        "PanelNotifications",     "PanelStats",         "PanelGameEvents",  "PanelGameStats",
        "PanelSideNotifications", "PanelSaveGamesView", "PanelPromptYesNo", "PanelAchievements"};
    ASSERT_FALSE(machine().States().empty());
    for (const auto* state : machine().States()) {
        std::vector<std::string> expected{"Panel" +
                                          state->StateName.substr(std::string_view("GameState").size())};
        expected.insert(expected.end(), overlays.begin(), overlays.end());
        std::vector<std::string> panels;
        for (const auto& panel : state->MultiPanelDeclarations) panels.push_back(panel->object().name);
        EXPECT_EQ(panels, expected) << state->StateName;
    }
}

struct StatusBarTest : HostTest {
    void enter(std::string_view state) {
        GameController::Instance()->ChangeStateNoFade(state);
        driver.frames(2);
    }
    PanelStats& statusBar() { return *GameController::Instance()->GetUIPanel<PanelStats>(); }

    BusyOffice office{host, 1};
};

TEST_F(StatusBarTest, MakesRoomForTheCloseButtonOfAScreen) {
    enter(GameStateResearch::staticStateName);
    EXPECT_TRUE(statusBar().IsOffsetForCloseButton());
    enter(GameStateMainMenu::staticStateName);
    EXPECT_TRUE(statusBar().IsOffsetForCloseButton());
    enter(GameStateMain::staticStateName);
    EXPECT_FALSE(statusBar().IsOffsetForCloseButton());
}

TEST_F(GameStatesTest, AScreenWithoutPanelIsUnknown) {
    enter(GameStateAchievements::staticStateName);
    EXPECT_EQ(machine().CurrentStateName(), "GameStateSplashScreen");
}
