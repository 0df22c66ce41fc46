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
};

}  // namespace Quorvane::KVT
