#pragma once

namespace Quorvane::KVT {

class Character;
class CharacterOverlay;

// What the office shows of the company.
class VisualsManager {
public:
    virtual ~VisualsManager() = default;

    // Made at the member's desk when missing, unless that is suppressed.
    virtual CharacterOverlay* getCharacterOverlay(Character& character, bool suppressCreation) = 0;
    virtual void removeStaff(Character& character) = 0;
    virtual void refreshHiringButtons() = 0;

    virtual void reset() {}  // shows the running company
    virtual void putConsoleToPedestal() {}
    virtual void startCreateEngine() {}
    virtual void updateEngineStatus() {}
    virtual void finishEngine() {}
    virtual void startContract() {}
    virtual void updatePoints() {}
    virtual void updateProjectStatusCards() {}
    virtual void updateReleaseReadyButton(bool /*forceStateUpdate*/) {}
};

}  // namespace Quorvane::KVT
