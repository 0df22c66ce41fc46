#pragma once

#include <any>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"
#include "engine/core/Event.h"
#include "engine/core/Object.h"

namespace Quorvane::Common {

class AbstractFSMState;
class PanelFadeState;

// Runs the current state and changes it on request: the last request made before the end of a frame's updates
// wins. Only what is asked for while the old state leaves is dropped; screens rely on that. The machine does
// not own its states; they must outlive its last frame.
class FSMSystem final : public engine::Component {
public:
    using StateList = std::vector<AbstractFSMState*>;
    using Table = std::map<std::string, AbstractFSMState*, std::less<>>;

    // None, with an error, if there are no states.
    static FSMSystem* CreateFSM(std::string_view systemName, const StateList& states,
                                std::string_view startupState, bool dontDestroyOnLoad = false);

    void ChangeStateNoFade(std::string_view stateName, std::any onEnterParam = {});
    // Behind the cover of that group, or of DefaultFadeGroupName.
    void ChangeState(std::string_view stateName, std::string_view fadeGroupName = {},
                     std::any onEnterParam = {});
    void ChangeStateToNextInList(std::any onEnterParam = {});
    bool GetIsFadeInProgress() const;
    engine::Routine FadeOut(std::string fadeGroupName);  // ends when the cover hides everything

    AbstractFSMState* CurrentState() const { return currentState_; }
    std::string CurrentStateName() const;
    const std::string& PreviousStateName() const { return previousStateName_; }
    float TimeInCurrentState() const;
    const StateList& States() const { return states_; }
    const Table& StatesTable() const { return statesTable_; }  // of equal names, the first state
    bool IsEnabled() const { return isEnabled(); }
    void SetIsEnabled(bool value) { setEnabled(value); }  // while off, no state is updated or changed
    const std::string& RequestedNewState() const { return requestedNewState_; }  // empty: none
    // From a request until it is applied. The current state is on its way out and must not act any more.
    bool IsChangePending() const { return isFadingOut_ || !requestedNewState_.empty(); }
    void SetAllPanelsActive(bool active);

    std::string DefaultFadeGroupName;
    engine::Event<> OnStateLeave;                    // while the old state's panels still show
    engine::Event<const std::string&> OnStateEnter;  // with the new state's name, before its panels show

    void start() override;
    void update() override;
    void lateUpdate() override;

private:
    void Request(std::string_view stateName, bool fades, std::string_view fadeGroupName,
                 std::any onEnterParam);
    engine::Routine HandleRequest(std::string stateName, bool fades, std::string fadeGroupName,
                                  std::any onEnterParam);
    void ApplyRequest();
    void DrawGUI();  // the developer overlays of the current state and its panels

    StateList states_;
    Table statesTable_;
    AbstractFSMState* currentState_ = nullptr;
    engine::Ref<PanelFadeState> fade_;
    std::string previousStateName_, requestedNewState_;
    std::any requestedNewStateOnEnterParams_;
    bool isFadingOut_ = false;
    static inline const Logger log_{"Quorvane.Common.FSMSystem"};
};

}  // namespace Quorvane::Common
