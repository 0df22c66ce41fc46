/*
 * Runs the life of a program in fixed steps. The awake step publishes the instance, loads English
 * texts and wakes the UI children; states are then registered, and the start step matches their
 * panel types with the panels in the scenes before it builds the state machine from them. Later
 * language changes run through the same loading as the first one and give every registered label
 * its new text. The static deferred calls run as routines on the published instance, so a delay
 * that has to wait needs a living controller.
 */
#include "common/controller/AbstractGameController.h"

#include <algorithm>
#include <chrono>

#include "common/extensions/CommonExtensions.h"
#include "common/extensions/StringExtensions.h"
#include "common/extensions/TypeName.h"
#include "common/fsm/AbstractFSMState.h"
#include "common/fsm/FSMSystem.h"
#include "common/localisation/Loca.h"
#include "common/localisation/TextLocalizer.h"
#include "common/panels/AbstractUIPanel.h"
#include "common/util/scene/SceneHierarchyTools.h"
#include "engine/services/Files.h"
#include "engine/ui/Interface.h"

namespace Quorvane::Common {
namespace {

using Callback = std::function<void()>;

// The routines take their callbacks by value, because they go on after the call that started them
// has returned.
engine::Routine callAfterFrames(Callback callback, unsigned frames) {
    co_await engine::frames(int(frames));
    CommonExtensions::InvokeSafe(callback);
}
engine::Routine callAfterSeconds(Callback callback, float seconds) {
    co_await engine::seconds(seconds);
    CommonExtensions::InvokeSafe(callback);
}
engine::Routine callAfterRealSeconds(Callback callback, float seconds) {
    co_await engine::realSeconds(seconds);
    CommonExtensions::InvokeSafe(callback);
}
// The condition is tested before the first wait, so one that already holds costs no interval. An
// empty condition counts as met.
engine::Routine callWhen(std::function<bool()> condition, Callback callback, float interval) {
    while (condition && !condition()) co_await engine::realSeconds(interval);
    CommonExtensions::InvokeSafe(callback);
}

// Counts 100 nanoseconds from the year 1601 on, so that names sort by time.
std::string fileTime() {
    using Ticks = std::chrono::duration<std::int64_t, std::ratio<1, 10'000'000>>;
    const auto now = std::chrono::system_clock::now().time_since_epoch();
    // The system clock counts from 1970, so the ticks between 1601 and 1970 are added. One second
    // after the start of 1970 gives 116444736010000000.
    return std::to_string(std::chrono::duration_cast<Ticks>(now).count() + 116'444'736'000'000'000);
}

}  // namespace

// English is only the starting point, so that texts can be shown before SetLanguage is called with
// the player's choice.
void AbstractGameController::awake() {
    instance_ = this;
    log_.Info(Logger::Channel4, "Initializing game controller...");
    Locale = "en-us";
    InitializeLoca(ExtendedSystemLanguage::English);
    ActivateUiChildren();
}

// Lets the panels awake before the state machine hides them.
void AbstractGameController::ActivateUiChildren() {
    const engine::Object* ui = SceneHierarchyTools::FindActive(sceneHierarchyPathEngineUi);
    if (!ui) return;
    // The index and the size read anew in each round keep the loop valid if waking a child adds
    // further children.
    for (std::size_t i = 0; i < ui->children().size(); ++i) {
        engine::Object& child = *ui->children()[i];
        if (child.isActive()) continue;
        log_.Info("Activating disabled UI child '" + child.name + "'");
        child.setActive(true);
    }
}

// --- states and panels

void AbstractGameController::RegisterGameStateWithPanels(AbstractFSMState& state, PanelTypes types) {
    // Adds to the types that the state already has. The types become panels only in the start
    // step, so one that is added later stays without its panel.
    state.PanelTypes.insert(state.PanelTypes.end(), types);
    gameStates_.push_back(&state);
}
void AbstractGameController::AddPanelToAllStates(std::type_index panelType) {
    for (AbstractFSMState* state : gameStates_) AddPanelToState(*state, panelType);
}
void AbstractGameController::AddPanelToState(AbstractFSMState& gameState, std::type_index panelType) {
    gameState.PanelTypes.push_back(panelType);
}

// The order matters: panels are resolved first, so the machine receives states whose panel lists
// are already filled.
void AbstractGameController::start() {
    InitializeGameStatePanels();
    ReportDoubleNames();
    log_.Info(Logger::Channel4, "Starting up with " + StartupGameState());
    fsmSystem_ = FSMSystem::CreateFSM("game", gameStates_, StartupGameState(), DontDestroyFsmSystemOnLoad());
    if (fsmSystem_) fsmSystem_->DefaultFadeGroupName = defaultFadeGroupName;
    // A screen that has asked to leave may have given up what it shows, so no input may reach it.
    engine::interface().input.blocker = [machine = fsmSystem_] {
        // Without a machine nothing is blocked.
        return machine && machine->IsChangePending();
    };
}

void AbstractGameController::InitializeGameStatePanels() {
    const auto panels = engine::sceneRoot().all<AbstractUIPanel>();
    allPanels_.assign(panels.begin(), panels.end());
    for (AbstractFSMState* state : gameStates_) {
        for (const std::type_index& type : state->PanelTypes) {
            // A type without a panel is logged and left out, and the state still gets its other
            // panels.
            if (AbstractUIPanel* panel = FindPanel(type))
                state->MultiPanelDeclarations.push_back(panel);
            else
                log_.Error("Failed to find panel of type " + FullNameOf(type) +
                           " in allPanels. GameState: " + state->StateName);
        }
    }
}

// Logs once for each state involved, so two states that share a name give two messages. A state
// that was registered twice is reported in the same way.
void AbstractGameController::ReportDoubleNames() const {
    for (const AbstractFSMState* state : gameStates_)
        if (std::ranges::count(gameStates_, state->StateName, &AbstractFSMState::StateName) > 1)
            log_.Error("More than 1 state found using the same StateName: " + state->StateName);
}

// Compares the dynamic type exactly, so a panel of a derived class does not match its base.
// GetUIPanel relies on this for its static cast. Panels that are gone are skipped.
AbstractUIPanel* AbstractGameController::FindPanel(const std::type_index& type) const {
    for (const auto& panel : allPanels_)
        if (AbstractUIPanel* found = panel.get(); found && typeid(*found) == type) return found;
    return nullptr;
}

// Needs the machine from the start step, so it must not be called earlier.
void AbstractGameController::ChangeStateNoFade(std::string_view stateName, std::any onEnterParams) {
    fsmSystem_->ChangeStateNoFade(stateName, std::move(onEnterParams));
}

BuildInfo& AbstractGameController::BuildInfo() {
    if (!buildInfo) {
        log_.Warn(Logger::Channel4, "BuildInfo not found, creating an empty one");
        // The new component is stored in the field, so later calls return it without another
        // warning.
        buildInfo = engine::sceneRoot().addChild("").add<Common::BuildInfo>();
        buildInfo->subversionRevision = "unknown";
        buildInfo->bundleVersion = "1.0";
    }
    return *buildInfo;
}

void AbstractGameController::update() {
    if (isScreenshotEnabled && engine::interface().input.wentDown(screenshotKey)) TakeScreenshot();
}

void AbstractGameController::TakeScreenshot() const {
    // An empty screenshotPath selects the engine's own file folder; any other value goes through
    // engine::Files::Path first.
    const std::filesystem::path folder = screenshotPath.empty() ? engine::service<engine::Files>().folder()
                                                                : engine::Files::Path(screenshotPath);
    // Does nothing if the folder is already there. It throws if the folder cannot be created.
    std::filesystem::create_directories(folder);
    if (saveScreenshot) saveScreenshot(folder / (fileTime() + ".png"), screenshotSuperSize);
}

// --- language

void AbstractGameController::SetLanguage(std::string_view language) {
    log_.Info(Logger::Channel4, "Setting language: " + std::string(language));
    // The language is chosen by its first two letters, so anything shorter cannot name one.
    if (language.size() < 2) {
        log_.Error(Logger::Channel4,
                   "Using fallback language, given one is invalid: " + std::string(language));
        Locale = "en-US";
        return InitializeLoca(ExtendedSystemLanguage::English);
    }
    // "de-DE" becomes the Locale "de-de", and its first two letters "de" select the language.
    Locale = StringExtensions::ToLowerAscii(language);
    InitializeLoca(LanguageHelper::GetExtendedSystemLanguage(Locale.substr(0, 2)));
}

void AbstractGameController::InitializeLoca(ExtendedSystemLanguage systemLanguage) {
    Loca::SupportedLanguages = supportedLanguages;
    Loca::SwitchLanguageAndReloadFromDisk(systemLanguage);
    AbstractTextLocalizer::IsRightToLeft = LanguageHelper::GetIsRightToLeftLanguage(systemLanguage);
    // A Hebrew device gets English texts, which must not be laid out from the right.
    engine::interface().isRightToLeft = LanguageHelper::GetIsRightToLeftLanguage(Loca::ShownLanguage());
    AbstractTextLocalizer::OnAddLabelToAutoLocaList.add<&AbstractGameController::OnAddTextToAutoLocaList>(
        this);
    AbstractTextLocalizer::OnRemoveLabelFromAutoLocaList
        .add<&AbstractGameController::OnRemoveTextFromAutoLocaList>(this);
    // On the first call no label is registered yet; on later ones this replaces the texts already
    // on the screen.
    ApplyAutoLocaTranslations();
}

void AbstractGameController::ApplyAutoLocaTranslations() {
    for (const auto& [label, key] : textKeys_) label->AssignText(Loca::Get(key));
}

void AbstractGameController::OnAddTextToAutoLocaList(AbstractTextLocalizer& label,
                                                     const std::string& locaCode,
                                                     const std::string& comment) {
    // A label that is added again replaces its old key instead of getting a second entry.
    textKeys_[&label] = locaCode;
    if (IsFontOverrideLocale()) OverrideFont(label);
    // The text that the label holds now is handed over as the designer's text, so it has to be
    // read before AssignText replaces it.
    label.AssignText(Loca::GetWithDesignerTextAndComment(locaCode, label.GetText(), comment));
}

bool AbstractGameController::IsFontOverrideLocale() const {
    // The whole Locale must match an entry, letter case included: "ja" in the list does not cover
    // "ja-jp".
    return std::ranges::find(fontOverrideLocales, Locale) != fontOverrideLocales.end();
}

void AbstractGameController::OverrideFont(AbstractTextLocalizer& label) const {
    // Without an override font the label keeps its own, and only a warning is logged.
    if (fontOverride) return label.OverrideFont(*fontOverride);
    log_.Warn(
        "fontOverride == null. Make sure that an override font is defined in case the override wants to be "
        "used.");
}

// --- deferred calls

void AbstractGameController::InvokeDelayedByFrames(Callback callback, unsigned frames) {
    if (frames == 0) return CommonExtensions::InvokeSafe(callback);
    Instance()->startRoutine(callAfterFrames(std::move(callback), frames));
}
void AbstractGameController::InvokeDelayedBySeconds(Callback callback, float seconds) {
    // Written as a negation so that a NaN delay also runs the callback at once instead of reaching
    // the routine.
    if (!(seconds > 0)) return CommonExtensions::InvokeSafe(callback);
    Instance()->startRoutine(callAfterSeconds(std::move(callback), seconds));
}
void AbstractGameController::InvokeDelayedBySecondsRealTime(Callback callback, float seconds) {
    if (!(seconds > 0)) return CommonExtensions::InvokeSafe(callback);
    Instance()->startRoutine(callAfterRealSeconds(std::move(callback), seconds));
}
void AbstractGameController::InvokeDelayedByCondition(Callback callback, std::function<bool()> condition,
                                                      float conditionCheckInterval) {
    // Unlike the timed calls this has no shortcut: even a condition that already holds goes
    // through a routine and needs the instance.
    Instance()->startRoutine(callWhen(std::move(condition), std::move(callback), conditionCheckInterval));
}

// Null until the start step has created the machine.
FSMSystem* AbstractGameController::FsmSystem() const { return fsmSystem_.get(); }

}  // namespace Quorvane::Common
