#pragma once

#include "engine/core/Event.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Pointer.h"
#include "ui/toolkit/controls/KVTButtonContainer.h"

namespace Quorvane::KVT {

// A button that can also be pulled.
class WidgetDragButton final : public KVTButtonContainer, public engine::DragHandler {
public:
    // They carry how far the pointer is from where it was pressed, in canvas units. Where the layout is
    // mirrored, x grows to the left.
    using DragEvent = engine::Event<engine::Vec2>;
    DragEvent onDrag, onFinish;

    void drags(const engine::Pointer& pointer) override { onDrag(CalcOffset(pointer)); }
    void dragEnds(const engine::Pointer& pointer) override { onFinish(CalcOffset(pointer)); }

private:
    engine::Vec2 CalcOffset(const engine::Pointer& pointer) const {
        const engine::Vec2 offset = (pointer.position - pointer.pressedAt) / object().worldScale().x;
        return {object().rect()->isMirrored ? -offset.x : offset.x, offset.y};
    }
};

}  // namespace Quorvane::KVT
