#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "common/logging/Logger.h"

namespace Quorvane::Common {

class DeveloperGui;

// A list of messages over the whole screen, for devices without another console. It shows while a panel's
// OnGUICustom calls its OnGUI.
class OnScreenConsole final {
public:
    static OnScreenConsole& Instance();

    void AddLine(std::string_view message, Logger::MessageType type);
    bool Enabled() const { return enabled_; }
    void ToggleEnabled() { SetEnabled(!enabled_); }
    void SetEnabled(bool isEnabled);  // opens at the end of the list
    void OnGUI(DeveloperGui& gui);

private:
    struct Line {
        std::string message;
        Logger::MessageType type;
    };
    OnScreenConsole() { AddLine("Console started...", Logger::MessageType::Info); }

    std::vector<Line> consoleTextLines_;
    bool enabled_ = false, jumpsToEnd_ = false;
};

}  // namespace Quorvane::Common
