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

// The first picture, and the last steps of the start behind it: sign in, read the cloud, load the content.
// Then a tap goes on with the newest saved game or founds a company.
//
// The games service and the cloud may keep us waiting. After a while the player decides whether to go on
// without them.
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
    // Asks once when it has run out; starting it again lets it ask again.
    class TimeOut {
    public:
        void start();
        void stop() { isRunning_ = false; }
        bool isRunning() const { return isRunning_; }
        bool hasRunOut(float seconds);

    private:
        bool isRunning_ = false, mayAsk_ = false;
        double begin_ = 0;
    };

    void WaitForSocialManager();
    void WaitForDataStore();
    void AskToProceed(std::string_view title, std::string_view question,
                      KVTButtonContainer::Callback onProceed, TimeOut& timeOut);
    void OnSocialManagerAuthenticate();
    void InitDataStore();
    void OnDataStoreInit();
    void resourcesReady();
    std::optional<SaveGameData> GetGameToLoad() const;
    void ShowGameToLoad();
    void OnButtonStart();
    void StartGame();

    static inline const Common::Logger log_{"Quorvane.KVT.PanelSplashScreen"};
    engine::Inject<Common::DeveloperGui> gui_;
    engine::Inject<DataStore> dataStore_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<ISocialManager> socialManager_;
    engine::Inject<PanelLoading> panelLoading_;
    engine::Inject<PanelPromptYesNo> panelPromptYesNo_;

    TimeOut socialTimeOut_, dataStoreTimeOut_;
    bool isLoadComplete_ = false;  // taps count
};

}  // namespace Quorvane::KVT
