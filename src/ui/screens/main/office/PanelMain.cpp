#include "ui/screens/main/office/PanelMain.h"

#include <algorithm>

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/Sound.h"
#include "app/helpers/KVTDisplay.h"
#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/core/RectTransform.h"
#include "engine/services/Device.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "model/Company.h"
#include "model/games/Game.h"
#include "model/staff/Character.h"
#include "office/people/CharacterOverlay.h"
#include "office/stage/GameCamera.h"
#include "office/stage/Stage.h"
#include "simulation/KVT.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/main/messages/PanelNotifications.h"
#include "ui/screens/main/messages/PanelSideNotifications.h"
#include "ui/screens/main/saves/PanelSaveGamesView.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/controls/TouchWrapper.h"
#include "ui/toolkit/layout/RaycastCutter.h"
#include "ui/toolkit/panels/AbstractKVTWidget.h"

namespace Quorvane::KVT {

using engine::Vec2;
using KVTExtensions::localize;

namespace {

constexpr std::size_t mainCommandsCount = 15;
constexpr std::string_view tagMenuFades = "PanelMain.menu";
constexpr float thresholdTap = 0.1f;  // seconds in which a fresh screen takes no taps
constexpr float longestTap = 20;      // in canvas units; who moves further looks around

}  // namespace

void PanelMain::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    for (auto* button : layoutMainCommands->object().all<ButtonMainCommand>()) buttons_.push_back(button);
    if (buttons_.size() != mainCommandsCount)
        log_.Error("There must be exactly 15 main command buttons in the layout group.");
    buttonMainArea->SetCallback([this] { OnButtonMainArea(); });
    buttonFinishGame->SetCallback([this] { OnButtonFinishGame(); });
    buttonFinishGame->SetIsEnabled(false);
    goContainerSaving->object().setActive(false);
    textVersion->text = engine::Device::version();
}

void PanelMain::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    HideButtons();
    isMenuOpen_ = false;
    gameCamera_->SetIsBlurEnabled(false);
    textResourceManagmentErrors->text = gameController->DebugLoadedResourceList;
    gameManager_->SetStaffHighlighting(false);
}

void PanelMain::OnLeave() {
    AbstractKVTPanel::OnLeave();
    gameCamera_->SetIsBlurEnabled(true);
    gameManager_->SetStaffHighlighting(false);
}

void PanelMain::OnUpdate() {
    if (const bool isTouching = TouchWrapper::IsTouching(); isTouching != wasTouching_)
        gameManager_->SetStaffHighlighting(wasTouching_ = isTouching);
    AbstractKVTPanel::OnUpdate();
    // With a menu open, a tap anywhere closes it.
    buttonMainArea->object().get<RaycastCutter>()->setEnabled(!isMenuOpen_);
    const bool isDebugged = gameController->isDebugUIEnabled;
    goDebugWatermark->object().setActive(isDebugged && !gameConfig_->isRelease);
    textResourceManagmentErrors->object().setActive(isDebugged);
}

void PanelMain::OnGUICustom() {
    developerMenu_.DrawSaveReload();
    if (!gameController->isDebugUIEnabled) return;
    CloseContextMenuIfOpen();
    developerMenu_.Draw();
}

// The back key belongs to whatever lay above the office when it was pressed.
void PanelMain::update() {
    if (!InputTools::IsBackDown() || buttons_.empty()) return;
    if (wasBackAllowed_ && isMenuOpen_) return ResumeAndCloseMenu();
    if (isCancelProjectVisible_ && panelNotifications_->IsNotificationVisible()) {
        panelNotifications_->Dismiss(nullptr);
        return CloseCancelProject();
    }
    if (wasBackAllowed_) OnButtonMainMenu();
}

void PanelMain::lateUpdate() {
    if (buttons_.empty()) return;  // the other panels are still being built
    wasSaveViewVisible_ = panelSaveGamesView_->IsVisible();
    wasBackAllowed_ = gameController->GetIsBackButtonAllowed();
}

// A tap on the office
// -----------------------------------------------------------------------------------------------------

bool PanelMain::IsOfficeAt(Vec2 pixel) const {
    const engine::Object* hit = engine::interface().hitAt(pixel);
    return !hit || hit == &buttonMainArea->object();
}

void PanelMain::OnButtonMainArea() {
    const engine::Pointer& pointer = engine::interface().pointer();
    const float way = (pointer.position - pointer.pressedAt).length() / Canvas()->scaleFactor();
    if (TimeInStateRealTime() <= thresholdTap || panelNotifications_->IsNotificationVisible() ||
        way > longestTap)
        return;
    OnClick(TouchWrapper::TouchPosition());
}

void PanelMain::OnClick(Vec2 position) {
    if (panelSideNotifications_->IsNotificationPending())
        return log_.Warn("PanelSideNotifications.IsShowingNotification - suppressing user click.");
    if (gameController->isDebugUIEnabled || CloseInsteadOfOpening() || !gameManager_->company) return;
    HideButtons();
    const int zone = gameManager_->company->flags.currentZone.value_or(1);
    const bool isOffice = zone == 1;
    Buttons menu =
        Register(isOffice ? officeCommands_.primary(TargetAt(position)) : officeCommands_.laboratory(zone));
    kvt_->fire(*this, KVT::eventKeys::ui::contextMenuShowing, isOffice ? "primary" : "secondary", menu);
    if (menu.empty()) return;
    gameManager_->pause(true);
    sound->click();
    ShowContextMenu(std::move(menu), position);
    gameController->SetFrameRate(FrameRate::Default);
}

bool PanelMain::CloseInsteadOfOpening() {
    if (!isMenuOpen_) return wasSaveViewVisible_;
    sound->click();
    ResumeAndCloseMenu();
    return true;
}

// In the garage there is only the founder; later on, whoever is touched.
OfficeCommands::Member PanelMain::TargetAt(Vec2 position) const {
    const Company& company = *gameManager_->company;
    if (company.currentLevel < 2) return company.staff.front();
    const CharacterOverlay* touched = stage_->GetCharacterAtScreenPosition(position);
    return touched ? touched->character() : nullptr;
}

PanelMain::Buttons PanelMain::Register(const OfficeCommands::Commands& commands) {
    const bool showsAll = !gameConfig_->isRelease && gameConfig_->isMenuFullyUnlocked;
    Buttons menu;
    for (std::size_t i = 0; i < commands.size(); ++i) {
        const MenuCommand& command = commands[i];
        if (!command.isOffered && !showsAll) continue;
        buttons_[i]->SetIsEnabled(true);
        KVTButtonContainer& button = *buttons_[i]->Button();
        button.SetText(KVTExtensions::format(localize(command.caption, "menu item"), command.value));
        button.SetIcon(gameConfig_->GetIconByName(command.icon));
        button.SetCallback(command.action);
        menu.push_back(buttons_[i]);
    }
    return menu;
}

// The menu
// ----------------------------------------------------------------------------------------------------------------

void PanelMain::HideButtons() {
    engine::routines().stop(tagMenuFades);
    for (const auto& button : buttons_) button->SetIsEnabled(false);
}

void PanelMain::ShowContextMenu(Buttons menu, Vec2 position) {
    isMenuOpen_ = true;
    menu_ = std::move(menu);
    for (const auto& button : menu_) button->SetAlpha(0);
    engine::routines().start(FadeButtons(menu_, 0, 1), tagMenuFades);

    engine::Object& layout = layoutMainCommands->object();
    layout.rect()->isPlaced[0] = layout.rect()->isPlaced[1] = false;
    layout.rect()->anchoredPosition =
        (position - engine::interface().screen.size / 2) / Canvas()->scaleFactor();
    engine::layOut(object());
    KVTExtensions::ClampElementToScreen(layout);
    gameCamera_->SetIsBlurEnabled(true);
}

engine::Routine PanelMain::FadeButtons(Buttons buttons, float from, float to) {
    for (const auto& button : buttons) {
        if (!button) co_return;
        engine::routines().start(button->AnimateFadeAlpha(from, to), tagMenuFades);
        co_await engine::seconds(commandButtonFadeDelay);
    }
}

void PanelMain::CloseContextMenuIfOpen() {
    if (!isMenuOpen_) return;
    isMenuOpen_ = false;
    for (const auto& button : buttons_) button->Button()->ClearCallback();
    engine::routines().stop(tagMenuFades);
    std::ranges::reverse(menu_);
    for (const auto& button : menu_) button->SetAlpha(1);
    engine::routines().start(FadeButtons(menu_, 1, 0), tagMenuFades);
    gameCamera_->SetIsBlurEnabled(false);
    gameController->SetFrameRate(FrameRate::High);
}

void PanelMain::ResumeAndCloseMenu() {
    gameManager_->resume(true);
    CloseContextMenuIfOpen();
}

// A laboratory's project
// --------------------------------------------------------------------------------------------------

void PanelMain::OnButtonCancelProject() {
    const auto project = gameManager_->company->flags.currentZone == 0 ? gameManager_->currentHwProject
                                                                       : gameManager_->currentRnDProject;
    if (!project) return;
    const std::string text = "<b>" + localize("Note:") + "</b> " +
                             localize("All progress on the project will be") + " <b>" + localize("lost!") +
                             "</b>";
    const auto cancel = [this, project] {
        gameManager_->cancelProject(project);
        CloseCancelProject();
    };
    panelNotifications_->ShowNotification(localize("Do you really want to cancel this project?"), text, "",
                                          Common::AbstractTextLocalizer::IsRightToLeft, cancel,
                                          [this] { CloseCancelProject(); });
    isCancelProjectVisible_ = true;
}

void PanelMain::CloseCancelProject() {
    sound->click();
    isCancelProjectVisible_ = false;
    ResumeAndCloseMenu();
}

// The finished game, and saves
// -------------------------------------------------------------------------------------------------

void PanelMain::UpdateReleaseReadyButton(bool forceStateUpdate) {
    const auto& company = gameManager_->company;
    const Game* game = company ? company->currentGame.get() : nullptr;
    const bool isReady = game && game->flags.releaseReady && !game->flags.devCompleted;
    if (isReady == buttonFinishGame->object().isActiveSelf() && !forceStateUpdate) return;
    buttonFinishGame->SetIsEnabled(isReady);
    if (!isReady) return;
    gameCamera_->SetIsGameFinishPosition(true);
    sound->playSoundOnce("gameReady", 0.2);
}

void PanelMain::OnButtonFinishGame() {
    if (isMenuOpen_) return;
    sound->click();
    buttonFinishGame->SetIsEnabled(false);
    if (const auto& feature = gameManager_->currentFeature) feature->progress = 1;
    gameManager_->company->currentGame->flags.finished = true;
}

void PanelMain::ShowSaving() {
    goContainerSaving->object().setActive(true);
    GameController::InvokeDelayedBySecondsRealTime(
        [saving = goContainerSaving] {
            if (saving) saving->object().setActive(false);
        },
        timeSavingOnScreen);
}

}  // namespace Quorvane::KVT
