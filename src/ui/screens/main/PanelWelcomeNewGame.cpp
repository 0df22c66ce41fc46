/*
 * Sets the scene for a new game and then starts it: the status bar goes, the office blurs and the
 * music plays before startNewGame runs.
 */
#include "ui/screens/main/PanelWelcomeNewGame.h"

#include "app/ResourceManager.h"
#include "app/Sound.h"
#include "office/GameCamera.h"
#include "simulation/GameManager.h"
#include "ui/screens/main/PanelStats.h"
#include "ui/toolkit/PanelLoading.h"

namespace Quorvane::KVT {

void PanelWelcomeNewGame::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    resourceManager_->OnAfterLoadResources.add<&PanelWelcomeNewGame::ResourceManagerOnAfterLoadResources>(
        this);
}

void PanelWelcomeNewGame::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    panelStats_->SetIsVisible(false);
    gameCamera_->SetIsBlurEnabled(true);
    sound->playBackgroundMusic();
    gameManager_->startNewGame();
}

// The event may also come while another screen is open, so the loading panel is closed from here
// just when this panel is visible.
void PanelWelcomeNewGame::ResourceManagerOnAfterLoadResources(const std::vector<std::string>&) {
    if (IsVisible() && panelLoading_->IsVisible()) panelLoading_->SetIsVisible(false);
}

}  // namespace Quorvane::KVT
