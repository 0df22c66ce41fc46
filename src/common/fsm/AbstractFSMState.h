#pragma once

#include <any>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Object.h"

namespace Quorvane::Common {

class AbstractUIPanel;
class FSMSystem;

// One state of the program, such as the main screen or the staff list, with the panels it shows. Changes are
// asked for by name and happen after the updates of the frame.
class AbstractFSMState : public engine::Tracked {
public:
    explicit AbstractFSMState(std::string_view stateName) : StateName(stateName) {}

    const std::string StateName;
    std::vector<std::type_index> PanelTypes;  // whose panels the controller looks up at its start
    std::vector<engine::Ref<AbstractUIPanel>> MultiPanelDeclarations;

    FSMSystem* FsmSystem() const;
    bool IsCurrentlyInState() const;
    float TimeInState() const { return timeInState_; }  // seconds on the frame clock
    float TimeInStateRealTime() const;
    void ResetTimeInStateCounters();

    // The panel of exactly that type.
    template <class T>
    T* GetPanel() const {
        return static_cast<T*>(GetPanel(typeid(T)));
    }

    void ChangeStateNoFade(std::string_view newStateName, std::any onEnterParam = {});
    void ChangeState(std::string_view newStateName, std::string_view fadeGroupName = {},
                     std::any onEnterParam = {});
    void ChangeStateToNextInList(std::any onEnterParam = {});
    void ChangeStateToPrevious();

    // A state is no scene object: its routines run on the state machine's.
    engine::RoutineId StartRoutine(engine::Routine routine);
    void StopRoutine(engine::RoutineId routine);
    void StopAllRoutines();

protected:
    virtual void OnInitialize() = 0;
    virtual void OnEnter(const std::any& onEnterParams) = 0;
    virtual void OnUpdate() {}
    virtual void OnLateUpdate() {}
    virtual void OnGUI() {}  // draws developer tools
    virtual void OnLeave() = 0;

private:
    friend FSMSystem;
    void Initialize(FSMSystem& fsmSystem);
    void Enter(const std::any& onEnterParams);
    void Update();
    void LateUpdate();
    void DrawGUI();
    void Leave();

    AbstractUIPanel* GetPanel(const std::type_info& type) const;
    void RemoveMissingPanels();
    template <class Call>
    void ForEachPanel(Call call);
    template <class Call>
    void Guarded(Call call);

    engine::Ref<FSMSystem> fsmSystem_;
    float timeInState_ = 0;
    double timeOfEntry_ = 0;
    static inline const Logger log_{"Quorvane.Common.AbstractFSMState"};
};

}  // namespace Quorvane::Common
