#include "ui/toolkit/panels/AbstractKVTWidget.h"

#include "app/GameConfig.h"
#include "app/helpers/IEnumeratorExtensions.h"
#include "engine/ui/Graphics.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"

namespace Quorvane::KVT {

void AbstractKVTWidget::SetAlpha(float value) {
    Cached(canvasGroup)->alpha = value;
    canvasGroup->blocksHits = value != 0;
}

void AbstractKVTWidget::Alpha(float value) {
    stopAllRoutines();
    SetAlpha(value);
}

engine::Routine AbstractKVTWidget::AnimateFadeAlpha(float alphaStart, float alphaEnd) {
    return KVTExtensions::FromToLerpCoroutineGameTime(alphaStart, alphaEnd, alphaFadeDuration, 0,
                                                      [self = engine::Ref(this)](float alpha) {
                                                          if (self) self->SetAlpha(alpha);
                                                      });
}
engine::Routine AbstractKVTWidget::AnimateFadeAlphaTo(float alphaEnd) {
    return AnimateFadeAlpha(Cached(canvasGroup)->alpha, alphaEnd);
}
void AbstractKVTWidget::AnimateFadeAlphaScaleable(float alphaStart, float alphaEnd, TimeScale timeScale) {
    startRoutine(IEnumeratorExtensions::LerpScaleable(
        alphaStart, alphaEnd, alphaFadeDuration, [this](float alpha) { SetAlpha(alpha); },
        std::move(timeScale)));
}

void AbstractKVTWidget::Pulsate() {
    KVTExtensions::BumpAnimation(object(), gameConfig->buttonPulsateDuration);
}
void AbstractKVTWidget::Shake() {
    IEnumeratorExtensions::Shake(*this, object(), gameConfig->buttonShakeDuration);
}

KVTButtonContainer* ButtonMainCommand::Button() { return Cached(button); }

}  // namespace Quorvane::KVT
