/*
 * Describes, without any state of its own, what a staff member's figure in the office must be able
 * to do. Longer animations are split into start, continue and end calls, and points arrive with
 * the id under which they are tracked.
 */
#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "model/CharacterOverlaySaveState.h"

namespace Quorvane::KVT {

class WidgetCharacterOverlay;

// A staff member at its desk in the office. Its animations decide when it works, its bubbles when a point
// counts.
class CharacterOverlay {
public:
    // Allows an implementation to be deleted through a pointer to this class.
    virtual ~CharacterOverlay() = default;

    virtual void startTyping() = 0;
    virtual void continueTyping() = 0;
    virtual void endTyping() = 0;
    virtual void startThinking() = 0;
    virtual void endThinking() = 0;
    virtual void startDrawNotepad() = 0;
    virtual void endDrawNotepad() = 0;
    virtual void startSitBack() = 0;
    virtual void startSitBackLoop() = 0;
    virtual void continueSitBack() = 0;
    virtual void endSitBack() = 0;
    virtual double sitBackAlpha() const = 0;
    virtual void setSitBackAlpha(double alpha) = 0;
    virtual void setOnFire(bool fire) = 0;

    virtual void spawnPoint(int id, std::string_view type, double duration, double delay) = 0;
    virtual void spawnBugRemovePoint(int id, std::string_view type, double duration, double delay) = 0;
    virtual void saySomething(const std::string& message, double duration) = 0;
    virtual void refreshName() = 0;
    // This and the next two have empty bodies, so an implementation may leave them out; the others
    // must be supplied.
    virtual void startResearching() {}
    virtual void finishResearching() {}
    virtual void playPong() {}
    // Takes the list by value, so a caller can move it in.
    virtual void animateTrainingProgress(std::vector<UpdateFactorType> updates) = 0;

    virtual WidgetCharacterOverlay* widgetCharacterOverlay() const = 0;
    virtual CharacterOverlaySaveState saveState() const = 0;
};

}  // namespace Quorvane::KVT
