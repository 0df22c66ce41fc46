#pragma once

#include "model/ports/ICharacterView.h"

namespace Quorvane::KVT {

class Character;

// What the rules ask of the office. Implemented by VisualsManager.
class IOffice {
public:
    virtual ~IOffice() = default;

    // --- staff
    // A missing overlay is created at the member's desk, unless that is suppressed: then the result is null.
    virtual ICharacterView* getCharacterOverlay(Character& character, bool suppressCreation) = 0;
    virtual void removeStaff(Character& character) = 0;
    virtual void refreshHiringButtons() = 0;

    // --- rooms and props
    virtual void reset() = 0;  // rebuilds everything for the current company, after a load
    virtual void loadStage() = 0;
    virtual void nextLevel() = 0;  // moves to the office that the company's level names
    virtual void installAirCon() = 0;
    virtual void putConsoleToPedestal() = 0;
    virtual void playWaterCooler() = 0;

    // --- laboratories
    virtual void refreshLabCrew() = 0;
    virtual void updateProjectStatusCards() = 0;

    // --- the project bar
    virtual void startCreateEngine() = 0;
    virtual void updateEngineStatus() = 0;
    virtual void finishEngine() = 0;
    virtual void startContract() = 0;
    virtual void updatePoints() = 0;
    virtual void updateReleaseReadyButton(bool forceStateUpdate) = 0;
};

}  // namespace Quorvane::KVT
