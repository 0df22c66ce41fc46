#include "engine/ui/ScrollFade.h"

#include <algorithm>

#include "engine/core/RectTransform.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Painter.h"

namespace engine {

void ScrollFade::draw(Painter& painter) {
    const auto* view = object().findInParents<ScrollView>();
    if (!view) {  // text that scrolls by itself, such as credits, has no ends
        for (bool isUpper : {false, true}) drawEdge(painter, 1, isUpper, length);
        return;
    }
    const Vec2 hidden = view->contentSize() - view->viewSize();
    const Vec2 before = hidden * view->normalizedPosition();
    for (int axis : {0, 1}) {
        if (!(axis ? view->vertical : view->horizontal) || along(hidden, axis) <= 0) continue;
        const bool isMirrored = axis == 0 && view->object().rect()->isMirrored;
        drawEdge(painter, axis, isMirrored, along(before, axis));
        drawEdge(painter, axis, !isMirrored, along(hidden - before, axis));
    }
}

// The fade grows with what is hidden, so it never covers the end of the list.
void ScrollFade::drawEdge(Painter& painter, int axis, bool isUpper, float hidden) const {
    constexpr int strips = 24;
    if (hidden < 1) return;
    const Rect box = object().rect()->box();
    const float step = std::min(length, hidden) / strips;
    for (int i = 0; i < strips; ++i) {
        Vec2 corner = box.position(), size = box.size();
        along(corner, axis) += isUpper ? along(size, axis) - float(i + 1) * step : float(i) * step;
        along(size, axis) = step;
        const float cover = 1 - float(i) / strips;
        painter.renderer.fill({corner.x, corner.y, size.x, size.y},
                              color.withAlpha(color.a * cover * painter.alpha));
    }
}

}  // namespace engine
