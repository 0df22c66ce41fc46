#pragma once

#include <string>
#include <vector>

#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelWelcomeNewGame.h"

namespace Quorvane::Common {
class DeveloperGui;
}

namespace Quorvane::KVT {

class GameManager;
class PanelLoading;
class ResourceManager;
class SettingsGameplay;

// Opens a new game. Its messages welcome the player and then lead on to the founding of the company.
class PanelWelcomeNewGame : public AbstractKVTPanel, public views::PanelWelcomeNewGame {
protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnGUICustom() override;

private:
    void ResourceManagerOnAfterLoadResources(const std::vector<std::string>& keys);

    engine::Inject<Common::DeveloperGui> gui_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<PanelLoading> panelLoading_;
    engine::Inject<ResourceManager> resourceManager_;
    engine::Inject<SettingsGameplay> settingsGameplay_;
};

}  // namespace Quorvane::KVT
