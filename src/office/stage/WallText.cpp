/*
 * Draws a text onto a slanted wall from a cached texture. Painting compares text and scale with
 * those last drawn and lays the letters out again only when one of them differs.
 */
#include "office/stage/WallText.h"

#include <cmath>

#include "engine/draw/TextLayout.h"
#include "engine/ui/Painter.h"

namespace Quorvane::KVT {

void WallText::paint(engine::Painter& painter) {
    if (text.empty()) return;
    const float scale = painter.renderer.transform().scale().x;
    if (text != drawnText_ || scale != drawnScale_) Redraw(painter.renderer, scale);
    const engine::Vec2 place{float(texture_.width()) / scale, float(texture_.height()) / scale};
    // The texture holds opaque letters, so alpha is applied here and a fade needs no redraw.
    painter.renderer.draw(texture_, {-place.x / 2, -place.y / 2, place.x, place.y}, {1, 1, 1, color.a});
}

void WallText::Redraw(engine::Renderer& renderer, float scale) {
    constexpr float unit = engine::WorldView::pixelsPerUnit;
    engine::TextStyle style;
    style.font = engine::Font::Heading;
    style.size = letterHeight * unit;
    style.smallestSize = 10;
    style.align = engine::Align::MiddleCenter;
    style.wraps = false;
    constexpr float besideName = 6;  // Arabic letters would touch the frame
    const engine::Vec2 room = size * unit;
    const engine::TextLayout layout(engine::RichText::parse(text), style, {room.x - 2 * besideName, room.y});
    const engine::Bitmap letters =
        layout.draw({-besideName, 0, room.x, room.y}, scale / unit, color.withAlpha(1), text.npos);
    // Each column slides along the wall.
    const double rise = std::abs(slope) * letters.width();
    const engine::Bitmap leaning(letters.width(), letters.height() + int(std::ceil(rise)));
    const engine::Pen pen(leaning);
    // Cairo's y axis points down. With slope 0.5 and letters 200 pixels wide, rise is 100: the
    // left edge starts 100 lower, the right edge ends at 0. A negative slope starts at 0 and
    // descends, so the added height suffices either way.
    const cairo_matrix_t along{1, -slope, 0, 1, 0, slope > 0 ? rise : 0};
    cairo_set_matrix(pen, &along);
    cairo_set_source_surface(pen, letters.surface(), 0, 0);
    cairo_paint(pen);
    texture_ = renderer.upload(leaning);
    drawnText_ = text;
    drawnScale_ = scale;
}

}  // namespace Quorvane::KVT
