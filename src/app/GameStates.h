#pragma once

#include <algorithm>
#include <cstddef>
#include <string_view>

#include "common/fsm/AbstractFSMState.h"
#include "engine/data/Reflect.h"

// The screens of the game, by the names that others ask for:
//
//     ChangeStateNoFade(GameStateMain::staticStateName);
//
// Nearly all that a screen does is done by its panels.
namespace engine {
class Services;
}

namespace Quorvane::KVT {

void registerGameStates(engine::Services& services);

// How much room a screen takes, from least to most. It decides which parts of the overlays show.
enum class Cover {
    None,   // the office itself
    Sheet,  // a paper over the office, with the status bar above it
    Full    // outside of a running career
};
ENUM_NAMES(Cover, None, Sheet, Full);
Cover CoverOf(const Common::AbstractFSMState* state);  // Full before the first state

class ScreenState : public Common::AbstractFSMState {
public:
    const Cover cover;

protected:
    ScreenState(std::string_view name, Cover stateCover) : AbstractFSMState(name), cover(stateCover) {}

    void OnInitialize() override {}
    void OnEnter(const std::any&) override {}
    void OnLeave() override {}
};

template <std::size_t size>
struct StateNameText {
    char text[size];
    constexpr StateNameText(const char (&name)[size]) { std::ranges::copy(name, text); }
};

template <StateNameText name, Cover stateCover = Cover::Sheet>
class NamedState : public ScreenState {
public:
    static constexpr std::string_view staticStateName = name.text;
    NamedState() : ScreenState(staticStateName, stateCover) {}
};

// Has a close button, for which the status bar makes room.
template <StateNameText name>
class ClosableState : public NamedState<name> {
protected:
    void OnEnter(const std::any&) override;
};

struct GameStateAchievements : NamedState<"GameStateAchievements"> {};
struct GameStateBankruptcy : NamedState<"GameStateBankruptcy"> {};
struct GameStateConsole : ClosableState<"GameStateConsole"> {};
struct GameStateContractWork : NamedState<"GameStateContractWork"> {};
struct GameStateCreateCustomEngine : NamedState<"GameStateCreateCustomEngine"> {};
struct GameStateCreateNewCompany : NamedState<"GameStateCreateNewCompany", Cover::Full> {};
struct GameStateDevelopmentStage : NamedState<"GameStateDevelopmentStage"> {};
struct GameStateDevelopNewGame : ClosableState<"GameStateDevelopNewGame"> {};
struct GameStateFindStaff : NamedState<"GameStateFindStaff"> {};
struct GameStateFireEmployee : NamedState<"GameStateFireEmployee"> {};
struct GameStateGameConvention : NamedState<"GameStateGameConvention"> {};
struct GameStateGameConventionBooth : NamedState<"GameStateGameConventionBooth"> {};
struct GameStateGameEnd : NamedState<"GameStateGameEnd"> {};
struct GameStateGameHistory : ClosableState<"GameStateGameHistory"> {};
struct GameStateHireStaff : NamedState<"GameStateHireStaff"> {};
struct GameStateMainMenu : NamedState<"GameStateMainMenu", Cover::Full> {};
struct GameStateMarketing : NamedState<"GameStateMarketing"> {};
struct GameStateProject : ClosableState<"GameStateProject"> {};
struct GameStateResearch : ClosableState<"GameStateResearch"> {};
struct GameStateSplashScreen : NamedState<"GameStateSplashScreen", Cover::Full> {};
struct GameStateStaffList : NamedState<"GameStateStaffList"> {};
struct GameStateTraining : ClosableState<"GameStateTraining"> {};
struct GameStateTutorial : NamedState<"GameStateTutorial"> {};
struct GameStateWelcomeNewGame : NamedState<"GameStateWelcomeNewGame", Cover::Full> {};

class GameStateGameComplete : public NamedState<"GameStateGameComplete"> {
protected:
    void OnEnter(const std::any&) override { EnableBackgroundPanels(false); }
    void OnLeave() override { EnableBackgroundPanels(true); }

private:
    void EnableBackgroundPanels(bool value);
};

class GameStateLoading : public NamedState<"GameStateLoading"> {
protected:
    void OnEnter(const std::any&) override;
};

class GameStateMain : public NamedState<"GameStateMain", Cover::None> {
protected:
    void OnEnter(const std::any&) override;
};

class GameStateReviews : public NamedState<"GameStateReviews"> {
protected:
    void OnEnter(const std::any&) override;
};

}  // namespace Quorvane::KVT
