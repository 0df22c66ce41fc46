#pragma once

#include <map>
#include <string>
#include <string_view>

#include "common/logging/Logger.h"
#include "engine/core/Object.h"
#include "engine/data/Reflect.h"

namespace Quorvane::Common {

// On each cover that can hide a change of screens.
struct StateChangeFadingGroup : engine::Component {
    float totalFadeDuration = 2;  // seconds of real time
    REFLECT(StateChangeFadingGroup, totalFadeDuration);
};

// Holds the covers: its children, hidden until a state change fades. The change happens at half of the fade.
class PanelFadeState : public engine::Component {
public:
    float Fade(std::string_view fadingGroupName);  // seconds until the change; 0 without such a cover
    float GetHalfFadeDuration(std::string_view fadingGroupName) const;
    bool IsFadeInProgress() const { return isFadeInProgress_; }

    void awake() override;

private:
    StateChangeFadingGroup* Find(std::string_view name) const;
    engine::Routine HideAfter(engine::Ref<StateChangeFadingGroup> group);

    std::map<std::string, engine::Ref<StateChangeFadingGroup>, std::less<>> groups_;
    bool isFadeInProgress_ = false;
    static inline const Logger log_{"Quorvane.Common.PanelFadeState"};
};

}  // namespace Quorvane::Common
