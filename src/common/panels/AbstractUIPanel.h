#pragma once

#include <any>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "common/controller/NestedControllerBehaviour.h"
#include "common/logging/Logger.h"
#include "engine/data/Reflect.h"

namespace engine {
class Canvas;
}  // namespace engine

namespace Quorvane::Common {

class AbstractFSMState;
class FSMSystem;

// Keeps objects in some builds of the game, or out of them.
struct PanelIgnoreList {
    std::string buildConfiguration;  // names, separated by , or ;
    bool isWhiteList = false;
    std::vector<engine::Ref<engine::Object>> objects;
    REFLECT(PanelIgnoreList, buildConfiguration, isWhiteList, objects);

    std::vector<std::string> BuildConfigurations() const;
    static void ApplyIgnoreList(const std::vector<PanelIgnoreList>& ignoreLists);
};

// A screen or overlay. It shows while a state that lists it is current and lives by these hooks:
//
//     OnInitOnce       the machine starts; the panel may not be awake yet
//     OnInitForState   once for each of its states
//     OnAwake          it becomes active for the first time
//     OnEnter          it has just been shown
//     OnStart          once, before its first update
//     OnUpdate, OnLateUpdate
//     OnLeave          it has just been hidden, which ended its routines; also if the next state shows it
//                      again, but not when the program ends: store choices as they are made
//     OnGUICustom      draws developer tools, see DeveloperGui
class AbstractUIPanel : public NestedControllerBehaviour {
public:
    std::vector<PanelIgnoreList> ignoreLists;
    REFLECT(AbstractUIPanel, ignoreLists);

    using Table = std::map<std::string, AbstractFSMState*, std::less<>>;
    FSMSystem* FsmSystem() const;
    AbstractFSMState* State() const { return state_; }  // through which it was last entered
    const std::vector<AbstractFSMState*>& States() const { return states_; }
    const Table& StatesTable() const { return statesTable_; }
    bool AutoUISetActive() const { return autoUISetActive_; }  // the machine shows and hides it

    void SetPanelActive(bool active) { object().setActive(active); }
    float TimeInState() const;
    float TimeInStateRealTime() const;
    engine::Canvas* Canvas() const;
    // Where a point of the world lies on the panel, from its centre.
    engine::Vec2 GetAnchoredPositionFromWorldPosition(engine::Vec2 posWorld) const;
    bool GetIsFadeInProgress() const;
    bool IsLeaving() const;  // its state is current, and another one has been requested

    void ChangeStateNoFade(std::string_view newStateName, std::any onEnterParam = {});
    void ChangeState(std::string_view newStateName, std::string_view fadeGroupName = {},
                     std::any onEnterParam = {});

    void awake() override;
    void start() override { OnStart(); }

protected:
    virtual void OnInitOnce() {}
    virtual void OnInitForState(AbstractFSMState&) {}
    virtual void OnAwake() {}
    virtual void OnStart() {}
    virtual void OnEnter(const std::any&) {}
    virtual void OnLeave() {}
    virtual void OnUpdate() {}
    virtual void OnLateUpdate() {}
    virtual void OnGUICustom() {}

private:
    friend AbstractFSMState;
    friend class PanelVisit;
    void PanelInitialize(FSMSystem& fsmSystem, bool autoUISetActive, AbstractFSMState& state);
    void PanelEnter(const std::any& onEnterParams);
    void PanelUpdate() { OnUpdate(); }
    void PanelLateUpdate() { OnLateUpdate(); }
    void PanelOnGUI() { OnGUICustom(); }
    void PanelLeave();

    engine::Ref<FSMSystem> fsmSystem_;
    AbstractFSMState* state_ = nullptr;
    std::vector<AbstractFSMState*> states_;
    Table statesTable_;
    bool autoUISetActive_ = false, isInitialized_ = false;
    int timesLeft_ = 0;
    static inline const Logger log_{"Quorvane.Common.AbstractUIPanel"};
};

// One stay on a screen. Work that spreads over frames keeps one and stops when it is over, which is as soon
// as the screen asks to leave. Opening the screen again does not revive it.
class PanelVisit {
public:
    explicit PanelVisit(const engine::Object& partOfPanel);  // outside any panel it is never over
    bool IsOver() const { return panel_ && (panel_->IsLeaving() || panel_->timesLeft_ != timesLeft_); }

private:
    engine::Ref<AbstractUIPanel> panel_;
    int timesLeft_;
};

}  // namespace Quorvane::Common
