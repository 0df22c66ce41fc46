#include "ui/screens/main/menu/PanelMainMenu.h"

#include <algorithm>

#include "app/GameConfig.h"
#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/ISocialManager.h"
#include "app/ReplayKitRecorder.h"
#include "app/Sound.h"
#include "app/helpers/KVTExtensions.h"
#include "app/helpers/KVTPrefs.h"
#include "app/resources/ResourceManager.h"
#include "engine/core/Engine.h"
#include "engine/core/RectTransform.h"
#include "engine/draw/Pictures.h"
#include "engine/services/Configuration.h"
#include "engine/services/Device.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "model/Company.h"
#include "model/Notification.h"
#include "model/persistence/DataStore.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/main/career/PanelSplashScreen.h"
#include "ui/screens/main/menu/SubPanelHighscore.h"
#include "ui/screens/main/menu/SubPanelMenuAchievements.h"
#include "ui/screens/main/menu/SubPanelMenuCredits.h"
#include "ui/screens/main/menu/SubPanelMenuHelp.h"
#include "ui/screens/main/menu/SubPanelNotificationSettings.h"
#include "ui/screens/main/menu/SubPanelSelectLanguage.h"
#include "ui/screens/main/menu/SubPanelSettings.h"
#include "ui/screens/main/menu/WidgetPopupNewsletter.h"
#include "ui/screens/main/office/PanelMain.h"
#include "ui/screens/main/saves/KvtWebservice.h"
#include "ui/toolkit/controls/KVTSocialAuthButton.h"
#include "ui/toolkit/controls/KVTTextContainer.h"
#include "ui/toolkit/controls/TouchWrapper.h"
#include "ui/toolkit/panels/AbstractSubPanelController.h"
#include "ui/toolkit/panels/PanelLoading.h"
#include "ui/toolkit/panels/PanelPromptYesNo.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

// Players who ask for help hold three fingers on the menu, or the mouse on its version number, and paste
// their game into a mail.
static constexpr int fingerCountForSaveGameCopy = 3;
static constexpr float durationForSaveGameCopy = 5;

void PanelMainMenu::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    pageHelp->header = PanelHeader();
    pageHelp->ResetButtonBackCallback = [this] { ResetButtonBackCallback(); };
    menuController_->Initialize({pageMenu, pageSettings, pageHighscore, pageAchievements, pageHelp,
                                 pageSelectLanguage, pageNotificationSettings, pageCredits},
                                *this);
    menuController_->OnSubPanelChanged.add<&PanelMainMenu::MenuControllerOnSubPanelChanged>(this);
    textBuildVersion->text = engine::Device::version();
    buttonSupport->pressed.add(this, [this](bool isDown) { isVersionHeld_ = isDown; });
    const auto opens = [this](AbstractSubPanel& page) {
        return [&] { menuController_->ChangeToSubPanel(&page, 0); };
    };
    pageSettings->OpenLanguageSelectionAction = opens(*pageSelectLanguage);
    pageSettings->OpenNotificationSettingsAction = opens(*pageNotificationSettings);
    BindButtons();
    resourceManager_->OnBeforeLoadResources.add(this, [this](const auto&) { DrawBackdropAhead(); });
}

void PanelMainMenu::Bind(KVTButtonContainer& button, KVTButtonContainer::Callback action) {
    button.SetCallback([this, action = std::move(action)] {
        sound->click();
        action();
    });
}
void PanelMainMenu::BindIfInteractable(KVTButtonContainer& button, KVTButtonContainer::Callback action) {
    Bind(button,
         [&button, action = std::move(action)] { button.IsInteractable() ? action() : button.Shake(); });
}

void PanelMainMenu::BindPage(KVTButtonContainer& button, AbstractSubPanel& page) {
    Bind(button, [this, &page] { menuController_->ChangeToSubPanel(&page, 0); });
}

void PanelMainMenu::BindButtons() {
    BindIfInteractable(*buttonContinue, [this] { CloseAndContinue(); });
    BindIfInteractable(*buttonSave, [this] { OnSaveButton(); });
    Bind(*buttonLoad, [this] { OnLoadButton(); });
    Bind(*buttonNew, [this] { OnNewButton(); });
    BindPage(*buttonSettings, *pageSettings);
    BindPage(*buttonHighscore, *pageHighscore);
    BindPage(*buttonAchievements, *pageAchievements);
    BindPage(*buttonHelp, *pageHelp);
    Bind(*buttonNewsletter, [this] { OnNewsletterButton(); });
    BindPage(*buttonCredits, *pageCredits);
    Bind(*buttonDebug, [this] { OnDebugButton(); });
    buttonSocialAuth->SetCallback([this] { OnButtonSocialAuth(); });
    BindStreamButton();
}

// The street takes a quarter of a second to decode, so it comes along with the office. Once drawn, it stays.
// The menu may not have been laid out in this window yet, but the title has, at the same scale.
void PanelMainMenu::DrawBackdropAhead() {
    if (std::exchange(isBackdropAhead_, true)) return;
    const auto& street = *backdrop->find<engine::Image>();
    const float inMenu = street.object().worldScale().x / Canvas()->scaleFactor(),
                ofWindow = gameController->GetUIPanel<PanelSplashScreen>()->Canvas()->scaleFactor();
    engine::service<engine::Pictures>().prepare({street.picture}, inMenu * ofWindow);
}

// The button is hidden unless the recorder can broadcast.
void PanelMainMenu::BindStreamButton() {
    buttonStream->SetIsEnabled(gameConfig_->isStreamingButtonEnabled && recorder_->IsBroadcastAvailable());
    Bind(*buttonStream, [this] { OnButtonStream(); });
    recorder_->BroadcastServiceSelectionFailed.add(
        this, [this](MVR::ReplayKitError) { gameManager_->resume(true); });
    recorder_->BroadcastServiceSelected.add(this, [this] {
        gameManager_->resume(true);
        recorder_->StartBroadcast();
    });
    for (auto* change :
         {&recorder_->BroadcastStarted, &recorder_->BroadcastStopped, &recorder_->BroadcastFinished})
        change->add<&PanelMainMenu::LocalizeStreamButton>(this);
    for (auto* failure : {&recorder_->BroadcastStartFailed, &recorder_->BroadcastStopFailed,
                          &recorder_->BroadcastFinishFailed})
        failure->add(this, [this](MVR::ReplayKitError) { LocalizeStreamButton(); });
}

void PanelMainMenu::OnInitializeLoca() {
    AbstractKVTPanel::OnInitializeLoca();
    LocalizeStreamButton();
}
void PanelMainMenu::LocalizeStreamButton() {
    buttonStream->SetText(localize(recorder_->IsBroadcasting ? "Stop Stream" : "Start Stream"));
}

void PanelMainMenu::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    timeSinceFingersDownForSaveGame_ = 0;
    isSaveGameStored_ = isVersionHeld_ = false;
    buttonNewsletter->SetIsInteractable(webservice_->IsAvailable());
    buttonSocialAuth->SetIsInteractable(!configuration_->cloudFolder.empty());
    menuController_->ChangeToStart();
    buttonDebug->SetIsEnabled(!gameConfig_->isRelease);
    UpdateSocialAuthButton();
    // Time stands still here, so another machine may go on from this state.
    gameManager_->saveHere();
    dataStore_->commit(ShowOnceVisited(), true);
}

// --- pages

void PanelMainMenu::MenuControllerOnSubPanelChanged(AbstractSubPanelController& controller) {
    const bool isStart = controller.GetIsInStartPanel();
    const AbstractSubPanel* page = controller.CurrentSubPanel();
    const bool isSmooth = page == pageHelp.get() || page == pageAchievements.get();
    gameController->SetFrameRate(isSmooth ? FrameRate::High : FrameRate::Default);
    PanelHeader()->SetIsEnabled(!isStart);
    PanelHeader()->SetIsButtonBackEnabled(!isStart);
    ResetButtonBackCallback();  // the help page may have taken it over
    backdropOfSheets->setActive(!isStart);
    goSpecialButtons->setActive(isStart);
    goUnavailable->setActive(false);
    widgetButtonClose->SetIsEnabled(!isStart && gameManager_->IsValidCompany());
    if (isStart) ShowWhatIsPossible();
}

void PanelMainMenu::ShowWhatIsPossible() {
    const bool isAnySaved = !dataStore_->companies().empty();
    buttonContinue->SetIsEnabled(isAnySaved);
    buttonContinue->SetIsInteractable(isAnySaved || gameManager_->IsValidCompany());
    buttonSave->SetIsInteractable(gameManager_->IsValidCompany() && !gameController->IsBankrupt);
    buttonLoad->SetIsInteractable(isAnySaved);
}

// A visit to the shared folder may bring a first game to continue.
std::function<void()> PanelMainMenu::ShowOnceVisited() {
    return [this, visit = Common::PanelVisit(object())] {
        if (!visit.IsOver()) ShowWhatIsPossible();
    };
}

bool PanelMainMenu::IsBelowSettings() const {
    const AbstractSubPanel* page = menuController_->CurrentSubPanel();
    return page == pageSelectLanguage.get() || page == pageNotificationSettings.get();
}

void PanelMainMenu::ResetButtonBackCallback() {
    PanelHeader()->ButtonBack()->SetCallback([this] { OnButtonBack(); });
}

void PanelMainMenu::OnButtonBack() {
    sound->click();
    if (IsBelowSettings())
        menuController_->ChangeToSubPanel(pageSettings.get(), 0);
    else
        menuController_->ChangeToStart();
}

// --- each frame

void PanelMainMenu::OnUpdate() {
    AbstractKVTPanel::OnUpdate();
    UpdateSupportGesture();
    if (socialManager_->IsAuthenticated() != socialAuthStateLastFrame_) UpdateSocialAuthButton();
}

void PanelMainMenu::UpdateSupportGesture() {
    const bool isHeld = isVersionHeld_ || TouchWrapper::TouchCount() >= fingerCountForSaveGameCopy;
    timeSinceFingersDownForSaveGame_ =
        isHeld ? timeSinceFingersDownForSaveGame_ + engine::clock().deltaTime : 0;
    if (isSaveGameStored_ || timeSinceFingersDownForSaveGame_ <= durationForSaveGameCopy) return;
    gameManager_->CopyCurrentGamePersistableDataToClipboard();
    isSaveGameStored_ = true;
}

void PanelMainMenu::OnBack() {
    if (widgetPopupNewsletter->object().isActive())
        widgetPopupNewsletter->Close();
    else if (!menuController_->GetIsInStartPanel())
        OnButtonBack();
    else if (gameManager_->IsValidCompany())
        OnButtonClose();
}

void PanelMainMenu::UpdateSocialAuthButton() {
    socialAuthStateLastFrame_ = socialManager_->IsAuthenticated();
    buttonSocialAuth->SetIsAuthenticated(socialAuthStateLastFrame_);
}

// --- buttons

void PanelMainMenu::closeMenu() {
    ChangeStateNoFade(gameController->IsBankrupt ? GameStateBankruptcy::staticStateName
                                                 : GameStateMain::staticStateName);
    if (!gameManager_->company) return;
    const auto isStage = [](const auto& message) { return message->header == Notification::tagFeatureList; };
    if (std::ranges::any_of(gameManager_->company->activeNotifications, isStage))
        gameManager_->showPendingNotifications();
}

// Whoever thinks better of a new company returns to the one that was left for it.
void PanelMainMenu::CloseAndContinue() {
    panelLoading_->WaitForCloud([this] {
        gameManager_->continueGame([this] {
            panelLoading_->SetIsVisible(false);
            closeMenu();
        });
        ShowWhatIsPossible();  // there may be nothing left to continue
    });
}

void PanelMainMenu::OnButtonClose() {
    sound->click();
    const AbstractSubPanel* page = menuController_->CurrentSubPanel();
    CloseAndContinue();
    if (page == pageSettings.get() || page == pageNotificationSettings.get()) dataStore_->commit({}, true);
}

void PanelMainMenu::OnNewButton() {
    gameManager_->leaveCompany([this] {
        ChangeStateNoFade(GameStateWelcomeNewGame::staticStateName);
        gameController->IsBankrupt = false;
    });
}

void PanelMainMenu::OnNewsletterButton() {
    if (!buttonNewsletter->IsInteractable())
        return Refuse(*buttonNewsletter, localize("This version of the game has no online service."));
    goUnavailable->setActive(false);
    widgetPopupNewsletter->SetIsEnabled(true);
}

void PanelMainMenu::Refuse(KVTButtonContainer& button, const std::string& reason) {
    constexpr float tip = 28;  // from the bubble's edge
    const engine::RectTransform& page = *goUnavailable->parent()->rect();
    const engine::Vec2 middle = button.object().toWorld(button.object().rect()->box().center());
    engine::RectTransform& bubble = *goUnavailable->rect();
    bubble.moveTo({page.mirrored(goUnavailable->parent()->toLocal(middle)).x - page.box().x - tip,
                   bubble.anchoredPosition.y});
    button.Shake();
    goUnavailable->setActive(true);
    textUnavailable->SetText(reason);
}

// In the first frames the button still looks as on the last visit, so it may be tapped when it cannot save.
void PanelMainMenu::OnSaveButton() {
    if (!gameManager_->canSaveActualGame()) return buttonSave->Shake();
    closeMenu();
    gameManager_->saveActualGame([this] { panelMain_->ShowSaving(); });
}

// Another machine may have played since the menu opened, so there may be a game although there was none.
void PanelMainMenu::OnLoadButton() {
    panelLoading_->WaitForCloud([this, visit = Common::PanelVisit(object())] {
        panelLoading_->SetIsVisible(false);
        if (visit.IsOver()) return;
        const bool isAnySaved = buttonLoad->IsInteractable() || !gameManager_->getSaveGames().empty();
        isAnySaved ? gameManager_->openLoadView() : buttonLoad->Shake();
    });
}

void PanelMainMenu::OnDebugButton() {
    closeMenu();
    gameController->isDebugUIEnabled = !gameController->isDebugUIEnabled;
}

void PanelMainMenu::OnButtonStream() {
    if (gameManager_->company) closeMenu();
    if (recorder_->IsBroadcasting) return recorder_->StopBroadcast();
    gameManager_->pause(true);
    recorder_->SelectBroadcastingService();
}

void PanelMainMenu::OnButtonSocialAuth() {
    if (!buttonSocialAuth->IsInteractable())
        return Refuse(*buttonSocialAuth,
                      localize("No cloud folder is set up. Your games stay on this device."));
    if (socialManager_->IsAuthenticated()) {
        const std::string service = PanelSplashScreen::GetSocialManagerName();
        return panelPromptYesNo_->ShowNotification(
            service, KVTExtensions::format(localize("Disable {0}?"), service), "",
            [this] { gameController->SignOutSocialManager(); }, [] {}, true);
    }
    const auto finished = [this, show = ShowOnceVisited()](bool success) {
        if (!success) return;
        KVTPrefs::SetPref(std::string(GameController::userDeclinedSocialLogin), false);
        dataStore_->init(show);
    };
    gameController->AuthenticateSocialManager(finished, false);
}

}  // namespace Quorvane::KVT
