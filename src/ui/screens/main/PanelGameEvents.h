#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "ui/toolkit/AbstractKVTPanel.h"
#include "views/PanelGameEvents.h"

namespace Quorvane::KVT {

class SpawnedPointGraphics;
class WidgetCharacterOverlay;

// The hype, bugs and cash changes that float over the office, and the developers' console.
class PanelGameEvents : public AbstractKVTPanel, public views::PanelGameEvents {
public:
    virtual void PulsateHype(double /*additionalHypePoints*/) {}  // counts up by what was just added

    virtual void updateHypePoints(int /*points*/) {}

    // What hangs over the people in the office, and its places when the camera has moved.
    WidgetCharacterOverlay& CreateCharacterOverlay();
    virtual void CreateHireButton(int /*level*/, int /*slot*/) {}
    virtual void RemoveHireButton() {}
    virtual void UpdatePositions() {}

    // Bubbles are used again.
    SpawnedPointGraphics& InstantiateSpawnPoint();
    void DestroySpawnPoint(SpawnedPointGraphics& graphics);

    void LogDebug(std::string_view line) { console_.append(line).push_back('\n'); }
    void SetIsDebugConsoleEnabled(bool isEnabled) { isDebugConsoleEnabled_ = isEnabled; }

private:
    std::string console_;
    bool isDebugConsoleEnabled_ = false;
    std::vector<engine::Ref<SpawnedPointGraphics>> spawnPointsPool_;
};

}  // namespace Quorvane::KVT
