#include "common/fsm/FSMSystem.h"

#include <algorithm>

#include "common/fsm/AbstractFSMState.h"
#include "common/panels/AbstractUIPanel.h"
#include "common/panels/PanelFadeState.h"
#include "common/util/scene/DontDestroyOnLoad.h"
#include "engine/core/Engine.h"

namespace Quorvane::Common {

FSMSystem* FSMSystem::CreateFSM(std::string_view systemName, const StateList& states,
                                std::string_view startupState, bool dontDestroyOnLoad) {
    if (states.empty()) {
        log_.Error(
            "Cannot create FSMSystem '" + std::string(systemName) +
            "' because given parameter states was null or empty. A valid list of states must be given.");
        return nullptr;
    }
    engine::Object& object = engine::sceneRoot().addChild("fsm_" + std::string(systemName));
    FSMSystem& machine = object.add<FSMSystem>();
    machine.states_ = states;
    for (AbstractFSMState* state : states) machine.statesTable_.emplace(state->StateName, state);
    const auto first = machine.statesTable_.find(startupState);
    if (first != machine.statesTable_.end()) machine.currentState_ = first->second;
    if (dontDestroyOnLoad) DontDestroyOnLoad::Mark(object);
    return &machine;
}

void FSMSystem::start() {
    for (auto* fade : engine::sceneRoot().all<PanelFadeState>())
        if (!fade_ && fade->object().isActive()) fade_ = fade;
    if (!currentState_) currentState_ = states_.front();
    for (AbstractFSMState* state : states_) state->Initialize(*this);
    currentState_->Enter({});
}

void FSMSystem::update() { currentState_->Update(); }

void FSMSystem::lateUpdate() {
    currentState_->LateUpdate();
    if (!requestedNewState_.empty()) ApplyRequest();
    DrawGUI();
}

void FSMSystem::ApplyRequest() {
    OnStateLeave();
    previousStateName_ = currentState_->StateName;
    AbstractFSMState* next = statesTable_.find(requestedNewState_)->second;
    currentState_->Leave();
    currentState_ = next;
    requestedNewState_.clear();
    OnStateEnter(next->StateName);
    // A copy, since a panel may ask for the next change while it is being entered.
    const std::any onEnterParams = requestedNewStateOnEnterParams_;
    next->Enter(onEnterParams);
}

void FSMSystem::DrawGUI() { currentState_->DrawGUI(); }

void FSMSystem::ChangeStateNoFade(std::string_view stateName, std::any onEnterParam) {
    Request(stateName, false, {}, std::move(onEnterParam));
}
void FSMSystem::ChangeState(std::string_view stateName, std::string_view fadeGroupName,
                            std::any onEnterParam) {
    Request(stateName, true, fadeGroupName, std::move(onEnterParam));
}

void FSMSystem::ChangeStateToNextInList(std::any onEnterParam) {
    // Without a current state, which can be before the start step, the first one is next.
    const auto next = currentState_ ? std::ranges::find(states_, currentState_) + 1 : states_.begin();
    if (next != states_.end()) return Request((*next)->StateName, false, {}, std::move(onEnterParam));
    log_.Warn("Reached last state in list ('" + CurrentStateName() + "'). Cannot change to next state.");
}

void FSMSystem::Request(std::string_view stateName, bool fades, std::string_view fadeGroupName,
                        std::any onEnterParam) {
    if (GetIsFadeInProgress())
        return log_.Warn(
            "A state-change with fade is currently in progress. Any new state-change request is blocked "
            "until this fade has finished.");
    startRoutine(
        HandleRequest(std::string(stateName), fades, std::string(fadeGroupName), std::move(onEnterParam)));
}

engine::Routine FSMSystem::HandleRequest(std::string stateName, bool fades, std::string fadeGroupName,
                                         std::any onEnterParam) {
    if (!fade_) log_.Error("PanelFadeState not found in scene. Doing regular Change without fade");
    if (!statesTable_.contains(stateName)) {
        log_.Error("Cannot switch to given state '" + stateName +
                   "'. It doesn't exist in the state machine system.");
        co_return;
    }
    if (fades && fade_) {
        engine::Routine fadeOut = FadeOut(fadeGroupName.empty() ? DefaultFadeGroupName : fadeGroupName);
        isFadingOut_ = true;
        co_await fadeOut;
        isFadingOut_ = false;
    }
    requestedNewState_ = stateName;
    requestedNewStateOnEnterParams_ = onEnterParam;
}

engine::Routine FSMSystem::FadeOut(std::string fadeGroupName) {
    const float half = fade_ ? fade_->Fade(fadeGroupName) : 0;
    if (half > 0) co_await engine::realSeconds(half);
}

bool FSMSystem::GetIsFadeInProgress() const { return fade_ && fade_->IsFadeInProgress(); }

std::string FSMSystem::CurrentStateName() const { return currentState_ ? currentState_->StateName : ""; }
float FSMSystem::TimeInCurrentState() const { return currentState_ ? currentState_->TimeInState() : 0; }

void FSMSystem::SetAllPanelsActive(bool active) {
    for (AbstractFSMState* state : states_)
        for (const auto& panel : state->MultiPanelDeclarations)
            if (panel) panel->SetPanelActive(active);
}

}  // namespace Quorvane::Common
