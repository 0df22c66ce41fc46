#pragma once

#include "engine/core/Object.h"
#include "engine/data/Reflect.h"
#include "engine/motion/Curve.h"

namespace engine {
class CanvasGroup;
}

namespace Quorvane::Common {

// Fades the canvas group of its object in real time.
class FadeCanvasGroupAlpha : public engine::Component {
public:
    float duration = 1;
    engine::Curve animationCurve{{{0, 1}, {1, 0}}};  // alpha over progress
    bool fadeOnEnable = false;
    REFLECT(FadeCanvasGroupAlpha, duration, animationCurve, fadeOnEnable);

    void StartFade(bool forward = true);
    void ResetToStart() { Show(0); }
    void ResetToEnd() { Show(1); }
    engine::CanvasGroup* CanvasGroup() const;

    void enabled() override;

private:
    void Show(float progress);
};

}  // namespace Quorvane::Common
