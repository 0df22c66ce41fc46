#pragma once

#include <optional>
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
class IPanels;
class KVT;
class PanelNotifications;
class PanelSideNotifications;
class PanelStats;
class PanelTutorial;
class Stage;
class Tutorial;
class UI;

// The screen on which the game runs. A tap on the office opens a menu of the commands that are possible at
// the moment and pauses the game. Commands that open a screen leave the menu open; it is reset on the next
// entry.
class PanelMain final : public AbstractKVTPanel, public views::PanelMain {
public:
    float commandButtonFadeDelay = 0.05f;  // seconds between one button and the next
    float timeSavingOnScreen = 0.5f;
    REFLECT_DERIVED(PanelMain, AbstractKVTPanel, commandButtonFadeDelay, timeSavingOnScreen);

    void OnClick(engine::Vec2 position);  // in pixels
    bool isMenuOpen() const { return IsVisible() && !activeMenuItems_.empty(); }
    void CloseContextMenuIfOpen();

    // --- the laboratories' commands
    void OnButtonCancelProject();
    void OnButtonStartProject();
    void OnButtonDevelopConsole();

    // The player may end the development of a game that is ready.
    void UpdateReleaseReadyButton(bool forceStateUpdate);
    bool IsButtonFinishEnabled() const;
    void SetIsButtonFinishEnabled(bool isEnabled);
    void OnButtonFinishGame();
    void ShowSaving();

protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnBack() override;
    void OnLeave() override;
    void OnUpdate() override;
    void OnGUICustom() override;

private:
    using Buttons = std::vector<engine::Ref<ButtonMainCommand>>;

    void OnButtonMainArea();
    void SetIsRaycastCutterEnabled(bool isEnabled);
    void KeepFinishButtonInView();
    bool canShowMenu();  // closes an open one instead
    Buttons BuildMenu(const OfficeCommands::Commands& commands, const std::string& motion);
    bool RegisterCommand(ButtonMainCommand& button, const MenuCommand& command);  // whether it is shown
    void ShowTarget(const Character* member);
    OfficeCommands::Member TargetAt(engine::Vec2 position) const;
    void _showContextMenu(const char* type, Buttons menuItems, engine::Vec2 position);
    void showContextMenu(Buttons items, engine::Vec2 position);
    void PlaceMenu();
    void PlaceMenuBeside(engine::Vec2 tap);
    engine::Routine FadeButtons(Buttons buttons, float from, float to);
    void HideButtons();
    void CloseCancelProject();

    static inline const Common::Logger log_{"Quorvane.KVT.PanelMain"};
    engine::Inject<GameCamera> gameCamera_;
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<IPanels> panels_;
    engine::Inject<KVT> kvt_;
    engine::Inject<PanelNotifications> panelNotifications_;
    engine::Inject<PanelSideNotifications> panelSideNotifications_;
    engine::Inject<PanelStats> panelStats_;
    engine::Inject<PanelTutorial> panelTutorial_;
    engine::Inject<Stage> stage_;
    engine::Inject<Tutorial> tutorial_;
    engine::Inject<UI> ui_;
    DeveloperMenu developerMenu_;
    OfficeCommands officeCommands_;

    Buttons buttonsMainCommands_, activeMenuItems_;
    engine::Vec2 tapped_;  // in the world
    std::optional<engine::Vec2> menuPlace_;
    bool wasTouching_ = false;
};

}  // namespace Quorvane::KVT
