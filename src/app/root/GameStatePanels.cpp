#include "app/GameController.h"
#include "app/GameStates.h"
#include "registry/screens.h"
#include "ui/screens/main/messages/PanelAchievements.h"
#include "ui/screens/main/messages/PanelNotifications.h"
#include "ui/screens/main/messages/PanelSideNotifications.h"
#include "ui/screens/main/office/PanelGameEvents.h"
#include "ui/screens/main/office/PanelGameStats.h"
#include "ui/screens/main/office/PanelStats.h"
#include "ui/screens/main/saves/PanelSaveGamesView.h"
#include "ui/toolkit/panels/PanelPromptYesNo.h"

// Which panels a state shows, and in which order they are entered, updated and left.
namespace Quorvane::KVT {

void registerGameStates(engine::Services& services) {
    registry::screens([&]<class State, class Panel>(std::string_view name) { services.single<State>(name); });
    services.single<GameStateAchievements>(GameStateAchievements::staticStateName);
}

void GameController::InitializeGameStates() {
    registry::screens([this]<class State, class Panel>(std::string_view) {
        RegisterGameStateWithPanels(engine::service<State>(), {typeid(Panel)});
    });
    for (const std::type_index overlay :
         {std::type_index(typeid(PanelNotifications)), std::type_index(typeid(PanelStats)),
          std::type_index(typeid(PanelGameEvents)), std::type_index(typeid(PanelGameStats)),
          std::type_index(typeid(PanelSideNotifications)), std::type_index(typeid(PanelSaveGamesView)),
          std::type_index(typeid(PanelPromptYesNo)), std::type_index(typeid(PanelAchievements))})
        AddPanelToAllStates(overlay);
}

}  // namespace Quorvane::KVT
