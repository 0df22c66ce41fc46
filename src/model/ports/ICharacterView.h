#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "model/staff/CharacterOverlaySaveState.h"

namespace Quorvane::KVT {

// A skill that rises, as factors.
struct TrainingAnimationData {
    std::string icon;
    double valueCurrent = 100, valueTarget = 105, valueBonus = 5;
};

// The signs that float over a staff member. Implemented by WidgetCharacterOverlay.
class ICharacterWidget {
public:
    virtual ~ICharacterWidget() = default;

    virtual CharacterIconState IconState() const = 0;
    virtual void SetIconState(CharacterIconState state) = 0;
    virtual void SetIsCharacterHighlighted(bool value) = 0;
    virtual void SpawnTrainingStat(const TrainingAnimationData& data) = 0;
};

// A staff member at its desk. Implemented by CharacterOverlay. It is more than a picture: its animations
// decide when the member works, and a point counts when its bubble lands.
class ICharacterView {
public:
    virtual ~ICharacterView() = default;

    // --- what the member does
    virtual void startTyping() = 0;
    virtual void continueTyping() = 0;
    virtual void endTyping() = 0;
    virtual void startThinking() = 0;
    virtual void continueThinking() = 0;
    virtual void endThinking() = 0;
    virtual void startDrawNotepad() = 0;
    virtual void continueDrawNotepad() = 0;
    virtual void endDrawNotepad() = 0;
    virtual void startSitBack() = 0;
    virtual void startSitBackLoop() = 0;
    virtual void continueSitBack() = 0;
    virtual void endSitBack() = 0;
    virtual double sitBackAlpha() const = 0;
    virtual void setSitBackAlpha(double alpha) = 0;
    virtual void setOnFire(bool fire) = 0;  // works twice as fast
    virtual void playPong() = 0;

    // --- research and training
    virtual void startResearching() = 0;
    virtual void finishResearching() = 0;
    virtual void animateTrainingProgress(
        std::vector<UpdateFactorType> updates) = 0;  // they count a moment later

    // --- point bubbles
    virtual void spawnPoint(int id, std::string_view type, double duration, double delay) = 0;
    virtual void spawnBugRemovePoint(int id, std::string_view type, double duration, double delay) = 0;

    // --- over its head
    virtual void saySomething(const std::string& message, double duration) = 0;
    virtual void refreshName() = 0;
    virtual ICharacterWidget* widget() const = 0;  // null once the screen has destroyed it

    virtual CharacterOverlaySaveState saveState() const = 0;
};

}  // namespace Quorvane::KVT
