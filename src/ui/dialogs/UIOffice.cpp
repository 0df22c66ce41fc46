#include "app/GameController.h"
#include "app/GameStates.h"
#include "content/training/Training.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "model/staff/Character.h"
#include "office/VisualsManager.h"
#include "office/people/CharacterOverlay.h"
#include "simulation/General.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/dialogs/UIModalEnterParams.h"
#include "ui/screens/main/office/PanelGameEvents.h"
#include "ui/screens/main/office/PanelStats.h"
#include "ui/toolkit/hud/WidgetCharacterOverlay.h"

// What surrounds the office: the bars, and the screens that its commands open.
namespace Quorvane::KVT {

void UI::updateStatusBar(Company& company) {
    panelStats_->updateStatusBar(company);
    panelGameEvents_->updateStatusBar(company);
}

void UI::reset() {
    panelStats_->resetStatusBar();
    panelGameEvents_->resetGameEvents();
    _resetBoostUI();
}

void UI::repositionBoostOverlays() {
    for (const auto& overlay : visualsManager_->characterOverlays())
        overlay->widgetCharacterOverlay()->repositionBoostOverlay();
}

void UI::boostAnimationTick(double delta) {
    for (const auto& overlay : visualsManager_->characterOverlays())
        overlay->widgetCharacterOverlay()->boostAnimationTick(delta);
}

void UI::showStaffList(Callback callback) { open(GameStateStaffList::staticStateName, nullptr, callback); }

void UI::showFireStaffPrompt(const std::shared_ptr<Character>& member) {
    gameController_->ChangeStateNoFade(GameStateFireEmployee::staticStateName, member);
}

void UI::showFindStaffWindow(int slot) {
    if (!gameManager_->uiSettings.findStaffData)
        gameController_->ChangeStateNoFade(GameStateFindStaff::staticStateName, slot);
}

void UI::showGenericProjectWindow(int) {
    gameController_->ChangeStateNoFade(GameStateProject::staticStateName,
                                       gameManager_->company->flags.currentZone);
}

}  // namespace Quorvane::KVT
