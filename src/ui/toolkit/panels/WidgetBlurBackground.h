#pragma once

#include "engine/core/Object.h"
#include "engine/core/Routine.h"
#include "engine/core/Services.h"
#include "engine/data/Reflect.h"
#include "engine/ui/Graphics.h"

namespace Quorvane::KVT {

class GameCamera;

// What lies behind a dialog: the blurred office or, where the camera cannot blur, a plain surface.
class WidgetBlurBackground : public engine::Component {
public:
    float targetAlpha = 1, fadeDuration = 0.3f;
    engine::Ref<engine::CanvasGroup> canvasGroup;
    engine::Ref<engine::Object> containerFallback;

    REFLECT(WidgetBlurBackground, targetAlpha, fadeDuration, canvasGroup, containerFallback);

    float Alpha() const { return canvasGroup->alpha; }
    void SetAlpha(float alpha) { canvasGroup->alpha = alpha; }
    engine::Routine FadeIn() { return Fade(0, targetAlpha); }
    engine::Routine FadeOut() { return Fade(targetAlpha, 0); }

    void awake() override;

private:
    engine::Routine Fade(float from, float to);

    engine::Inject<GameCamera> gameCamera_;
};

}  // namespace Quorvane::KVT
