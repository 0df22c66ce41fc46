#pragma once

#include "model/staff/CharacterOverlaySaveState.h"

namespace Quorvane::KVT {

// What a level would have to do when its props start and stop. They look after themselves, so there is
// nothing to do and nothing to save.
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
