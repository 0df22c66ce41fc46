#include "ui/screens/main/PanelTutorial.h"

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/helpers/KVTDisplay.h"
#include "common/TextLocalizer.h"
#include "engine/ui/Label.h"
#include "model/Notification.h"
#include "simulation/GameManager.h"
#include "ui/toolkit/KVTButtonContainer.h"

namespace Quorvane::KVT {

void PanelTutorial::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    buttonNote->SetCallback([this] { Next(); });
    ShowFirst();
}

// A screen that opens with the notes has by then entered and stopped the game itself.
void PanelTutorial::ShowMessageDelayed(const Notes& notes) {
    GameController::InvokeDelayedBySecondsRealTime([this, notes] { Show(notes); },
                                                   gameConfig_->tutorialOverlayDelay);
}

void PanelTutorial::Show(const Notes& notes) {
    if (!IsVisible()) wasPaused_ = gameManager_->isPaused(true);
    if (!gameManager_->isPaused(true)) gameManager_->pause(true);
    notes_.insert(notes_.end(), notes.begin(), notes.end());
    ShowFirst();
}

void PanelTutorial::update() {
    if (IsVisible() && InputTools::IsBackDown()) Next();
}

// No game state shows this panel, so it does so by itself.
void PanelTutorial::ShowFirst() {
    SetIsVisible(IsVisible());
    if (!IsVisible()) return;
    Common::SetTranslatedText(*textTitle, notes_.front()->header);
    Common::SetTranslatedText(*textTip, notes_.front()->text);
}

void PanelTutorial::Next() {
    if (!notes_.empty()) notes_.erase(notes_.begin());
    ShowFirst();
    if (!IsVisible() && !wasPaused_) gameManager_->resume(true);
}

}  // namespace Quorvane::KVT
