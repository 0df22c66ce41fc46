#include "app/GameController.h"
#include "app/GameStates.h"
#include "ui/screens/development/PanelConsole.h"
#include "ui/screens/development/PanelContractWork.h"
#include "ui/screens/development/PanelCreateCustomEngine.h"
#include "ui/screens/development/PanelDevelopNewGame.h"
#include "ui/screens/development/PanelDevelopmentStage.h"
#include "ui/screens/development/PanelFindStaff.h"
#include "ui/screens/development/PanelFireEmployee.h"
#include "ui/screens/development/PanelGameComplete.h"
#include "ui/screens/development/PanelGameConvention.h"
#include "ui/screens/development/PanelGameConventionBooth.h"
#include "ui/screens/development/PanelGameHistory.h"
#include "ui/screens/development/PanelHireStaff.h"
#include "ui/screens/development/PanelMarketing.h"
#include "ui/screens/development/PanelProject.h"
#include "ui/screens/development/PanelResearch.h"
#include "ui/screens/development/PanelReviews.h"
#include "ui/screens/development/PanelStaffList.h"
#include "ui/screens/development/PanelTraining.h"
#include "ui/screens/main/PanelAchievements.h"
#include "ui/screens/main/PanelBankruptcy.h"
#include "ui/screens/main/PanelCreateNewCompany.h"
#include "ui/screens/main/PanelGameEnd.h"
#include "ui/screens/main/PanelGameEvents.h"
#include "ui/screens/main/PanelGameStats.h"
#include "ui/screens/main/PanelMain.h"
#include "ui/screens/main/PanelMainMenu.h"
#include "ui/screens/main/PanelNotifications.h"
#include "ui/screens/main/PanelSaveGamesView.h"
#include "ui/screens/main/PanelSideNotifications.h"
#include "ui/screens/main/PanelSplashScreen.h"
#include "ui/screens/main/PanelStats.h"
#include "ui/screens/main/PanelTutorial.h"
#include "ui/screens/main/PanelWelcomeNewGame.h"
#include "ui/toolkit/PanelLoading.h"
#include "ui/toolkit/PanelPromptYesNo.h"

// Which panels a state shows, and in which order they are entered, updated and left.
namespace Quorvane::KVT {
namespace {

template <class State, class Panel>
struct Screen {
    static void add(GameController& controller) {
        controller.RegisterGameStateWithPanels(engine::services().get<State>(), {typeid(Panel)});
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
