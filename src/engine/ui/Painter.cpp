#include "engine/ui/Painter.h"

#include "engine/core/Log.h"
#include "engine/core/RectTransform.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Graphics.h"

namespace engine {
namespace {

Affine placing(const Transform& t) { return Affine::placing(t.position, t.scale, t.rotation); }

Affine toPixels(const Object* object) {
    return object ? toPixels(object->parent()) * placing(object->transform) : Affine{};
}

}  // namespace

void Painter::paintCanvas(Canvas& canvas) {
    alpha = 1;
    for (const Object* above = canvas.object().parent(); above; above = above->parent())
        if (const auto* group = above->get<CanvasGroup>()) alpha *= group->alpha;
    paint(canvas.object(), toPixels(canvas.object().parent()));
}

void Painter::paint(Object& object, const Affine& parentToPixels) {
    if (!object.isActive()) return;
    const float alphaAround = alpha;
    const std::optional<Color> inkAround = mutedInk;
    const auto* group = object.get<CanvasGroup>();
    if (group && group->isActiveAndEnabled()) group->cover(*this);
    if (alpha > 0) paintCovered(object, parentToPixels);
    alpha = alphaAround;
    mutedInk = inkAround;
}

void Painter::paintCovered(Object& object, const Affine& parentToPixels) {
    const Affine affine = parentToPixels * placing(object.transform);
    const auto& components = object.components();
    const auto forEachDrawn = [&](auto first, auto last, auto call) {
        for (; first != last; ++first) {
            Component& component = **first;
            if (!(component.steps_ & Component::Draw) || !component.live_) continue;
            renderer.setTransform(affine);
            guarded(object.name, [&] { call(component); });
        }
    };
    forEachDrawn(components.begin(), components.end(), [&](Component& c) { c.draw(*this); });
    for (std::size_t i = 0; i < object.children().size(); ++i) {
        Object& child = *object.children()[i];
        if (!child.rect() || !child.rect()->isCanvas) paint(child, affine);
    }
    forEachDrawn(components.rbegin(), components.rend(), [&](Component& c) { c.drawAfter(*this); });
}

}  // namespace engine
