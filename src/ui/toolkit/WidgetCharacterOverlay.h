#pragma once

#include <string>

#include "model/CharacterOverlaySaveState.h"

namespace Quorvane::KVT {

// A skill that rises, as the pop-up over a staff member shows it.
struct TrainingAnimationData {
    std::string icon;
    double valueCurrent = 100, valueTarget = 105, valueBonus = 5;
};

// What floats over a staff member on the screen.
class WidgetCharacterOverlay {
public:
    virtual ~WidgetCharacterOverlay() = default;

    virtual CharacterIconState IconState() const = 0;
    virtual void setIconState(CharacterIconState state) = 0;
    virtual void SetIsCharacterHighlighted(bool /*value*/) {}
    virtual void SpawnTrainingStat(const TrainingAnimationData& data) = 0;
};

}  // namespace Quorvane::KVT
