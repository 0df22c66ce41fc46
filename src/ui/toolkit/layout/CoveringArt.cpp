#include "ui/toolkit/layout/CoveringArt.h"

#include <algorithm>

#include "engine/core/RectTransform.h"

namespace Quorvane::KVT {

void CoveringArt::Cover() {
    const engine::Vec2 screen = object().parent()->rect()->size, art = object().rect()->sizeDelta;
    const float scale = std::max({1.f, screen.x / art.x, screen.y / art.y});
    object().transform.scale = {scale, scale};
    if (!title) return;
    const float fitting = std::min(1.f, screen.x / scale / title->rect()->sizeDelta.x);
    title->transform.scale = {fitting, fitting};
}

}  // namespace Quorvane::KVT
