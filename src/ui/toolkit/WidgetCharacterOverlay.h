#pragma once

#include <string>

#include "common/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "model/CharacterOverlaySaveState.h"
#include "views/WidgetCharacterOverlay.h"

namespace Quorvane::KVT {

class GameConfig;

// A skill that rises, as the pop-up over a staff member shows it.
struct TrainingAnimationData {
    std::string icon;
    double valueCurrent = 100, valueTarget = 105, valueBonus = 5;
};

// What floats over a person in the office: a state icon, the progress of a research, the efficiency.
class WidgetCharacterOverlay : public Common::CachedComponentsBehaviour,
                               public views::WidgetCharacterOverlay {
public:
    engine::Color efficiencyColorFull = engine::Color::fromHex(0x2FB56A),
                  efficiencyColorEmpty = engine::Color::fromHex(0xE5383B);
    REFLECT(WidgetCharacterOverlay, efficiencyColorFull, efficiencyColorEmpty);

    void SetAnchoredPosition(engine::Vec2 position);
    virtual void saySomething(const std::string& message, double duration);
    void LerpEfficiencyColor(double efficiency);

    virtual CharacterIconState IconState() const { return iconState_; }
    virtual void setIconState(CharacterIconState state);
    virtual void SetIsCharacterHighlighted(bool /*value*/) {}
    virtual void SpawnTrainingStat(const TrainingAnimationData&) {}

private:
    engine::Routine HideSpeechBubble(float seconds);

    CharacterIconState iconState_ = CharacterIconState::None;
    engine::RoutineId speech_;
    engine::Inject<GameConfig> gameConfig_;
};

}  // namespace Quorvane::KVT
