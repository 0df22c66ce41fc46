#pragma once

#include <functional>
#include <string_view>

#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "ui/toolkit/panels/AbstractSubPanel.h"
#include "views/PanelMainMenu.h"

namespace engine {
struct Configuration;
}

namespace Quorvane::MVR {
class ReplayKitRecorder;
}

namespace Quorvane::KVT {

class AbstractSubPanelController;
class ControllerForSubMenus;
class DataStore;
class GameConfig;
class GameManager;
class ISocialManager;
class KvtWebservice;
class PanelLoading;
class PanelMain;
class PanelPromptYesNo;
class ResourceManager;

// The page with the buttons.
class SubPanelMenuContainer final : public AbstractSubPanel {
public:
    std::string_view Id() const override { return "SubPanelMenuContainer"; }
};

// The main menu: a page of buttons, and the pages behind them. The game is paused meanwhile.
class PanelMainMenu final : public AbstractKVTPanel, public views::PanelMainMenu {
public:
    void OnButtonClose() override;

protected:
    void OnInitOnce() override;
    void OnInitializeLoca() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnUpdate() override;
    void OnBack() override;

private:
    void DrawBackdropAhead();
    void BindButtons();
    void BindStreamButton();
    void Bind(KVTButtonContainer& button, KVTButtonContainer::Callback action);
    // While the button is not interactable, a tap only shakes it.
    void BindIfInteractable(KVTButtonContainer& button, KVTButtonContainer::Callback action);
    void BindPage(KVTButtonContainer& button, AbstractSubPanel& page);
    bool IsBelowSettings() const;
    void MenuControllerOnSubPanelChanged(AbstractSubPanelController& controller);
    void ShowWhatIsPossible();
    std::function<void()> ShowOnceVisited();
    void UpdateSupportGesture();
    void UpdateSocialAuthButton();

    void CloseAndContinue();
    void closeMenu();
    void OnNewButton();
    void OnNewsletterButton();
    void Refuse(KVTButtonContainer& button, const std::string& reason);
    void OnSaveButton();
    void OnLoadButton();
    void OnDebugButton();
    void OnButtonStream();
    void LocalizeStreamButton();
    void OnButtonSocialAuth();
    void ResetButtonBackCallback();
    void OnButtonBack();

    engine::Inject<engine::Configuration> configuration_;
    engine::Inject<ControllerForSubMenus> menuController_;
    engine::Inject<DataStore> dataStore_;
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<ISocialManager> socialManager_;
    engine::Inject<KvtWebservice> webservice_;
    engine::Inject<PanelLoading> panelLoading_;
    engine::Inject<PanelMain> panelMain_;
    engine::Inject<PanelPromptYesNo> panelPromptYesNo_;
    engine::Inject<MVR::ReplayKitRecorder> recorder_;
    engine::Inject<ResourceManager> resourceManager_;

    bool isBackdropAhead_ = false;
    float timeSinceFingersDownForSaveGame_ = 0;
    bool isVersionHeld_ = false;
    bool isSaveGameStored_ = false;  // on this visit
    bool socialAuthStateLastFrame_ = false;
};

}  // namespace Quorvane::KVT
