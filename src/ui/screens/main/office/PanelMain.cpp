#include "ui/screens/main/office/PanelMain.h"

#include <algorithm>

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/Sound.h"
#include "app/helpers/KVTDisplay.h"
#include "app/helpers/KVTExtensions.h"
#include "common/localisation/TextLocalizer.h"
#include "engine/core/RectTransform.h"
#include "engine/motion/Animator.h"
#include "engine/services/Device.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Label.h"
#include "engine/ui/Layout.h"
#include "engine/world/WorldView.h"
#include "events/Tutorial.h"
#include "model/Company.h"
#include "model/Zone.h"
#include "model/games/Game.h"
#include "model/ports/IPanels.h"
#include "model/staff/Character.h"
#include "office/people/CharacterOverlay.h"
#include "office/stage/GameCamera.h"
#include "office/stage/Stage.h"
#include "simulation/KVT.h"
#include "simulation/manager/GameManager.h"
#include "ui/dialogs/UI.h"
#include "ui/screens/main/messages/PanelNotifications.h"
#include "ui/screens/main/messages/PanelSideNotifications.h"
#include "ui/screens/main/messages/PanelTutorial.h"
#include "ui/screens/main/office/PanelStats.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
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
constexpr float longestTap = 20;      // in canvas units; a longer move drags the camera
constexpr float unseen = 0.001f;      // a command at alpha 0 would let a quick tap through, to close the menu

}  // namespace

void PanelMain::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    for (auto* button : layoutMainCommands->object().all<ButtonMainCommand>())
        buttonsMainCommands_.push_back(button);
    if (buttonsMainCommands_.size() != mainCommandsCount)
        log_.Error("There must be exactly " + std::to_string(mainCommandsCount) +
                   " main command buttons in the layout group.");
    buttonMainArea->SetCallback([this] { OnButtonMainArea(); });
    buttonFinishGame->SetCallback([this] { OnButtonFinishGame(); });
    SetIsButtonFinishEnabled(false);
    textVersion->text = engine::Device::version();
}

void PanelMain::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    HideButtons();
    activeMenuItems_.clear();
    textResourceManagmentErrors->text = gameController->DebugLoadedResourceList;
    gameManager_->SetStaffHighlighting(false);
}

void PanelMain::OnLeave() {
    AbstractKVTPanel::OnLeave();
    gameManager_->SetStaffHighlighting(false);
}

void PanelMain::OnUpdate() {
    if (const bool isTouching = TouchWrapper::IsTouching(); isTouching != wasTouching_)
        gameManager_->SetStaffHighlighting(wasTouching_ = isTouching);
    AbstractKVTPanel::OnUpdate();
    // With a menu open, a tap anywhere closes it.
    SetIsRaycastCutterEnabled(!isMenuOpen());
    const bool isDebugged = gameController->isDebugUIEnabled;
    goDebugWatermark->object().setActive(isDebugged && !gameConfig_->isRelease);
    textResourceManagmentErrors->object().setActive(isDebugged);
    KeepFinishButtonInView();
    if (isMenuOpen()) PlaceMenu();
}

// A note of the tutorial covers the lower edge, and may put a ring around the button. Once it is gone, the
// button waits before it sinks: somebody who taps through the notes would finish the game with the last tap.
void PanelMain::KeepFinishButtonInView() {
    constexpr float margin = 16, marginAboveNote = 22, secondsToWait = 0.8f, speed = 12;
    const float covered = panelTutorial_->CoveredHeight(object());
    sparkleFinishGame->object().setActive(covered == 0);
    engine::RectTransform& button = *entranceFinishGame->rect();
    float height = button.anchoredPosition.y;
    if (covered > 0)
        height = covered + marginAboveNote;
    else if (panelTutorial_->TimeSinceVisibleFalse() > secondsToWait)
        height = std::max(margin,
                          height - (height - margin + 1) * std::min(1.f, speed * engine::clock().deltaTime));
    button.moveTo({button.anchoredPosition.x, height});
}

void PanelMain::SetIsRaycastCutterEnabled(bool isEnabled) {
    buttonMainArea->object().get<RaycastCutter>()->setEnabled(isEnabled);
}

void PanelMain::OnGUICustom() {
    developerMenu_.DrawSaveReload();
    if (!gameController->isDebugUIEnabled) return;
    CloseContextMenuIfOpen();
    developerMenu_.Draw();
}

void PanelMain::OnBack() { isMenuOpen() ? CloseContextMenuIfOpen() : AbstractKVTPanel::OnBack(); }

// --- a tap on the office

void PanelMain::OnButtonMainArea() {
    const engine::Pointer& pointer = engine::interface().pointer();
    const float way = (pointer.position - pointer.pressedAt).length() / Canvas()->scaleFactor();
    if (TimeInStateRealTime() <= thresholdTap || way > longestTap) return;
    OnClick(TouchWrapper::TouchPosition());
}

void PanelMain::OnClick(Vec2 position) {
    if (panelSideNotifications_->IsNotificationPending())
        return log_.Warn("PanelSideNotifications.IsShowingNotification - suppressing user click.");
    if (gameController->isDebugUIEnabled || !gameManager_->company || !canShowMenu()) return;
    HideButtons();
    const int zone = gameManager_->company->flags.currentZone.value_or(1);
    if (zone != Zone::office)
        return _showContextMenu(
            "secondary", BuildMenu(officeCommands_.Laboratory(zone), gameConfig_->animatorMainCommands),
            position);
    const auto target = TargetAt(position);
    const bool isCompanyMenu = officeCommands_.IsCompanyMenu(target);
    Buttons menu =
        BuildMenu(officeCommands_.Primary(target),
                  isCompanyMenu ? gameConfig_->animatorMainCommands : gameConfig_->animatorCharacterCommands);
    if (!isCompanyMenu && !menu.empty()) ShowTarget(target.get());
    _showContextMenu("primary", std::move(menu), position);
}

void PanelMain::_showContextMenu(const char* type, Buttons menuItems, Vec2 position) {
    kvt_->fire(*this, KVT::eventKeys::ui::contextMenuShowing, type, menuItems);
    if (menuItems.empty()) return;
    sound->click();
    showContextMenu(std::move(menuItems), position);
    gameController->SetFrameRate(FrameRate::Default);
}

bool PanelMain::canShowMenu() {
    if (!isMenuOpen()) return panels_->isOfficeFree();
    sound->click();
    CloseContextMenuIfOpen();
    return false;
}

// The founder in the garage; in later offices the member under the pointer, if any.
OfficeCommands::Member PanelMain::TargetAt(Vec2 position) const {
    const Company& company = *gameManager_->company;
    if (company.currentLevel < 2) return company.staff.front();
    const CharacterOverlay* touched = stage_->GetCharacterAtScreenPosition(position);
    return touched ? touched->character() : nullptr;
}

PanelMain::Buttons PanelMain::BuildMenu(const OfficeCommands::Commands& commands, const std::string& motion) {
    Buttons menu;
    for (std::size_t slot = 0; slot < commands.size(); ++slot) {
        ButtonMainCommand& button = *buttonsMainCommands_.at(slot);  // PanelMain.xml has one for each command
        button.object().get<engine::Animator>()->motion = motion;
        if (RegisterCommand(button, commands[slot])) menu.push_back(button);
    }
    return menu;
}

bool PanelMain::RegisterCommand(ButtonMainCommand& button, const MenuCommand& command) {
    const bool showsAll = !gameConfig_->isRelease && gameConfig_->isMenuFullyUnlocked;
    if (!command.isOffered && !showsAll) return false;
    button.SetIsEnabled(true);
    KVTButtonContainer& pill = *button.Button();
    pill.SetText(KVTExtensions::format(localize(command.caption, "menu item"), command.value));
    pill.SetIcon(gameConfig_->GetIconByName(command.icon));
    pill.SetCallback(command.action);
    return true;
}

// --- the menu

// The blur hides who was tapped, so a member's menu is headed by face and name.
void PanelMain::ShowTarget(const Character* member) {
    containerTarget->SetIsEnabled(member);
    if (!member) return;
    containerTarget->SetText(member->name);
    containerTarget->SetIcon(gameConfig_->GetFace(*member));
}

void PanelMain::HideButtons() {
    engine::routines().stop(tagMenuFades);
    ShowTarget(nullptr);
    tapMark->setActive(false);
    for (const auto& button : buttonsMainCommands_) button->SetIsEnabled(false);
}

void PanelMain::showContextMenu(Buttons items, Vec2 position) {
    activeMenuItems_ = std::move(items);
    for (const auto& button : activeMenuItems_) button->Alpha(unseen);
    engine::routines().start(FadeButtons(activeMenuItems_, unseen, 1), tagMenuFades);

    tapMark->setActive(true);
    tapped_ = engine::worldView().pixelToWorld(position);
    menuPlace_.reset();
    PlaceMenu();
}

// Stays with what was tapped when the window gets another size.
void PanelMain::PlaceMenu() {
    const Vec2 tap = (engine::worldView().worldToPixel(tapped_) - engine::interface().screen.size / 2) /
                     Canvas()->scaleFactor();
    if (menuPlace_ == tap) return;
    menuPlace_ = tap;
    tapMark->rect()->moveTo(tap);
    engine::layOut(object());
    PlaceMenuBeside(tap);
}

// On the side with more room, so that neither the finger nor the menu hides what was tapped.
void PanelMain::PlaceMenuBeside(Vec2 tap) {
    engine::RectTransform& box = *layoutMainCommands->object().rect();
    const engine::Edges& padding = layoutMainCommands->padding;
    box.pivot = {tap.x > 0 ? 1.f : 0.f, 0.5f + (padding.bottom - padding.top) / box.size.y / 2};
    box.moveTo(tap);
    KVTExtensions::ClampElementToScreen(layoutMainCommands->object());
}

engine::Routine PanelMain::FadeButtons(Buttons buttons, float from, float to) {
    for (const auto& button : buttons) {
        if (!button) co_return;
        button->object().get<engine::Animator>()->trigger(to > from ? "appear" : "leave");
        engine::routines().start(button->AnimateFadeAlpha(from, to), tagMenuFades);
        co_await engine::seconds(commandButtonFadeDelay);
    }
}

void PanelMain::CloseContextMenuIfOpen() {
    if (!isMenuOpen()) return;
    Buttons closing = std::exchange(activeMenuItems_, {});
    for (const auto& button : buttonsMainCommands_) button->Button()->ClearCallback();
    engine::routines().stop(tagMenuFades);
    std::ranges::reverse(closing);
    for (const auto& button : closing) button->Alpha(1);
    tapMark->setActive(false);
    containerTarget->object().get<engine::Animator>()->trigger("leave");
    engine::routines().start(FadeButtons(std::move(closing), 1, 0), tagMenuFades);
    gameController->SetFrameRate(FrameRate::High);
}

// --- a laboratory's project

void PanelMain::OnButtonStartProject() {
    ui_->showGenericProjectWindow(gameManager_->company->flags.currentZone.value_or(1));
}

void PanelMain::OnButtonDevelopConsole() {
    tutorial_->devConsole();
    officeCommands_.Order(Notification::tagDevelopConsole);
}

void PanelMain::OnButtonCancelProject() {
    const auto project = gameManager_->company->flags.currentZone == Zone::hardwareLab
                             ? gameManager_->currentHwProject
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
}

void PanelMain::CloseCancelProject() {
    sound->click();
    CloseContextMenuIfOpen();
}

// --- the finished game, and saves

void PanelMain::UpdateReleaseReadyButton(bool forceStateUpdate) {
    const auto& company = gameManager_->company;
    const Game* game = company ? company->currentGame.get() : nullptr;
    const bool isReady = game && game->flags.releaseReady && !game->flags.devCompleted;
    if (isReady == IsButtonFinishEnabled() && !forceStateUpdate) return;
    SetIsButtonFinishEnabled(isReady);
    if (isReady) sound->playSoundOnce("gameReady", 0.2);
}

bool PanelMain::IsButtonFinishEnabled() const { return entranceFinishGame->isActiveSelf(); }

void PanelMain::SetIsButtonFinishEnabled(bool isEnabled) {
    entranceFinishGame->setActive(isEnabled);
    if (isEnabled) gameCamera_->SetIsGameFinishPosition(true);
}

// It can't be undone, so it only counts while nothing lies over the office.
void PanelMain::OnButtonFinishGame() {
    if (!panels_->isOfficeFree()) return;
    sound->click();
    SetIsButtonFinishEnabled(false);
    gameManager_->finishDevelopment();
}

void PanelMain::ShowSaving() {
    const auto& saving = panelStats_->goContainerSaving;
    saving->object().setActive(true);
    GameController::InvokeDelayedBySecondsRealTime(
        [saving] {
            if (saving) saving->object().setActive(false);
        },
        timeSavingOnScreen);
}

}  // namespace Quorvane::KVT
