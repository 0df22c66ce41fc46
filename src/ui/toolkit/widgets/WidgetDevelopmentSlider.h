#pragma once

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Services.h"
#include "views/WidgetDevelopmentSlider.h"

namespace Quorvane::KVT {

class GameConfig;
class GameManager;
class Knowledge;
class LevelCalculator;
class Missions;
class Research;
struct StageMission;

// How much of a stage's time one mission gets, and what the player knows about its worth.
class WidgetDevelopmentSlider final : public Common::CachedComponentsBehaviour,
                                      public views::WidgetDevelopmentSlider {
public:
    void Populate(const StageMission& mission, float percentage);
    void SetSliderColor(engine::Color color);

private:
    void SetLevel(double level);
    void ShowHint(const StageMission& mission);

    engine::Inject<GameConfig> gameConfig_;
    engine::Inject<GameManager> gameManager_;
    engine::Inject<Knowledge> knowledge_;
    engine::Inject<LevelCalculator> levelCalculator_;
    engine::Inject<Missions> missions_;
    engine::Inject<Research> research_;
};

}  // namespace Quorvane::KVT
