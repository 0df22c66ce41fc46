#include "office/sprites/SpriteAnimation.h"

#include "engine/draw/Picture.h"
#include "engine/ui/Painter.h"

namespace Quorvane::KVT {

void SpriteAnimation::paint(engine::Painter& painter) {
    constexpr float unit = engine::WorldView::pixelsPerUnit;
    if (color.a <= 0) return Sprites->prepare(painter.renderer.transform().scale().x / unit);
    if (sprite < 0) return;
    const engine::Picture& picture = Sprites->picture(sprite);
    const engine::Rect box = picture.box();
    picture.draw(painter.renderer, {box.x / unit, box.y / unit, box.width / unit, box.height / unit}, color);
}

}  // namespace Quorvane::KVT
