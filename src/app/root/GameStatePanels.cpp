#include "app/GameController.h"
#include "app/GameStates.h"
#include "ui/screens/development/concept/PanelDevelopNewGame.h"
#include "ui/screens/development/console/PanelConsole.h"
#include "ui/screens/development/contracts/PanelContractWork.h"
#include "ui/screens/development/grid/PanelCreateCustomEngine.h"
#include "ui/screens/development/grid/PanelResearch.h"
#include "ui/screens/development/grid/PanelTraining.h"
#include "ui/screens/development/history/PanelGameHistory.h"
#include "ui/screens/development/offers/PanelGameConvention.h"
#include "ui/screens/development/offers/PanelGameConventionBooth.h"
#include "ui/screens/development/offers/PanelMarketing.h"
#include "ui/screens/development/offers/PanelProject.h"
#include "ui/screens/development/release/PanelGameComplete.h"
#include "ui/screens/development/release/PanelReviews.h"
#include "ui/screens/development/staff/PanelFindStaff.h"
#include "ui/screens/development/staff/PanelFireEmployee.h"
#include "ui/screens/development/staff/PanelHireStaff.h"
#include "ui/screens/development/staff/PanelStaffList.h"
#include "ui/screens/development/stage/PanelDevelopmentStage.h"
#include "ui/screens/main/career/PanelBankruptcy.h"
#include "ui/screens/main/career/PanelCreateNewCompany.h"
#include "ui/screens/main/career/PanelGameEnd.h"
#include "ui/screens/main/career/PanelSplashScreen.h"
#include "ui/screens/main/career/PanelWelcomeNewGame.h"
#include "ui/screens/main/menu/PanelMainMenu.h"
#include "ui/screens/main/messages/PanelAchievements.h"
#include "ui/screens/main/messages/PanelNotifications.h"
#include "ui/screens/main/messages/PanelSideNotifications.h"
#include "ui/screens/main/messages/PanelTutorial.h"
#include "ui/screens/main/office/PanelGameEvents.h"
#include "ui/screens/main/office/PanelGameStats.h"
#include "ui/screens/main/office/PanelMain.h"
#include "ui/screens/main/office/PanelStats.h"
#include "ui/screens/main/saves/PanelSaveGamesView.h"
#include "ui/toolkit/panels/PanelLoading.h"
#include "ui/toolkit/panels/PanelPromptYesNo.h"

// Which panels a state shows, and in which order they are entered, updated and left.
namespace Quorvane::KVT {
namespace {

template <class State, class Panel>
struct Screen {
    static void add(GameController& controller) {
        controller.RegisterGameStateWithPanels(engine::service<State>(), {typeid(Panel)});
    }
    static void bind(engine::Services& services) { services.single<State>(State::staticStateName); }
};

template <class... Screens>
struct ScreenList {
    static void add(GameController& controller) { (Screens::add(controller), ...); }
    static void bind(engine::Services& services) { (Screens::bind(services), ...); }
};

using AllScreens = ScreenList<
    Screen<GameStateContractWork, PanelContractWork>,
    Screen<GameStateCreateCustomEngine, PanelCreateCustomEngine>,
    Screen<GameStateCreateNewCompany, PanelCreateNewCompany>,
    Screen<GameStateDevelopmentStage, PanelDevelopmentStage>,
    Screen<GameStateDevelopNewGame, PanelDevelopNewGame>, Screen<GameStateFindStaff, PanelFindStaff>,
    Screen<GameStateFireEmployee, PanelFireEmployee>, Screen<GameStateGameComplete, PanelGameComplete>,
    Screen<GameStateGameConvention, PanelGameConvention>, Screen<GameStateGameHistory, PanelGameHistory>,
    Screen<GameStateHireStaff, PanelHireStaff>, Screen<GameStateLoading, PanelLoading>,
    Screen<GameStateMain, PanelMain>, Screen<GameStateMainMenu, PanelMainMenu>,
    Screen<GameStateResearch, PanelResearch>, Screen<GameStateReviews, PanelReviews>,
    Screen<GameStateTraining, PanelTraining>, Screen<GameStateWelcomeNewGame, PanelWelcomeNewGame>,
    Screen<GameStateSplashScreen, PanelSplashScreen>, Screen<GameStateMarketing, PanelMarketing>,
    Screen<GameStateStaffList, PanelStaffList>,
    Screen<GameStateGameConventionBooth, PanelGameConventionBooth>, Screen<GameStateProject, PanelProject>,
    Screen<GameStateConsole, PanelConsole>, Screen<GameStateGameEnd, PanelGameEnd>,
    Screen<GameStateTutorial, PanelTutorial>, Screen<GameStateBankruptcy, PanelBankruptcy>>;

}  // namespace

void registerGameStates(engine::Services& services) {
    AllScreens::bind(services);
    services.single<GameStateAchievements>(GameStateAchievements::staticStateName);  // shown by no state
}

void GameController::InitializeGameStates() {
    AllScreens::add(*this);
    for (const std::type_index overlay :
         {std::type_index(typeid(PanelNotifications)), std::type_index(typeid(PanelStats)),
          std::type_index(typeid(PanelGameEvents)), std::type_index(typeid(PanelGameStats)),
          std::type_index(typeid(PanelSideNotifications)), std::type_index(typeid(PanelSaveGamesView)),
          std::type_index(typeid(PanelPromptYesNo)), std::type_index(typeid(PanelAchievements))})
        AddPanelToAllStates(overlay);
}

}  // namespace Quorvane::KVT
