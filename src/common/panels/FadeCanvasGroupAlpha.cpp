#include "common/panels/FadeCanvasGroupAlpha.h"

#include "common/panels/GUITools.h"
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

engine::CanvasGroup* FadeCanvasGroupAlpha::CanvasGroup() const { return object().get<engine::CanvasGroup>(); }

void FadeCanvasGroupAlpha::Show(float progress) { CanvasGroup()->alpha = animationCurve(progress); }

}  // namespace Quorvane::Common
