#include "ui/screens/main/career/PanelWelcomeNewGame.h"

#include "app/GameController.h"
#include "app/Sound.h"
#include "app/resources/ResourceManager.h"
#include "common/panels/DeveloperGui.h"
#include "model/persistence/SettingsGameplay.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/panels/PanelLoading.h"

namespace Quorvane::KVT {

void PanelWelcomeNewGame::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    resourceManager_->OnAfterLoadResources.add<&PanelWelcomeNewGame::ResourceManagerOnAfterLoadResources>(
        this);
}

void PanelWelcomeNewGame::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    sound->playBackgroundMusic();
    gameManager_->startNewGame();
}

void PanelWelcomeNewGame::ResourceManagerOnAfterLoadResources(const std::vector<std::string>&) {
    if (IsVisible() && panelLoading_->IsVisible()) panelLoading_->SetIsVisible(false);
}

void PanelWelcomeNewGame::OnGUICustom() {
    if (!gameController->isDebugUIEnabled) return;
    gui_->area({300, 0}, 700, [this] {
        gui_->row([this] {
            gui_->label("Tutorial: ");
            if (gui_->button("Disabled")) settingsGameplay_->setTutorialMode(2);
            if (gui_->button("Enabled")) settingsGameplay_->setTutorialMode(1);
            if (gui_->button("OnlyNew")) settingsGameplay_->setTutorialMode(0);
        });
    });
}

}  // namespace Quorvane::KVT
