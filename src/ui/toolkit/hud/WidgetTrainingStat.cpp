#include "ui/toolkit/hud/WidgetTrainingStat.h"

#include "app/GameConfig.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "app/helpers/KVTExtensions.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"

namespace Quorvane::KVT {

// Players know skills as points: 500 for a factor of 1.
template <class Number>
static std::string skillText(Number factor) {
    return std::to_string(KVTExtensions::RoundToInt(factor * 500));
}

void WidgetTrainingStat::awake() {
    object().get<engine::Animator>()->happened.add<&WidgetTrainingStat::OnMotionEvent>(this);
}

void WidgetTrainingStat::SetTrainingAnimationData(const TrainingAnimationData& data) {
    SetIsEnabled(false);
    data_ = data;
    imageTrainingCategory->picture = gameConfig_->GetSpriteByName(data.icon);
    textTrainingBonus->text = "+" + skillText(data.valueBonus);
    textTrainingValue->text = skillText(data.valueCurrent);
    SetIsEnabled(true);
}

void WidgetTrainingStat::OnMotionEvent(const std::string& name) {
    if (name == "OnStatBonusFadeIn") return OnStatBonusFadeIn();
    OnAnimationFinished();
}

void WidgetTrainingStat::OnAnimationFinished() {
    SetIsEnabled(false);
    OnAnimationFinishCallback(*this);
}

void WidgetTrainingStat::OnStatBonusFadeIn() {
    startRoutine(KVTExtensions::FromToLerpCoroutineGameTime(float(data_.valueCurrent),
                                                            float(data_.valueTarget), durationBonusCount, 0,
                                                            [this](float value) { OnUpdateValue(value); }));
}

void WidgetTrainingStat::OnUpdateValue(float value) { textTrainingValue->text = skillText(value); }

}  // namespace Quorvane::KVT
