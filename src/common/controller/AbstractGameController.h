#pragma once

#include <any>
#include <filesystem>
#include <functional>
#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <typeindex>
#include <unordered_map>
#include <vector>

#include "common/controller/BuildInfo.h"
#include "common/localisation/LanguageHelper.h"
#include "common/logging/Logger.h"
#include "engine/core/Engine.h"
#include "engine/data/Reflect.h"
#include "engine/draw/Text.h"
#include "engine/ui/Input.h"

namespace Quorvane::Common {

class AbstractFSMState;
class AbstractUIPanel;
class FSMSystem;
class AbstractTextLocalizer;

// The centre of a program: it knows all states and panels, runs the state machine, keeps every label in the
// player's language and calls back later.
//
// States are registered before its start step. The derived controller runs that step once all scenes are
// loaded.
class AbstractGameController : public engine::Component {
public:
    static constexpr int updateOrder = -100;  // before everything else

    // Paths of well-known objects in the scenes.
    std::string sceneHierarchyPathUi = "/UI Root";
    std::string sceneHierarchyPathEngineUi = "/UI2D";  // whose children are all awakened at the start
    std::string sceneHierarchyPathStateControllers = "/game_logic/state_controllers";
    std::string sceneHierarchyPathGameLogic = "/game_logic/";
    std::string sceneHierarchyPathScene = "/scene/";

    std::string defaultFadeGroupName = "default";
    bool isScreenshotEnabled = true;
    engine::Key screenshotKey = engine::Key::F9;
    int screenshotSuperSize = 1;  // times the size of the window
    std::string screenshotPath;   // empty: the player's files
    engine::Ref<Common::BuildInfo> buildInfo;
    std::vector<ExtendedSystemLanguage> supportedLanguages;
    std::optional<engine::Font> fontOverride;
    std::vector<std::string> fontOverrideLocales;  // whose labels get that font
    REFLECT(AbstractGameController, sceneHierarchyPathUi, sceneHierarchyPathEngineUi,
            sceneHierarchyPathStateControllers, sceneHierarchyPathGameLogic, sceneHierarchyPathScene,
            defaultFadeGroupName, isScreenshotEnabled, screenshotKey, screenshotSuperSize, screenshotPath,
            buildInfo, supportedLanguages, fontOverride, fontOverrideLocales);

    std::string Locale;  // "de" or "en-us"
    // Set by the owner of the window; the number is the super size.
    std::function<void(const std::filesystem::path&, int)> saveScreenshot;

    static AbstractGameController* Instance() { return instance_.get(); }
    static inline bool isApplicationQuit = false;

    using PanelTypes = std::initializer_list<std::type_index>;
    void RegisterGameStateWithPanels(AbstractFSMState& state, PanelTypes types);
    void AddPanelToAllStates(std::type_index panelType);  // all that are registered by now
    void AddPanelToState(AbstractFSMState& gameState, std::type_index panelType);

    const std::vector<AbstractFSMState*>& GameStates() const { return gameStates_; }
    const std::vector<engine::Ref<AbstractUIPanel>>& AllPanels() const { return allPanels_; }
    FSMSystem* FsmSystem() const;
    void ChangeStateNoFade(std::string_view stateName, std::any onEnterParams = {});
    // The panel of exactly that type; none before the start step.
    template <class T>
    T* GetUIPanel() const {
        return static_cast<T*>(FindPanel(typeid(T)));
    }
    // The first one in all scenes, hidden ones included.
    template <class T>
    static T* FindComponentOfType() {
        return engine::sceneRoot().find<T>();
    }
    Common::BuildInfo& BuildInfo();  // an empty one, if the scenes have none

    void SetLanguage(std::string_view language);  // a code such as "de" or "en-US"
    bool IsFontOverrideLocale() const;

    // Callbacks that run later. A delay of 0 or less runs them inside the call.
    static void InvokeDelayedByFrames(std::function<void()> callback, unsigned frames);
    static void InvokeDelayedBySeconds(std::function<void()> callback, float seconds);  // on the frame clock
    static void InvokeDelayedBySecondsRealTime(std::function<void()> callback, float seconds);
    static void InvokeDelayedByCondition(std::function<void()> callback, std::function<bool()> condition,
                                         float conditionCheckInterval);

    void awake() override;
    void start() override;
    void update() override;
    void quitting() override { isApplicationQuit = true; }

protected:
    virtual std::string StartupGameState() const = 0;
    virtual bool DontDestroyFsmSystemOnLoad() const { return false; }

private:
    void ActivateUiChildren();
    void InitializeGameStatePanels();
    void ReportDoubleNames() const;
    AbstractUIPanel* FindPanel(const std::type_index& type) const;
    void TakeScreenshot() const;

    void InitializeLoca(ExtendedSystemLanguage systemLanguage);
    void ApplyAutoLocaTranslations();
    void OnAddTextToAutoLocaList(AbstractTextLocalizer& label, const std::string& locaCode,
                                 const std::string& comment);
    void OnRemoveTextFromAutoLocaList(AbstractTextLocalizer& label) { textKeys_.erase(&label); }
    void OverrideFont(AbstractTextLocalizer& label) const;

    static inline engine::Ref<AbstractGameController> instance_;
    std::vector<AbstractFSMState*> gameStates_;  // services, which outlive every frame
    std::vector<engine::Ref<AbstractUIPanel>> allPanels_;
    engine::Ref<FSMSystem> fsmSystem_;
    std::unordered_map<AbstractTextLocalizer*, std::string>
        textKeys_;  // a label removes itself when destroyed
    static inline const Logger log_{"Quorvane.Common.AbstractGameController"};
};

}  // namespace Quorvane::Common
