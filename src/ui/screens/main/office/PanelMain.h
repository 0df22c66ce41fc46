#pragma once

#include <vector>

#include "common/logging/Logger.h"
#include "ui/screens/main/menu/DeveloperMenu.h"
#include "ui/screens/main/office/OfficeCommands.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelMain.h"

namespace Quorvane::KVT {

class ButtonMainCommand;
class GameCamera;
class GameConfig;
class GameManager;
class KVT;
class PanelNotifications;
class PanelSaveGamesView;
class PanelSideNotifications;
class Stage;

// The screen on which the game runs. A tap on the office opens a menu with all that can be ordered there and
// then; the game waits while it is open. Commands that open a screen leave the menu to be forgotten with this
// one.
class PanelMain : public AbstractKVTPanel, public views::PanelMain {
public:
    float commandButtonFadeDelay = 0.05f;  // seconds between one button and the next
    float timeSavingOnScreen = 0.5f;
    REFLECT_DERIVED(PanelMain, AbstractKVTPanel, commandButtonFadeDelay, timeSavingOnScreen);

    void OnClick(engine::Vec2 position);  // in pixels
    bool isMenuOpen() const { return isMenuOpen_; }
    void CloseContextMenuIfOpen();
    void ResumeAndCloseMenu();
    // Whether a touch there means the office and nothing that lies above it.
    bool IsOfficeAt(engine::Vec2 pixel) const;

    void OnButtonCancelProject();

    // The player may end the development of a game that is ready.
    void UpdateReleaseReadyButton(bool forceStateUpdate);
    void OnButtonFinishGame();
    void ShowSaving();

    void update() override;
    void lateUpdate() override;

protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnLeave() override;
    void OnUpdate() override;
    void OnGUICustom() override;

private:
    using Buttons = std::vector<engine::Ref<ButtonMainCommand>>;

    void OnButtonMainArea();
    bool CloseInsteadOfOpening();
    Buttons Register(const OfficeCommands::Commands& commands);
    OfficeCommands::Member TargetAt(engine::Vec2 position) const;
    void ShowContextMenu(Buttons menu, engine::Vec2 position);
    engine::Routine FadeButtons(Buttons buttons, float from, float to);
    void HideButtons();
    void CloseCancelProject();

    static inline const Common::Logger log_{"Quorvane.KVT.PanelMain"};
    engine::Inject<GameCamera> gameCamera_;
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<KVT> kvt_;
    engine::Inject<PanelNotifications> panelNotifications_;
    engine::Inject<PanelSaveGamesView> panelSaveGamesView_;
    engine::Inject<PanelSideNotifications> panelSideNotifications_;
    engine::Inject<Stage> stage_;
    DeveloperMenu developerMenu_;
    OfficeCommands officeCommands_;

    Buttons buttons_, menu_;
    bool isMenuOpen_ = false, isCancelProjectVisible_ = false;
    bool wasTouching_ = false, wasSaveViewVisible_ = false, wasBackAllowed_ = false;
};

}  // namespace Quorvane::KVT
