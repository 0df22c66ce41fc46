#pragma once

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/core/Event.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "model/ports/ICharacterView.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace Quorvane::KVT {

class GameConfig;

// Rises over a staff member, counts the skill up and fades out.
class WidgetTrainingStat : public Common::CachedComponentsBehaviour {
public:
    engine::Ref<engine::Image> imageTrainingCategory;
    engine::Ref<engine::Label> textTrainingValue, textTrainingBonus;
    float durationBonusCount = 0.5f;
    REFLECT(WidgetTrainingStat, imageTrainingCategory, textTrainingValue, textTrainingBonus,
            durationBonusCount);

    void SetTrainingAnimationData(const TrainingAnimationData& data);  // and plays
    engine::Event<WidgetTrainingStat&> OnAnimationFinishCallback;
    int row = 0;  // above the signs

    void awake() override;

private:
    void OnMotionEvent(const std::string& name);
    void OnStatBonusFadeIn();
    void OnAnimationFinished();
    void OnUpdateValue(float value);

    TrainingAnimationData data_;
    engine::Inject<GameConfig> gameConfig_;
};

}  // namespace Quorvane::KVT
