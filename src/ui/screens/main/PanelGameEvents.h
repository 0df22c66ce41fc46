#pragma once

#include <string>
#include <string_view>

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelGameEvents.h"

namespace Quorvane::KVT {

// The hype, bugs and cash changes that float over the office, and the developers' console.
class PanelGameEvents : public AbstractKVTPanel, public views::PanelGameEvents {
public:
    virtual void PulsateHype(double /*additionalHypePoints*/) {}  // counts up by what was just added

    void LogDebug(std::string_view line) { console_.append(line).push_back('\n'); }
    void SetIsDebugConsoleEnabled(bool isEnabled) { isDebugConsoleEnabled_ = isEnabled; }

private:
    std::string console_;
    bool isDebugConsoleEnabled_ = false;
};

}  // namespace Quorvane::KVT
