#include "ui/screens/main/career/PanelSplashScreen.h"

#include "app/GameController.h"
#include "app/GameStates.h"
#include "app/ISocialManager.h"
#include "app/helpers/KVTDisplay.h"
#include "app/helpers/KVTExtensions.h"
#include "app/resources/LoadAppData.h"
#include "common/localisation/TextLocalizer.h"
#include "common/panels/DeveloperGui.h"
#include "content/data/DataCheck.h"
#include "engine/core/Engine.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"
#include "model/persistence/DataStore.h"
#include "simulation/manager/GameManager.h"
#include "ui/toolkit/controls/TextWarper.h"
#include "ui/toolkit/panels/PanelLoading.h"
#include "ui/toolkit/panels/PanelPromptYesNo.h"

namespace Quorvane::KVT {

using KVTExtensions::localize;

void PanelSplashScreen::TimeOut::Start() {
    isRunning_ = mayAsk_ = true;
    begin_ = engine::clock().realTime;
}
bool PanelSplashScreen::TimeOut::HasRunOut(float seconds) {
    const bool isOver = isRunning_ && mayAsk_ && engine::clock().realTime - begin_ >= seconds;
    if (isOver) mayAsk_ = false;
    return isOver;
}

std::string PanelSplashScreen::GetSocialManagerName() { return "Ludmora Online"; }

void PanelSplashScreen::OnInitOnce() {
    AbstractKVTPanel::OnInitOnce();
    buttonStart->SetCallback([this] { OnButtonStart(); });
}

void PanelSplashScreen::OnEnter(const std::any& onEnterParams) {
    AbstractKVTPanel::OnEnter(onEnterParams);
    widgetButtonMainMenu->SetIsEnabled(false);
    isLoadComplete_ = false;
    textTapToStart->object().setActive(false);
    dataStoreTimeOut_.Stop();
    ResetTimeOutVariables();
}

void PanelSplashScreen::OnUpdate() {
    AbstractKVTPanel::OnUpdate();
    WaitForSocialManager();
    WaitForDataStore();
}

// --- waiting

void PanelSplashScreen::WaitForSocialManager() {
    if (socialTimeOut_.HasRunOut(waitForSocialManagerTimeOut)) {
        log_.Warn("Social Authentication timed out. Continuing game without social manager.");
        AskToProceed(
            "{0} Authentication Failed", "Disable {0} and proceed, or retry to authenticate?",
            [this] { OnSocialManagerAuthenticate(); }, [this] { ResetTimeOutVariables(); });
    }
    if (socialTimeOut_.IsRunning() &&
        gameController->SocialAuthenticationState() != SocialManagerAuthenticationState::NotInitialized)
        OnSocialManagerAuthenticate();
}

// Disabling the cloud fails the pending read, and the store then completes its start. The player can sign in
// again in the menu.
void PanelSplashScreen::WaitForDataStore() {
    if (!dataStoreTimeOut_.HasRunOut(waitForDataStoreTimeOut)) return;
    const auto proceed = [this] {
        dataStoreTimeOut_.Stop();
        socialManager_->SignOut();
        dataStore_->DisableCloudStore();
    };
    AskToProceed("{0} Cloud Sync Failed", "Disable {0} Cloud Sync and proceed, or retry to sync?", proceed,
                 [this] { ResetDataStoreTimeOutVariables(); });
}

void PanelSplashScreen::AskToProceed(std::string_view title, std::string_view question,
                                     KVTButtonContainer::Callback onProceed,
                                     KVTButtonContainer::Callback onRetry) {
    const std::string service = GetSocialManagerName();
    panelPromptYesNo_->ShowNotification(KVTExtensions::format(localize(title), service),
                                        KVTExtensions::format(localize(question), service), "",
                                        localize("Disable and Proceed"), localize("Retry"),
                                        std::move(onProceed), std::move(onRetry), false);
}

// --- loading

void PanelSplashScreen::OnSocialManagerAuthenticate() {
    socialTimeOut_.Stop();
    panelPromptYesNo_->Dismiss();
    GameController::InvokeDelayedBySeconds([this] { InitDataStore(); }, cloudInitDelay);
}

// Without a sign-in, the tap is early enough to look into the cloud again.
void PanelSplashScreen::InitDataStore() {
    ResetDataStoreTimeOutVariables();
    if (!socialManager_->IsAuthenticated()) return OnDataStoreInit();
    dataStore_->init([this] { OnDataStoreInit(); });
}

void PanelSplashScreen::OnDataStoreInit() {
    panelPromptYesNo_->Dismiss();
    // A new machine has just learned which one the player uses on the others.
    const std::string language = gameManager_->getPreferredLanguage();
    if (language != gameController->Locale) gameController->SetLanguageKVT(language);
    gameController->LoadAppDataController()->object().setActive(false);
    try {
        gameController->LoadBalancingData();
    } catch (const DataError& error) {
        return ShowBrokenData(error.what());
    }
    gameController->OnAppActivated([this] { resourcesReady(); });
}

// The start ends here: with half of its content the game would damage the saves that it loads.
void PanelSplashScreen::ShowBrokenData(const std::string& fault) {
    log_.Error(fault);
    dataStoreTimeOut_.Stop();
    goWaiting->object().setActive(false);
    textBrokenData->text = fault;
    goBrokenData->object().setActive(true);
}

void PanelSplashScreen::resourcesReady() {
    panelPromptYesNo_->Dismiss();
    dataStoreTimeOut_.Stop();
    isLoadComplete_ = true;
    goWaiting->object().setActive(false);
    widgetButtonMainMenu->SetIsEnabled(true);
    ShowGameToLoad();
    gameManager_->startDrawLoop();
}

std::optional<SaveGameData> PanelSplashScreen::GetGameToLoad() const {
    return gameManager_->getGameToContinue();
}

void PanelSplashScreen::ShowGameToLoad() {
    const auto game = GetGameToLoad();
    offeredCompany_ = game ? game->uid : "";
    const bool isNamed = game && !game->companyName.empty();
    textCompanyName->object().get<TextWarper>()->SetText(isNamed ? game->companyName
                                                                 : localize("Your Game Studio"));
    textTapToStart->object().setActive(true);
    Common::SetTranslatedText(*textTapToStart,
                              localize(game ? "Tap to continue ..." : "Tap to start game ..."));
}

// --- the tap

void PanelSplashScreen::OnButtonStart() {
    if (!isLoadComplete_) return log_.Warn("Loading process not yet finished.");
    isLoadComplete_ = false;
    // Another device may have saved since.
    panelLoading_->WaitForCloud([this] { StartGame(); }, [this] { isLoadComplete_ = true; });
}

// The tap was for the company that the title names, not for one that another device has just played.
void PanelSplashScreen::StartGame() {
    const auto game = GetGameToLoad();
    if ((game ? game->uid : "") != offeredCompany_) {
        constexpr float secondsToRead = 1;  // a double tap would open what nobody has read yet
        panelLoading_->SetIsVisible(false);
        ShowGameToLoad();
        return GameController::InvokeDelayedBySecondsRealTime([this] { isLoadComplete_ = true; },
                                                              secondsToRead);
    }
    if (game)
        gameManager_->leaveAndLoad(game->slot, [this] { isLoadComplete_ = true; });
    else
        ChangeStateNoFade(GameStateWelcomeNewGame::staticStateName);
}

void PanelSplashScreen::OnGUICustom() {
    if (!gameController->isDebugUIEnabled) return;
    gui_->area({300, 0}, 400, [this] {
        if (gui_->button("SocialManager Authenticate")) OnSocialManagerAuthenticate();
    });
}

}  // namespace Quorvane::KVT
