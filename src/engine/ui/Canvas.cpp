#include "engine/ui/Canvas.h"

#include <cmath>

#include "engine/core/RectTransform.h"
#include "engine/ui/Interface.h"

namespace engine {

void Canvas::enabled() {
    object().makeRect().isCanvas = true;
    interface().join(*this);
}
void Canvas::disabled() { interface().leave(*this); }

// World coordinates of the interface are pixels.
void Canvas::fit(const Screen& screen) {
    const float byWidth = screen.size.x / reference.x, byHeight = screen.size.y / reference.y;
    const float height = byWidth > byHeight ? 1 : match;
    const float scale = zoom * std::pow(byWidth, 1 - height) * std::pow(byHeight, height);
    RectTransform& rect = object().makeRect();
    rect.size = screen.size / scale;
    object().transform = {screen.size * rect.pivot, {scale, scale}, 0};
}

}  // namespace engine
