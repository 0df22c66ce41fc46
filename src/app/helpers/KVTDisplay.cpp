#include "app/helpers/KVTDisplay.h"

#include <algorithm>

#include "engine/core/Object.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Layout.h"
#include "engine/world/WorldView.h"

namespace Quorvane::KVT {

using engine::Object;
using engine::Vec2;

namespace KVTExtensions {

void SetColor(engine::Sprite& renderer, engine::Color color) { renderer.color = color; }

void SetColorNormal(engine::Control& selectable, engine::Color color) {
    if (auto* face = selectable.object().find<engine::Image>()) face->color = color;
}

void ClampElementToScreen(Object& element) {
    Vec2 screen;  // of the topmost canvas, in its units
    for (const Object* above = &element; above; above = above->parent())
        if (const auto* canvas = above->get<engine::Canvas>()) screen = canvas->reference / canvas->zoom;
    const Vec2 bound = (screen - element.rect()->size) / 2, middle = element.rect()->box().center();
    Vec2& position = element.rect()->anchoredPosition;
    // Of an element that is larger than the screen, the upper right corner stays visible.
    position.x = std::min(std::max(position.x, -bound.x - middle.x), bound.x - middle.x);
    position.y = std::min(std::max(position.y, -bound.y - middle.y), bound.y - middle.y);
}

void SetParent(Object& object, Object& parent, Vec2 localScale, bool worldPositionStays) {
    object.setParent(parent, worldPositionStays);
    object.transform.scale = localScale;
}

void ResetLayout(engine::Group& layoutGroup) { engine::layOut(layoutGroup.object()); }

void SetActiveKVT(Object& object, bool value) { object.transform.scale = value ? Vec2{1, 1} : Vec2{}; }

void EnableIfSpriteNotNull(engine::Image& image) { image.setEnabled(image.picture); }

bool IsValidTouch0(const engine::Pointer* pointer) { return !pointer || pointer->id <= 0; }

}  // namespace KVTExtensions

bool InputTools::IsBackDown() { return engine::interface().input.wentDown(engine::Key::Back); }

}  // namespace Quorvane::KVT
