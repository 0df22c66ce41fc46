#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "common/controller/AbstractGameController.h"
#include "common/logging/Logger.h"
#include "engine/core/Event.h"
#include "engine/core/Services.h"
#include "engine/data/DeepCopy.h"

namespace Quorvane::Common {
class DeveloperGui;
}

namespace Quorvane::KVT {

class Achievements;
class GameConcept;
class GameConfig;
class GameManager;
class ISocialManager;
class Knowledge;
class LoadAppData;
class PanelGameEvents;
class PanelLoading;
class PanelNotifications;
class ResourceManager;
class Sound;
struct ResearchItem;

enum class FrameRate { Default, High };

enum class SocialManagerAuthenticationState { NotInitialized, AuthenticationSuccess, AuthenticationFailure };

// Starts the game and drives its frames.
//
// It awakes in the start scene, waits for the other scenes, then runs the state machine. The splash screen
// calls the two last steps of the start: LoadBalancingData and OnAppActivated.
class GameController final : public Common::AbstractGameController {
public:
    static constexpr std::string_view userDeclinedSocialLogin = "userDeclinedSocialLogin";  // a stored flag

    std::string startupGameState = "GameStateLoading";
    bool isDebugUIEnabled = false;  // shows developer buttons on the screens
    bool isFPSCounterEnabled = false;
    REFLECT_DERIVED(GameController, AbstractGameController, startupGameState, isDebugUIEnabled,
                    isFPSCounterEnabled);

    static GameController* Instance() {
        return static_cast<GameController*>(AbstractGameController::Instance());
    }

    void awake() override;
    void start() override;
    void update() override;
    void lateUpdate() override;

    Sound& GetSound() const { return *sound_; }

    // --- start-up
    LoadAppData* LoadAppDataController() const;
    void LoadBalancingData();  // throws a DataError that names the broken file
    void OnAppActivated(std::function<void()> resourcesReady);

    // --- frames
    FrameRate CurrentFrameRate() const { return frameRate_; }
    void SetFrameRate(FrameRate frameRate);
    static void SetTargetFrameRate(int value);

    // Despite its name, it runs two frames later.
    static void InvokeDelayedByOneFrame(std::function<void()> callback);
    static void InvokeDelayedByFramesScheduled(std::function<void()> callback, int frames);

    // --- language
    engine::Event<> OnInitializeLoca;  // the language has changed: translate again
    void SetLanguageKVT(std::string_view language);
    void InvokeOnInitializeLoca();
    static std::string GetLanguageISOCode(Common::ExtendedSystemLanguage language);

    // --- what the player picks for a game on the screen that is open
    std::vector<std::shared_ptr<ResearchItem>> selectedGameFeatures;
    std::vector<std::shared_ptr<ResearchItem>> selectedConsoleFeatures;
    const std::vector<std::shared_ptr<ResearchItem>>& _getSelectedFeatures() const {
        return selectedGameFeatures;
    }
    double _getGameFeatureCosts() const;  // of those that the game doesn't have yet

    // --- what a screen may do now
    bool GetIsBackButtonAllowed() const;
    bool GetIsLetterOpen() const;
    bool GetIsBackButtonAllowedForSaveView() const;
    bool GetIsMainMenuButtonLocked() const;
    bool IsBankrupt = false;

    static float DeviceDiagonalSizeInInches();
    static bool GetIsTablet();

    // --- the rating prompt
    bool CanShowAppRatingDialogue() const;
    void ShowAppRatingDialogue(double weeksUntilFired);

    // --- games service
    SocialManagerAuthenticationState SocialAuthenticationState() const { return authenticationState_; }
    void AuthenticateSocialManager(std::function<void(bool)> callback, bool resetUserDeclinedFlag);
    void OnAuthenticateSocialFinished(bool success, const std::string& errors);
    void SignOutSocialManager();

    // --- for developers
    std::string consoleInMemory = "Console Started\n";
    std::string DebugLoadedResourceList;
    void LogInMemoryConsole(std::string_view message);
    void LogEventsConsole(std::string_view message);
    void DebugInitializeCompany();  // gives the running company staff, research, platforms and engines
    template <class T>
    static T CreateDeepCopy(const T& value) {
        return engine::deepCopy(value);
    }

protected:
    std::string StartupGameState() const override { return startupGameState; }

private:
    void InitializeGameStates();
    void StartSignIn();
    void MultiSceneControllerOnLoadingFinished();
    void OnKnowledgeLoaded(const std::function<void()>& resourcesReady);
    void FsmSystemOnStateEnter(const std::string& stateName);
    void UpdateConsoleGesture();
    void DrawFrameTime();

    static inline const Common::Logger log_{"Quorvane.KVT.GameController"};
    engine::Inject<Achievements> achievements_;
    engine::Inject<GameConcept> gameConcept_;
    engine::Inject<Common::DeveloperGui> developerGui_;
    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<ISocialManager> socialManager_;
    engine::Inject<Knowledge> knowledge_;
    engine::Inject<ResourceManager> resourceManager_;
    engine::Inject<Sound> sound_;

    engine::Ref<LoadAppData> loadAppData_;
    bool isSceneLoadFinished_ = false;
    FrameRate frameRate_ = FrameRate::Default;
    SocialManagerAuthenticationState authenticationState_ = SocialManagerAuthenticationState::NotInitialized;
    float touchDownTime_ = 0;
    float deltaTime_ = 0;  // smoothed

    // Looked up when the app is activated.
    engine::Ref<PanelNotifications> panelNotifications_;
    engine::Ref<PanelLoading> panelLoading_;
    engine::Ref<PanelGameEvents> panelGameEvents_;
};

}  // namespace Quorvane::KVT
