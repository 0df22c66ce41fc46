#pragma once

#include <any>
#include <string>
#include <string_view>

namespace Quorvane::Common {

// For programs whose states are whole scenes: opens one in place of another. Only what is marked with
// DontDestroyOnLoad stays.
class SceneFSM final {
public:
    static void SwitchState(std::string_view targetState);  // lets the frame clock run at its normal speed
    static void SwitchToPreviousState();                    // twice in a row goes there and back
    static const std::string& PreviousState() { return previousState_; }

private:
    static inline std::string previousState_;
};

// A state change as a value, for passing around.
struct ChangeStateData {
    std::string State;
    std::any OnEnterParams;

    void Set(std::string_view state, std::any onEnterParams) {
        State = state;
        OnEnterParams = std::move(onEnterParams);
    }
};

}  // namespace Quorvane::Common
