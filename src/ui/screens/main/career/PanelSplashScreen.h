#pragma once

#include <optional>
#include <string>

#include "common/logging/Logger.h"
#include "model/persistence/SaveGameData.h"
#include "ui/toolkit/panels/AbstractKVTPanel.h"
#include "views/PanelSplashScreen.h"

namespace Quorvane::Common {
class DeveloperGui;
}

namespace Quorvane::KVT {

class DataStore;
class GameManager;
class ISocialManager;
class PanelLoading;
class PanelPromptYesNo;

// The title screen, which also runs the last steps of the start: sign in, read the cloud, load the content.
// Then a tap continues the newest saved game or founds a company.
//
// If the games service or the cloud doesn't answer in time, the player may go on without it.
class PanelSplashScreen : public AbstractKVTPanel, public views::PanelSplashScreen {
public:
    // In seconds.
    float cloudInitDelay = 2, waitForSocialManagerTimeOut = 10, waitForDataStoreTimeOut = 15;

    REFLECT_DERIVED(PanelSplashScreen, AbstractKVTPanel, cloudInitDelay, waitForSocialManagerTimeOut,
                    waitForDataStoreTimeOut);

    static std::string GetSocialManagerName();

protected:
    void OnInitOnce() override;
    void OnEnter(const std::any& onEnterParams) override;
    void OnUpdate() override;
    void OnGUICustom() override;

private:
    // Reports once that it has run out; Start() arms it again.
    class TimeOut {
    public:
        void Start();
        void Stop() { isRunning_ = false; }
        bool IsRunning() const { return isRunning_; }
        bool HasRunOut(float seconds);

    private:
        bool isRunning_ = false, mayAsk_ = false;
        double begin_ = 0;
    };

    void WaitForSocialManager();
    void WaitForDataStore();
    void AskToProceed(std::string_view title, std::string_view question,
                      KVTButtonContainer::Callback onProceed, KVTButtonContainer::Callback onRetry);
    void ResetTimeOutVariables() { socialTimeOut_.Start(); }
    void ResetDataStoreTimeOutVariables() { dataStoreTimeOut_.Start(); }
    void OnSocialManagerAuthenticate();
    void InitDataStore();
    void OnDataStoreInit();
    void ShowBrokenData(const std::string& fault);
    void resourcesReady();
    std::optional<SaveGameData> GetGameToLoad() const;
    void ShowGameToLoad();
    void OnButtonStart();
    void StartGame();

    static inline const Common::Logger log_{"Quorvane.KVT.PanelSplashScreen"};
    engine::Inject<Common::DeveloperGui> gui_;
    engine::Inject<DataStore> dataStore_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<PanelLoading> panelLoading_;
    engine::Inject<PanelPromptYesNo> panelPromptYesNo_;
    engine::Inject<ISocialManager> socialManager_;

    TimeOut socialTimeOut_, dataStoreTimeOut_;
    std::string offeredCompany_;   // its uid
    bool isLoadComplete_ = false;  // taps are accepted
};

}  // namespace Quorvane::KVT
