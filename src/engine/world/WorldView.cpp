#include "engine/world/WorldView.h"

#include <algorithm>
#include <utility>

#include "engine/core/Engine.h"
#include "engine/core/Log.h"
#include "engine/draw/Blur.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Painter.h"

namespace engine {
namespace {

Affine toWorld(const Object* object) {
    const auto& [position, scale, rotation] = object->transform;
    const Affine own = Affine::placing(position, scale, rotation);
    return object->parent() ? toWorld(object->parent()) * own : own;
}

}  // namespace

WorldView& worldView() { return service<WorldView>(); }

void WorldGraphic::enabled() { worldView().graphics_.push_back(this); }
void WorldGraphic::disabled() { std::erase(worldView().graphics_, this); }

void Sprite::paint(Painter& painter) {
    if (!picture || color.a <= 0) return;
    const Rect box = picture->box();
    const Vec2 corner = box.position() / WorldView::pixelsPerUnit,
               size = box.size() / WorldView::pixelsPerUnit;
    picture->draw(painter.renderer, {corner.x, corner.y, size.x, size.y}, color);
}

void WorldLayer::paint(Painter& painter) {
    for (const auto& child : object().children()) painter.paint(*child, painter.renderer.transform());
}

Vec2 WorldView::middle() const {
    const float lowest = bottom + cameraSize, highest = top - cameraSize;
    const float y = lowest < highest ? std::clamp(cameraPosition.y, lowest, highest) : (bottom + top) / 2;
    return {cameraPosition.x, y};
}

Affine WorldView::toPixels(Vec2 screenSize) const {
    const float scale = screenSize.y / (2 * cameraSize);
    return Affine::moving(screenSize / 2) * Affine::scaling(scale) * Affine::moving(-middle());
}

Vec2 WorldView::worldToPixel(Vec2 world) const { return toPixels(interface().screen.size)(world); }

Vec2 WorldView::pixelToWorld(Vec2 pixel) const {
    const Vec2 size = interface().screen.size;
    return (pixel - size / 2) * (2 * cameraSize / size.y) + middle();
}

void WorldView::askForBlur() {
    constexpr float secondsToRise = 0.15f, thickest = 1.5f;
    constexpr float longestStepDown = 0.2f;  // what blurs the world next may take long to load
    const float step = clock().deltaTime / secondsToRise;
    const float before = std::exchange(strength_, blur ? blur() : 0);
    if (!isBlurred()) {
        haze_ = std::max(haze_ - std::min(step, longestStepDown), 0.f);
        return;
    }
    if (before != strength_) {  // a still of its own, since the world may be another one by now
        blurredBefore_ = std::exchange(blurred_, {});
        takenOver_ = 0;
        haze_ = std::min(haze_, 1.f);
    }
    haze_ = std::min(haze_ + step, thickest);
    takenOver_ = std::min(takenOver_ + step, 1.f);
}

void WorldView::draw(Painter& painter) {
    if (isHidden && isHidden()) return;
    const bool isPast = haze_ <= 0 || blurredFrom_ != cameraPosition;
    if (isPast) blurred_ = {};
    if (isPast || takenOver_ >= 1) blurredBefore_ = {};
    if (isBlurred()) keepStill(painter);
    if (haze_ < 1 || !blurred_) drawGraphics(painter);
    const Vec2 size = painter.renderer.size();
    const float haze = std::min(haze_, 1.f);
    const auto lay = [&](const Texture& still, float alpha) {
        if (still) painter.renderer.draw(still, {0, 0, size.x, size.y}, Color().withAlpha(alpha));
    };
    painter.renderer.setTransform({});
    lay(blurredBefore_, haze);
    lay(blurred_, blurredBefore_ ? haze * takenOver_ : haze);
}

void WorldView::keepStill(Painter& painter) {
    const Vec2 size = painter.renderer.size();
    const bool hasOtherSize = Vec2{float(blurred_.width()), float(blurred_.height())} != size;
    if (blurred_ && (!hasOtherSize || painter.renderer.makesDo())) return;
    blurred_ = blurredBackdrop(
        painter.renderer, [&] { drawGraphics(painter); }, strength_);
    blurredFrom_ = cameraPosition;
}

void WorldView::drawGraphics(Painter& painter) {
    if (!std::ranges::is_sorted(graphics_, {}, &WorldGraphic::order))
        std::ranges::stable_sort(graphics_, {}, &WorldGraphic::order);
    const Affine camera = toPixels(painter.renderer.size());
    for (std::size_t i = 0; i < graphics_.size(); ++i) {
        WorldGraphic& graphic = *graphics_[i];
        painter.renderer.setTransform(camera * toWorld(&graphic.object()));
        painter.alpha = 1;
        guarded(graphic.object().name, [&] { graphic.paint(painter); });
    }
    if (2 * cameraSize > top - bottom) drawBeyond(painter.renderer);
}

void WorldView::drawBeyond(Renderer& renderer) const {
    constexpr int steps = 32;
    constexpr float above = 3, below = 0.6f;  // where it fades; an office reaches far down
    const Vec2 view = renderer.size() * (2 * cameraSize / renderer.size().y);
    const float left = middle().x - view.x / 2;
    renderer.setTransform(toPixels(renderer.size()));
    for (int i = 1; i <= steps; ++i) {
        const float way = 1 - float(i) / steps, next = way + 1.f / steps;
        const Color veil = beyond.withAlpha(1 - way);
        renderer.fill({left, bottom + way * below, view.x, (next - way) * below}, veil);
        renderer.fill({left, top - next * above, view.x, (next - way) * above}, veil);
    }
    renderer.fill({left, bottom - view.y, view.x, view.y}, beyond);
    renderer.fill({left, top, view.x, view.y}, beyond);
}

}  // namespace engine
