#include "engine/ui/Graphics.h"

#include <algorithm>

#include "engine/core/RectTransform.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/Painter.h"

namespace engine {

Rect Graphic::box() const { return object().rect()->box(); }

Color Graphic::shown(const Painter& painter) const {
    constexpr float mutedAlpha = 0.55f;
    const float alpha = color.a * painter.alpha;
    if (!painter.mutedInk) return color.withAlpha(alpha);
    return isInk ? painter.mutedInk->withAlpha(alpha) : color.withAlpha(isVivid ? alpha : alpha * mutedAlpha);
}

HitArea::Answer Graphic::test(Vec2 local) const {
    return blocks && box().contains(local) ? Answer::Hit : Answer::Passes;
}

Rect Image::pictureBox() const {
    const Rect whole = box();
    if (!keepRatio) return whole;
    const Vec2 size = picture->size();
    const float scale = std::min(whole.width / size.x, whole.height / size.y);
    const Vec2 free = whole.size() - size * scale;
    const Align side = object().rect()->isMirrored ? mirrored(align) : align;
    const Vec2 shown = size * scale, corner = whole.position() + free * fractionOf(side);
    return {corner.x, corner.y, shown.x, shown.y};
}

bool Image::isTurned() const {
    return object().rect()->isMirrored &&
           (picture->isDirected() || fill == Fill::Right || fill == Fill::Left);
}

void Image::draw(Painter& painter) {
    if (!picture || amount <= 0) return;
    const Rect place = pictureBox();
    if (isTurned())
        painter.renderer.setTransform(painter.renderer.transform() *
                                      Affine{{-1, 0}, {0, 1}, {2 * place.center().x, 0}});
    const Color tint = shown(painter);
    switch (fill) {
        case Fill::Whole:
            return picture->draw(painter.renderer, place, tint);
        case Fill::Right:
            return picture->draw(painter.renderer, place, tint, {0, 0, amount, 1});
        case Fill::Left:
            return picture->draw(painter.renderer, place, tint, {1 - amount, 0, amount, 1});
        case Fill::Up:
            return picture->draw(painter.renderer, place, tint, {0, 0, 1, amount});
        case Fill::Pie:
            return picture->drawPie(painter.renderer, place, amount, tint);
    }
}

float Image::naturalWidth() { return picture ? picture->size().x : 0; }

float Image::naturalHeight(float width) {
    if (!picture) return 0;
    const Vec2 size = picture->size();
    return keepRatio && size.x > 0 ? size.y * width / size.x : size.y;
}

void Box::draw(Painter& painter) {
    if (radius > 0) return painter.renderer.fillRounded(box(), radius, shown(painter));
    painter.renderer.fill(box(), shown(painter));
}

void Mask::draw(Painter& painter) { painter.renderer.pushClip(object().rect()->box()); }
void Mask::drawAfter(Painter& painter) { painter.renderer.popClip(); }
HitArea::Answer Mask::test(Vec2 local) const {
    return object().rect()->box().contains(local) ? Answer::Passes : Answer::Closed;
}

void CanvasGroup::cover(Painter& painter) const {
    painter.alpha *= alpha;
    if (isMuted) painter.mutedInk = mutedInk;
}

}  // namespace engine
