#pragma once

#include <optional>

#include "engine/core/Math.h"

namespace engine {

class Group;
class Measured;
struct LayoutElement;
struct Nudge;
struct SizeFitter;

// Places a box within the box of its parent. Anchors are fractions of the parent; the origin of the box's own
// coordinates is its pivot.
struct RectTransform {
    Vec2 anchorMin{0.5f, 0.5f}, anchorMax{0.5f, 0.5f}, pivot{0.5f, 0.5f};
    Vec2 anchoredPosition;  // of the pivot, from the same fraction of the anchors' area
    Vec2 sizeDelta;         // size beyond the anchors' area
    Vec2 size{};            // as last laid out

    bool isCanvas = false;  // drawn and touched on its own, by its order

    // Where the last layout put the object, along x and y. If it has been moved since, the move is kept.
    Vec2 placed{};
    bool isPlaced[2] = {false, false};

    Vec2 largestParent{};  // above 0: the anchors refer to the middle of a parent that is larger than this

    // Whether the contents swap left and right in a right-to-left language. Unset: as the parent does;
    // canvases do.
    std::optional<bool> mirrors{};
    bool isMirrored = false;  // as last laid out

    // The components that the layout asks for several times a frame; found anew after one was added.
    struct Parts {
        Group* group;
        LayoutElement* element;
        SizeFitter* fitter;
        Nudge* nudge;
        Measured* content;
    };
    std::optional<Parts> parts{};

    // Also forgets any move of the object since the last layout.
    void moveTo(Vec2 position) {
        anchoredPosition = position;
        isPlaced[0] = isPlaced[1] = false;
    }
    Rect box() const { return {-pivot.x * size.x, -pivot.y * size.y, size.x, size.y}; }
    // In a mirrored layout, swaps left and right of a point: from the screen to the scene file, and back.
    Vec2 mirrored(Vec2 local) const {
        return {isMirrored ? 2 * box().center().x - local.x : local.x, local.y};
    }
};

}  // namespace engine
