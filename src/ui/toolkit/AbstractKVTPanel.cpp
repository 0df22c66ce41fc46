#include "ui/toolkit/AbstractKVTPanel.h"

#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/Sound.h"

namespace Quorvane::KVT {

void AbstractKVTPanel::OnInitOnce() {
    gameController->OnInitializeLoca.add<&AbstractKVTPanel::OnInitializeLoca>(this);
    OnInitializeLoca();
}

void AbstractKVTPanel::OnButtonMainMenu() {
    if (gameController->GetIsMainMenuButtonLocked()) return;
    sound->click();
    ChangeStateNoFade(GameStateMainMenu::staticStateName);
}

}  // namespace Quorvane::KVT
