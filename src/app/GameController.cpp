#include "app/GameController.h"

#include <cstdio>

#include "app/GameConfig.h"
#include "app/GameStates.h"
#include "app/Sound.h"
#include "app/helpers/JsonTextSerializer.h"
#include "app/resources/LoadAppData.h"
#include "app/resources/ResourceManager.h"
#include "common/controller/MultiSceneController.h"
#include "common/extensions/CommonExtensions.h"
#include "common/fsm/FSMSystem.h"
#include "common/localisation/Loca.h"
#include "common/panels/DeveloperGui.h"
#include "content/Content.h"
#include "content/Knowledge.h"
#include "engine/core/Engine.h"
#include "engine/core/RectTransform.h"
#include "engine/services/Assets.h"
#include "engine/ui/Afterimage.h"
#include "engine/ui/Interface.h"
#include "events/DecisionNotifications.h"
#include "events/RateAppController.h"
#include "model/Company.h"
#include "model/Notification.h"
#include "model/persistence/SettingsGameplay.h"
#include "simulation/development/GameConcept.h"
#include "simulation/manager/GameManager.h"
#include "ui/screens/main/MainPanels.h"
#include "ui/screens/main/messages/PanelNotifications.h"
#include "ui/screens/main/office/PanelGameEvents.h"
#include "ui/toolkit/panels/PanelLoading.h"

namespace Quorvane::KVT {
namespace {

constexpr std::size_t consoleLimit = 14'999, consoleRest = 10'000;
constexpr float consoleGestureSeconds = 4;
constexpr float smallestTabletInches = 6.5f;

engine::Routine callAfterFrames(std::function<void()> callback, int frames) {
    for (int i = 0; i < frames; ++i) co_await engine::nextFrame();
    Common::CommonExtensions::InvokeSafeNoWarning(callback);
}

}  // namespace

// --- start-up

void GameController::awake() {
    InitializeGameStates();
    Common::Loca::JsonSerializer = std::make_shared<JsonTextSerializer>();
    supportedLanguages = gameConfig_->SupportedLanguages();
    AbstractGameController::awake();
    loadAppData_ = FindComponentOfType<LoadAppData>();
    if (auto* loader = FindComponentOfType<Common::MultiSceneController>())
        loader->OnLoadingFinished.add<&GameController::MultiSceneControllerOnLoadingFinished>(this);
    else  // the rest of the only scene awakes first
        InvokeDelayedByFrames([this] { MultiSceneControllerOnLoadingFinished(); }, 1);
    StartSignIn();
    if (gameConfig_->isFacebookTrackingEnabled)
        log_.Error("isFacebookTrackingEnabled is set, but this tracking is not integrated.");
}

void GameController::start() {
    SetLanguageKVT(gameManager_->getPreferredLanguage());
    SetFrameRate(FrameRate::Default);
}

void GameController::MultiSceneControllerOnLoadingFinished() {
    AbstractGameController::start();
    isSceneLoadFinished_ = true;
}

LoadAppData* GameController::LoadAppDataController() const { return loadAppData_.get(); }

void GameController::LoadBalancingData() { loadContent(engine::service<engine::Assets>()); }

void GameController::OnAppActivated(std::function<void()> resourcesReady) {
    knowledge_->loadPlayerKnowledge([=, this] { OnKnowledgeLoaded(resourcesReady); });
}

void GameController::OnKnowledgeLoaded(const std::function<void()>& resourcesReady) {
    sound_->init();
    gameManager_->init();
    resourceManager_->ensureResources({}, resourcesReady);
    FsmSystem()->OnStateEnter.add<&GameController::FsmSystemOnStateEnter>(this);
    FsmSystem()->OnStateLeave.add(this, [] { engine::service<engine::Afterimage>().keep(); });
    panelNotifications_ = GetUIPanel<PanelNotifications>();
    panelLoading_ = GetUIPanel<PanelLoading>();
    panelGameEvents_ = GetUIPanel<PanelGameEvents>();
}

// --- frames

void GameController::update() {
    if (!isSceneLoadFinished_) return;
    AbstractGameController::update();
    if (!gameConfig_->isRelease) UpdateConsoleGesture();
    gameManager_->drawLoop();
    deltaTime_ += (engine::clock().deltaTime - deltaTime_) * 0.1f;
}

void GameController::lateUpdate() {
    if (isFPSCounterEnabled) DrawFrameTime();
}

void GameController::DrawFrameTime() {
    char text[64];
    std::snprintf(text, sizeof text, "%.1f ms (%.0f fps)", double(deltaTime_) * 1000, 1 / double(deltaTime_));
    developerGui_->banner(text, float(int(developerGui_->object().rect()->size.y) / 50), {0, 0, 0.5f});
}

// A finger held on the loading overlay opens the developer console.
void GameController::UpdateConsoleGesture() {
    if (!panelLoading_ || !panelLoading_->IsVisible()) return;
    if (engine::interface().input.touchCount() == 0) return void(touchDownTime_ = 0);
    touchDownTime_ += engine::clock().deltaTime;
    if (touchDownTime_ <= consoleGestureSeconds) return;
    panelLoading_->SetIsVisible(false);
    panelGameEvents_->SetIsDebugConsoleEnabled(true);
}

void GameController::FsmSystemOnStateEnter(const std::string&) {
    SetFrameRate(IsSmooth(FsmSystem()->CurrentState()) ? FrameRate::High : FrameRate::Default);
}

void GameController::SetFrameRate(FrameRate frameRate) {
    SetTargetFrameRate(frameRate == FrameRate::High ? gameConfig_->targetFrameRateHigh
                                                    : gameConfig_->targetFrameRateDefault);
    frameRate_ = frameRate;
}

void GameController::SetTargetFrameRate(int value) { engine::Engine::current().targetFrameRate = value; }

void GameController::InvokeDelayedByOneFrame(std::function<void()> callback) {
    InvokeDelayedByFramesScheduled(std::move(callback), 2);
}
void GameController::InvokeDelayedByFramesScheduled(std::function<void()> callback, int frames) {
    engine::routines().start(callAfterFrames(std::move(callback), frames));
}

// --- language

void GameController::SetLanguageKVT(std::string_view language) {
    SetLanguage(language);
    InvokeOnInitializeLoca();
}
void GameController::InvokeOnInitializeLoca() {
    std::function<void()> raise;
    if (!OnInitializeLoca.empty()) raise = std::ref(OnInitializeLoca);
    Common::CommonExtensions::InvokeSafe(raise);
}

std::string GameController::GetLanguageISOCode(Common::ExtendedSystemLanguage language) {
    using enum Common::ExtendedSystemLanguage;
    if (language == ChineseSimplified || language == ChineseTraditional) return "zh";
    return std::string(Common::LanguageHelper::GetIsoCode(language));
}

// --- the rating prompt

bool GameController::CanShowAppRatingDialogue() const {
    return engine::service<SettingsGameplay>().isAppRatingEnabled() &&
           engine::service<RateAppController>().CanShowAppRating();
}

void GameController::ShowAppRatingDialogue(double weeksUntilFired) {
    Company& company = *gameManager_->company;
    const auto question =
        engine::service<DecisionNotifications>().rateAppStep1->getNotification(company, nullptr);
    question->weeksUntilFired = weeksUntilFired;
    company.notifications.insert(company.notifications.begin(), question);
    company.calculateCurrentNofitications();
}

// --- what a screen may do now

double GameController::_getGameFeatureCosts() const {
    if (selectedGameFeatures.empty()) return 0;
    return gameConcept_->getFeatureCosts(*gameManager_->company->currentGame, selectedGameFeatures);
}

bool GameController::GetIsLetterOpen() const {
    return panelNotifications_ && panelNotifications_->IsNotificationVisible();
}

bool GameController::GetIsBackButtonAllowedForSaveView() const {
    return engine::service<MainPanels>().isSaveViewFree();
}
bool GameController::GetIsBackButtonAllowed() const {
    return panelNotifications_ && engine::service<MainPanels>().isScreenFree();
}
bool GameController::GetIsMainMenuButtonLocked() const {
    return panelNotifications_ && !GetIsBackButtonAllowed();
}

float GameController::DeviceDiagonalSizeInInches() { return engine::interface().screen.diagonalInches(); }
bool GameController::GetIsTablet() { return DeviceDiagonalSizeInInches() > smallestTabletInches; }

// --- for developers

void GameController::LogInMemoryConsole(std::string_view message) {
    consoleInMemory.append(message).push_back('\n');
    if (consoleInMemory.size() <= consoleLimit) return;
    std::size_t cut = consoleInMemory.size() - consoleRest;
    while ((consoleInMemory[cut] & 0xC0) == 0x80) ++cut;  // the clipboard takes only whole UTF-8 characters
    consoleInMemory.erase(0, cut);
}
void GameController::LogEventsConsole(std::string_view message) {
    if (auto* panel = GetUIPanel<PanelGameEvents>()) panel->LogDebug(message);
}

}  // namespace Quorvane::KVT
