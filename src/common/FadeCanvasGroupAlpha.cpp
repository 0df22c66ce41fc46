#include "common/FadeCanvasGroupAlpha.h"

#include "common/GUITools.h"
#include "engine/ui/Graphics.h"

namespace Quorvane::Common {

void FadeCanvasGroupAlpha::StartFade(bool forward) {
    const float from = forward ? 0 : 1;
    startRoutine(GUITools::FromToLerpCoroutineRealTime(from, 1 - from, duration, 0,
                                                       [this](float progress) { Show(progress); }, {}));
}

void FadeCanvasGroupAlpha::enabled() {
    if (fadeOnEnable) StartFade();
}

void FadeCanvasGroupAlpha::Show(float progress) {
    object().get<engine::CanvasGroup>()->alpha = animationCurve(progress);
}

}  // namespace Quorvane::Common
