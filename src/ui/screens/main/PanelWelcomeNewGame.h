#pragma once

#include <string>
#include <vector>

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelWelcomeNewGame.h"

namespace Quorvane::KVT {

class GameCamera;
class GameManager;
class PanelLoading;
class PanelStats;
class ResourceManager;

// Opens a new game. Its messages welcome the player and then lead on to the founding of the company.
class PanelWelcomeNewGame : public AbstractKVTPanel, public views::PanelWelcomeNewGame {
protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;

private:
    void ResourceManagerOnAfterLoadResources(const std::vector<std::string>& keys);

    engine::Inject<GameCamera> gameCamera_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<PanelLoading> panelLoading_;
    engine::Inject<PanelStats> panelStats_;
    engine::Inject<ResourceManager> resourceManager_;
};

}  // namespace Quorvane::KVT
