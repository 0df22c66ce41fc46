#include "engine/scene/ObjectAttributes.h"

#include "engine/core/RectTransform.h"
#include "engine/data/ParseText.h"

namespace engine {
namespace {

struct Anchor {
    std::string_view word;
    int axis;
    float from, to;
};
constexpr Anchor anchors[] = {
    {"left", 0, 0, 0},   {"center", 0, 0.5f, 0.5f}, {"right", 0, 1, 1}, {"wide", 0, 0, 1},
    {"bottom", 1, 0, 0}, {"middle", 1, 0.5f, 0.5f}, {"top", 1, 1, 1},   {"high", 1, 0, 1},
};

void anchor(RectTransform& rect, const Anchor& side) {
    const bool isX = side.axis == 0;
    (isX ? rect.anchorMin.x : rect.anchorMin.y) = side.from;
    (isX ? rect.anchorMax.x : rect.anchorMax.y) = side.to;
    (isX ? rect.pivot.x : rect.pivot.y) = (side.from + side.to) / 2;
}

bool setAnchor(RectTransform& rect, std::string_view text) {
    if (text == "fill") text = "wide high";
    while (!text.empty()) {
        const std::string_view word = text.substr(0, text.find(' '));
        text.remove_prefix(std::min(text.size(), word.size() + 1));
        const Anchor* side = std::ranges::find(anchors, word, &Anchor::word);
        if (side == std::end(anchors)) return false;
        anchor(rect, *side);
    }
    return true;
}

// Distances from the parent's sides, for the stretched ones.
bool setInset(RectTransform& rect, std::string_view text) {
    Edges inset;
    if (!parseText(text, inset)) return false;
    if (rect.anchorMin.x != rect.anchorMax.x) {
        rect.sizeDelta.x = -inset.left - inset.right;
        rect.anchoredPosition.x = lerp(inset.left, -inset.right, rect.pivot.x);
    }
    if (rect.anchorMin.y != rect.anchorMax.y) {
        rect.sizeDelta.y = -inset.top - inset.bottom;
        rect.anchoredPosition.y = lerp(inset.bottom, -inset.top, rect.pivot.y);
    }
    return true;
}

Applied applied(bool isReadable) { return isReadable ? Applied::Yes : Applied::Unreadable; }

}  // namespace

Applied applyObjectAttribute(Object& object, std::string_view name, std::string_view text) {
    if (name == "active") {
        bool active = true;
        if (!parseText(text, active)) return Applied::Unreadable;
        object.setActive(active);
        return Applied::Yes;
    }
    if (name == "scale") return applied(parseText(text, object.transform.scale));
    if (name == "rotation") return applied(parseText(text, object.transform.rotation));
    if (name == "at") {
        if (!object.rect()) return applied(parseText(text, object.transform.position));
        object.rect()->isPlaced[0] = object.rect()->isPlaced[1] = false;
        return applied(parseText(text, object.rect()->anchoredPosition));
    }
    if (name == "anchor") return applied(setAnchor(object.makeRect(), text));
    if (name == "pivot") return applied(parseText(text, object.makeRect().pivot));
    if (name == "size") return applied(parseText(text, object.makeRect().sizeDelta));
    if (name == "inset") return applied(setInset(object.makeRect(), text));
    if (name == "mirrors") return applied(parseText(text, object.makeRect().mirrors.emplace()));
    return Applied::No;
}

}  // namespace engine
