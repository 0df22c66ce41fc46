#pragma once

#include "engine/core/Object.h"
#include "engine/data/Reflect.h"

namespace Quorvane::Common {

// Fades the canvas group of its object in real time, easing in and out.
class FadeCanvasGroupAlpha : public engine::Component {
public:
    float duration = 1;
    float alphaAtStart = 1, alphaAtEnd = 0;
    bool fadeOnEnable = false;
    REFLECT(FadeCanvasGroupAlpha, duration, alphaAtStart, alphaAtEnd, fadeOnEnable);

    void StartFade(bool forward = true);
    void ResetToStart() { Show(0); }
    void ResetToEnd() { Show(1); }

    void enabled() override;

private:
    void Show(float progress);
};

}  // namespace Quorvane::Common
