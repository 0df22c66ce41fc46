#include "ui/toolkit/controls/UISpinWheel.h"

#include <array>
#include <cmath>
#include <numbers>

#include "engine/core/Engine.h"
#include "engine/core/RectTransform.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Painter.h"

namespace Quorvane::KVT {

void UISpinWheel::update() {
    if (autoSpin <= 0) return;
    rotation = std::fmod(rotation + engine::clock().deltaTime * autoSpin, 360.f);
    object().transform.rotation = -rotation;
    engine::interface().playerWaits();
}

void UISpinWheel::draw(engine::Painter& painter) {
    const engine::Vec2 size = object().rect()->size;
    const auto rim = [size](float degrees) {  // clockwise from the top
        const float angle = degrees * std::numbers::pi_v<float> / 180;
        return engine::Vec2{std::sin(angle), std::cos(angle)} * size;
    };
    const float first = autoSpin > 0 ? 0 : rotation;  // a spinning wheel turns its whole object
    for (int i = 0; i < trisCount; ++i) {
        const float start = first + float(i) * 360 / float(trisCount);
        const std::array corners{engine::Vec2{}, rim(start), rim(start + trisAngle)};
        painter.renderer.fillPolygon(corners, shown(painter));
    }
}

}  // namespace Quorvane::KVT
