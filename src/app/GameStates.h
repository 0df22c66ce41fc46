#pragma once

#include <algorithm>
#include <cstddef>
#include <memory>
#include <string_view>

#include "common/fsm/AbstractFSMState.h"
#include "engine/data/Reflect.h"

// The screens of the game. A panel goes to another one by its name:
//
//     ChangeStateNoFade(GameStateMain::staticStateName);
//
// Nearly all that a screen does is done by its panels.
namespace engine {
class Services;
}

namespace Quorvane::KVT {

class Character;
struct DevelopmentStageEnterParams;
struct GameHistoryEnterParams;
struct UIModalEnterParams;

void registerGameStates(engine::Services& services);

// How much room a screen takes, from least to most. It decides which parts of the overlays show.
enum class Cover {
    None,   // the office itself
    Sheet,  // a paper over the office, with the status bar above it
    Full,   // all of it, the status bar too
    Opaque  // the same, and nothing of the office shows around it
};
ENUM_NAMES(Cover, None, Sheet, Full, Opaque);

struct ScreenTraits {
    Cover cover = Cover::Sheet;
    bool hasCloseButton = false;  // for which the status bar makes room
    bool isSmooth = false;        // long lists and animations ask for the high frame rate
};

class ScreenState : public Common::AbstractFSMState {
public:
    const ScreenTraits traits;

protected:
    ScreenState(std::string_view name, const ScreenTraits& screenTraits)
        : AbstractFSMState(name), traits(screenTraits) {}

    void OnInitialize() override {}
    void OnEnter(const std::any&) override;
    void OnLeave() override {}
};
Cover CoverOf(const Common::AbstractFSMState* state);  // Full before the first state
bool IsSmooth(const Common::AbstractFSMState* state);

template <std::size_t size>
struct StateNameText {
    char text[size];
    constexpr StateNameText(const char (&name)[size]) { std::ranges::copy(name, text); }
};

// A state whose own panel is called like it: GameStateResearch shows PanelResearch. If the panel needs to
// know something, such as the desk to fill, its type is the parameter:
//
//     panels->open<GameStateFindStaff>(desk);  // of IPanels; the panel gets it from Unpack
//     panels->openScreen(GameStateMainMenu::staticStateName, {});  // has no parameter
//
// After a load, a screen only comes back if a notification had opened it. For that it needs a header in
// Notification.h and a line in UI::openerFor.
//
// The build finds all screens in this file and registers them in their order.
template <StateNameText name, ScreenTraits screenTraits = {}, class ParameterType = void>
class Screen : public ScreenState {
public:
    using Parameter = ParameterType;
    static constexpr std::string_view staticStateName = name.text;
    Screen() : ScreenState(staticStateName, screenTraits) {}
};

struct GameStateContractWork : Screen<"GameStateContractWork", {.isSmooth = true}, UIModalEnterParams> {};
struct GameStateCreateCustomEngine
    : Screen<"GameStateCreateCustomEngine", {.isSmooth = true}, UIModalEnterParams> {};
struct GameStateCreateNewCompany
    : Screen<"GameStateCreateNewCompany", {.cover = Cover::Full}, UIModalEnterParams> {};
struct GameStateDevelopmentStage : Screen<"GameStateDevelopmentStage", {}, DevelopmentStageEnterParams> {};
struct GameStateDevelopNewGame
    : Screen<"GameStateDevelopNewGame", {.hasCloseButton = true}, UIModalEnterParams> {};
struct GameStateFindStaff : Screen<"GameStateFindStaff", {}, int> {};
struct GameStateFireEmployee : Screen<"GameStateFireEmployee", {}, std::shared_ptr<Character>> {};

struct GameStateGameComplete
    : Screen<"GameStateGameComplete", {.cover = Cover::Full, .isSmooth = true}, UIModalEnterParams> {};
struct GameStateGameConvention : Screen<"GameStateGameConvention", {}, UIModalEnterParams> {};
struct GameStateGameHistory
    : Screen<"GameStateGameHistory", {.hasCloseButton = true, .isSmooth = true}, GameHistoryEnterParams> {};
struct GameStateHireStaff : Screen<"GameStateHireStaff", {.isSmooth = true}, UIModalEnterParams> {};

class GameStateLoading : public Screen<"GameStateLoading"> {
protected:
    void OnEnter(const std::any&) override;
};

class GameStateMain : public Screen<"GameStateMain", {.cover = Cover::None, .isSmooth = true}> {
protected:
    void OnEnter(const std::any&) override;
};

struct GameStateMainMenu : Screen<"GameStateMainMenu", {.cover = Cover::Opaque}> {};
struct GameStateResearch
    : Screen<"GameStateResearch", {.hasCloseButton = true, .isSmooth = true}, UIModalEnterParams> {};
struct GameStateReviews
    : Screen<"GameStateReviews", {.cover = Cover::Full, .isSmooth = true}, UIModalEnterParams> {};
struct GameStateTraining
    : Screen<"GameStateTraining", {.hasCloseButton = true, .isSmooth = true}, UIModalEnterParams> {};
struct GameStateWelcomeNewGame : Screen<"GameStateWelcomeNewGame", {.cover = Cover::Opaque}> {};
struct GameStateSplashScreen : Screen<"GameStateSplashScreen", {.cover = Cover::Opaque}> {};
struct GameStateMarketing : Screen<"GameStateMarketing", {.isSmooth = true}, UIModalEnterParams> {};
struct GameStateStaffList : Screen<"GameStateStaffList", {.isSmooth = true}, UIModalEnterParams> {};
struct GameStateGameConventionBooth
    : Screen<"GameStateGameConventionBooth", {.isSmooth = true}, UIModalEnterParams> {};
struct GameStateProject : Screen<"GameStateProject", {.hasCloseButton = true, .isSmooth = true}, int> {};
struct GameStateConsole
    : Screen<"GameStateConsole", {.hasCloseButton = true, .isSmooth = true}, UIModalEnterParams> {};
struct GameStateGameEnd : Screen<"GameStateGameEnd", {}, UIModalEnterParams> {};
struct GameStateTutorial : Screen<"GameStateTutorial"> {};
struct GameStateBankruptcy : Screen<"GameStateBankruptcy"> {};

// Its panel is an overlay, so nobody can ask for it.
struct GameStateAchievements : ScreenState {
    static constexpr std::string_view staticStateName = "GameStateAchievements";
    GameStateAchievements() : ScreenState(staticStateName, {}) {}
};

}  // namespace Quorvane::KVT
