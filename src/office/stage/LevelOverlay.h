#pragma once

#include "model/staff/CharacterOverlaySaveState.h"

namespace Quorvane::KVT {

// Hooks for the start and stop of a level's props. The props animate by themselves, so these do nothing.
class LevelOverlay {
public:
    void startRndPrinterRightScreen() {}
    void startRndPrinterLeftScreen() {}
    void startPrinter() {}
    void starthwLabTV() {}
    void startHwLabScreenWall() {}
    void startWaterCooler() {}
    void stopRndPrinterRightScreen() {}
    void stopRndPrinterLeftScreen() {}
    void stopPrinter() {}
    void stophwLabTV() {}
    void stopHwLabScreenWall() {}

    SaveDataLevelOverlay saveState() const { return {}; }
};

}  // namespace Quorvane::KVT
