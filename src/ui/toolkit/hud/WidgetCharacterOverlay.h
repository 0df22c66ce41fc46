#pragma once

#include <deque>
#include <limits>
#include <string>
#include <vector>

#include "common/logging/Logger.h"
#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "model/ports/ICharacterView.h"
#include "model/staff/CharacterOverlaySaveState.h"
#include "ui/toolkit/hud/WidgetTrainingStat.h"
#include "views/WidgetCharacterOverlay.h"

namespace Quorvane::KVT {

class Character;
class GameConfig;
class GameManager;
class Sound;

// What floats over a person in the office: what it says, a state icon, the progress of a research, the
// efficiency, the boost and the skills that rise.
class WidgetCharacterOverlay : public Common::CachedComponentsBehaviour,
                               public views::WidgetCharacterOverlay,
                               public ICharacterWidget {
public:
    engine::Color efficiencyColorFull = engine::Color::fromHex(0x7BE36A),
                  efficiencyColorEmpty = engine::Color::fromHex(0xFF5A5A);
    float timeMinBetweenTrainingWidgets = 0.33f;  // seconds
    float characterHighlightDelay = 0.35f;
    std::vector<engine::Color> boostLevelColors{
        engine::Color::fromHex(0xFFC14D), engine::Color::fromHex(0xFF9F45), engine::Color::fromHex(0xF0603F),
        engine::Color::fromHex(0xE8327C), engine::Color::fromHex(0x8E6FD0)};
    REFLECT(WidgetCharacterOverlay, efficiencyColorFull, efficiencyColorEmpty, timeMinBetweenTrainingWidgets,
            characterHighlightDelay);

    void Initialize(const std::shared_ptr<Character>& member);  // workers of the laboratories have none
    void SetAnchoredPosition(engine::Vec2 position);
    void saySomething(const std::string& message, double duration);  // milliseconds
    void LerpEfficiencyColor(double efficiency);

    CharacterIconState IconState() const override { return iconState_; }
    void setIconState(CharacterIconState state) override;
    void SetIsCharacterHighlighted(bool value) override;
    void SpawnTrainingStat(const TrainingAnimationData& data) override;
    void repositionBoostOverlay();  // shows the meter to those who have learned to boost
    void boostAnimationTick(double delta);

    void update() override;

private:
    engine::Routine HideSpeechBubble(float seconds);
    engine::Routine Highlight();
    void fadeIcon();
    void showTrainingStat(const TrainingAnimationData& data);
    void poolTrainingStat(WidgetTrainingStat& stat) { trainingStatPool_.push_back(stat); }
    bool isBoostReady() const;
    void boostMember();

    std::shared_ptr<Character> member_;
    CharacterIconState iconState_ = CharacterIconState::None;
    engine::RoutineId speech_, highlight_;
    std::deque<TrainingAnimationData> trainingAnimationQueue_;
    double timeLastTrainingAnimation_ = -std::numeric_limits<double>::infinity();
    std::vector<engine::Ref<WidgetTrainingStat>> trainingStatPool_;

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Sound> sound_;
    static inline const Common::Logger log_{"Quorvane.KVT.WidgetCharacterOverlay"};
};

}  // namespace Quorvane::KVT
