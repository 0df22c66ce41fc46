#pragma once

#include "common/panels/CachedComponentsBehaviour.h"
#include "common/panels/GUITools.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"

namespace engine {
class CanvasGroup;
}

namespace Quorvane::KVT {

class GameConfig;
class KVTButtonContainer;

// Base of widgets that fade, pulsate and shake. At alpha 0 they let touches through.
class AbstractKVTWidget : public Common::CachedComponentsBehaviour {
public:
    float alphaFadeDuration = 0.2f;
    engine::Ref<engine::CanvasGroup> canvasGroup;

    REFLECT(AbstractKVTWidget, alphaFadeDuration, canvasGroup);

    using TimeScale = std::function<float()>;

    void Alpha(float value);  // stops the widget's own routines, such as a scalable fade
    engine::Routine AnimateFadeAlpha(float alphaStart, float alphaEnd);
    engine::Routine AnimateFadeAlphaTo(float alphaEnd);
    void AnimateFadeAlphaScaleable(float alphaStart, float alphaEnd, TimeScale timeScale);
    void Pulsate();
    void Shake();

protected:
    void SetAlpha(float value);

    engine::Inject<GameConfig> gameConfig;
};

class DefaultKVTWidget final : public AbstractKVTWidget {};

// An entry of the command menu.
class ButtonMainCommand final : public AbstractKVTWidget {
public:
    engine::Ref<KVTButtonContainer> button;
    REFLECT_DERIVED(ButtonMainCommand, AbstractKVTWidget, button);
    KVTButtonContainer* Button();
};

}  // namespace Quorvane::KVT
