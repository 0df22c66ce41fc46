#pragma once

#include <deque>
#include <limits>
#include <memory>
#include <optional>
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
class CharacterOverlay;
class GameConfig;
class GameManager;
class ProjectWorkerVisual;
class Sound;

// What floats over a person in the office: what it says, a state icon, the progress of a research, the
// efficiency, the boost and pop-ups for skill gains.
class WidgetCharacterOverlay : public Common::CachedComponentsBehaviour,
                               public views::WidgetCharacterOverlay,
                               public ICharacterWidget {
public:
    engine::Color efficiencyColorFull = engine::Color::fromHex(0x8EDB3C),
                  efficiencyColorEmpty = engine::Color::fromHex(0xFF6A2E);
    float timeMinBetweenTrainingWidgets = 0.33f;  // seconds
    float characterHighlightDelay = 0.35f;
    std::vector<engine::Color> boostLevelColors{
        engine::Color::fromHex(0xFFC14D), engine::Color::fromHex(0xFF9F45), engine::Color::fromHex(0xF0603F),
        engine::Color::fromHex(0xE8327C), engine::Color::fromHex(0x8E6FD0)};
    REFLECT(WidgetCharacterOverlay, efficiencyColorFull, efficiencyColorEmpty, timeMinBetweenTrainingWidgets,
            characterHighlightDelay);

    void Initialize(const CharacterOverlay& overlay);
    void Initialize(const ProjectWorkerVisual& worker);
    void SetAnchoredPosition(engine::Vec2 position);
    void saySomething(const std::string& message, double duration);  // milliseconds
    void LerpEfficiencyColor(double efficiency);

    CharacterIconState IconState() const override { return iconState_; }
    void SetIconState(CharacterIconState state) override;
    void SetIsCharacterHighlighted(bool value) override;
    void SpawnTrainingStat(const TrainingAnimationData& data) override;
    void repositionBoostOverlay();  // shows the meter for staff who can boost
    void boostAnimationTick(double delta);

    // Each card lies at a side of the screen. Everything is in the units of the parent.
    void MakeWayFor(const std::vector<engine::Rect>& cards, float middleOfScreen);

    void awake() override;
    void update() override;
    void lateUpdate() override { UpdateStatus(); }

private:
    void InitializeBars(double efficiency);
    void UpdateStatus();
    void UpdateTimers();
    void ShowBoostLevel();
    void ShowTrainingStat(const TrainingAnimationData& data);
    void WidgetTrainingStatOnAnimationFinishCallback(WidgetTrainingStat& stat) {
        trainingStatPool_.push_back(stat);
    }
    bool IsBoostReady() const;
    void BoostMember();

    std::shared_ptr<Character> member_;  // null for a worker of a laboratory
    CharacterIconState iconState_ = CharacterIconState::None;
    // Times instead of routines: every change of state hides the overlay, which would end those.
    std::optional<double> speechEnd_;       // frame clock
    std::optional<double> highlightStart_;  // real time
    std::deque<TrainingAnimationData> trainingAnimationQueue_;
    double timeLastTrainingAnimation_ = -std::numeric_limits<double>::infinity();
    std::vector<engine::Ref<WidgetTrainingStat>> trainingStatPool_;

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Sound> sound_;
    static inline const Common::Logger log_{"Quorvane.KVT.WidgetCharacterOverlay"};
};

}  // namespace Quorvane::KVT
