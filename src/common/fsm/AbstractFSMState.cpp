/*
 * Runs the phases of a state, from initialization through entry and updates to leaving. In each
 * phase the panels come first, in list order, and the state's own hook follows, every call guarded
 * on its own. Initialize must precede the rest, because it stores the state machine to which state
 * changes and routines are passed on.
 */
#include "common/fsm/AbstractFSMState.h"

#include "common/extensions/TypeName.h"
#include "common/fsm/FSMSystem.h"
#include "common/panels/AbstractUIPanel.h"
#include "engine/core/Engine.h"

namespace Quorvane::Common {

// A hook that fails must not keep the other panels from their own.
template <class Call>
void AbstractFSMState::ForEachPanel(Call call) {
    // Going by index, with the size read anew each round, keeps the loop valid if a hook adds
    // panels to the public list. A panel that has gone since Initialize yields null and is
    // skipped.
    for (std::size_t i = 0; i < MultiPanelDeclarations.size(); ++i)
        if (AbstractUIPanel* panel = MultiPanelDeclarations[i].get())
            engine::guarded(panel->object().name, [&] { call(*panel); });
}

template <class Call>
void AbstractFSMState::Guarded(Call call) {
    engine::guarded(StateName, call);
}

void AbstractFSMState::RemoveMissingPanels() {
    const std::size_t removed =
        std::erase_if(MultiPanelDeclarations, [](const auto& panel) { return !panel; });
    if (removed > 0)
        log_.Warn("Removed " + std::to_string(removed) + " panels from gamestate " + StateName +
                  " because they where null.");
}

void AbstractFSMState::Initialize(FSMSystem& fsmSystem) {
    fsmSystem_ = fsmSystem;
    // Done before the panels are called, so that the log names a state with missing panels once,
    // at its start.
    RemoveMissingPanels();
    ForEachPanel([&](AbstractUIPanel& panel) { panel.PanelInitialize(fsmSystem, true, *this); });
    timeOfEntry_ = 0;
    Guarded([&] { OnInitialize(); });
}

void AbstractFSMState::Enter(const std::any& onEnterParams) {
    // The counters restart before any hook runs, so panels and OnEnter already read a time of 0.
    ResetTimeInStateCounters();
    ForEachPanel([&](AbstractUIPanel& panel) { panel.PanelEnter(onEnterParams); });
    Guarded([&] { OnEnter(onEnterParams); });
}

void AbstractFSMState::Update() {
    // Added before the hooks: with frames of 0.02 seconds the first update after entry sees 0.02,
    // not 0.
    timeInState_ += engine::clock().deltaTime;
    ForEachPanel([](AbstractUIPanel& panel) { panel.PanelUpdate(); });
    Guarded([&] { OnUpdate(); });
}

void AbstractFSMState::LateUpdate() {
    ForEachPanel([](AbstractUIPanel& panel) { panel.PanelLateUpdate(); });
    Guarded([&] { OnLateUpdate(); });
}

void AbstractFSMState::DrawGUI() {
    ForEachPanel([](AbstractUIPanel& panel) { panel.PanelOnGUI(); });
    Guarded([&] { OnGUI(); });
}

void AbstractFSMState::Leave() {
    ForEachPanel([](AbstractUIPanel& panel) { panel.PanelLeave(); });
    Guarded([&] { OnLeave(); });
}

// The two times differ in kind: one sums up frame times and grows only with Update, the other is a
// moment from which the real time is measured.
void AbstractFSMState::ResetTimeInStateCounters() {
    timeInState_ = 0;
    timeOfEntry_ = engine::clock().realTime;
}

// False before Initialize, when no state machine is set. The comparison is by name, so names must
// be unique among the states.
bool AbstractFSMState::IsCurrentlyInState() const {
    return fsmSystem_ && fsmSystem_->CurrentStateName() == StateName;
}
// Subtracting as double and narrowing afterwards keeps short times exact even when the clock has
// run for long.
float AbstractFSMState::TimeInStateRealTime() const { return float(engine::clock().realTime - timeOfEntry_); }

// The dynamic type must match exactly, so a panel of a derived class is not found. The template's
// static_cast relies on this match. A miss is logged as an error and gives null, which callers
// must expect.
AbstractUIPanel* AbstractFSMState::GetPanel(const std::type_info& type) const {
    for (const auto& panel : MultiPanelDeclarations)
        if (AbstractUIPanel* found = panel.get(); found && typeid(*found) == type) return found;
    log_.Error(Logger::Channel4,
               "Panel of type " + FullNameOf(type) + " does not exist in state " + StateName);
    return nullptr;
}

// Like the other requests below, this needs Initialize to have run, as the state machine is used
// without a test.
void AbstractFSMState::ChangeStateNoFade(std::string_view newStateName, std::any onEnterParam) {
    fsmSystem_->ChangeStateNoFade(newStateName, std::move(onEnterParam));
}
void AbstractFSMState::ChangeState(std::string_view newStateName, std::string_view fadeGroupName,
                                   std::any onEnterParam) {
    fsmSystem_->ChangeState(newStateName, fadeGroupName, std::move(onEnterParam));
}
void AbstractFSMState::ChangeStateToNextInList(std::any onEnterParam) {
    fsmSystem_->ChangeStateToNextInList(std::move(onEnterParam));
}
void AbstractFSMState::ChangeStateToPrevious() { ChangeStateNoFade(fsmSystem_->PreviousStateName()); }

engine::RoutineId AbstractFSMState::StartRoutine(engine::Routine routine) {
    return fsmSystem_->startRoutine(std::move(routine));
}
void AbstractFSMState::StopRoutine(engine::RoutineId routine) { fsmSystem_->stopRoutine(routine); }
// The routines belong to the state machine, so this also stops those that other states started on
// it.
void AbstractFSMState::StopAllRoutines() { fsmSystem_->stopAllRoutines(); }

FSMSystem* AbstractFSMState::FsmSystem() const { return fsmSystem_.get(); }

}  // namespace Quorvane::Common
