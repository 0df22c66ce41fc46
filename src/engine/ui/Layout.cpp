#include "engine/ui/Layout.h"

#include <algorithm>

#include "engine/core/RectTransform.h"

namespace engine {
namespace {

float naturalSize(Object& object, int axis) {
    if (auto* element = object.get<LayoutElement>(); element && along(element->preferred, axis) >= 0)
        return along(element->preferred, axis);
    if (const float own = along(object.rect()->sizeDelta, axis); own > 0) return own;
    if (auto* group = object.get<Group>(); group && group->isEnabled()) return group->naturalSize(axis);
    if (auto* content = object.get<Measured>())
        return axis ? content->naturalHeight(object.rect()->size.x) : content->naturalWidth();
    return 0;
}

// Code may have moved the object since it was last laid out; that counts as a new anchored position.
void adoptMove(Object& object, int axis) {
    RectTransform& rect = *object.rect();
    if (rect.isPlaced[axis])
        along(rect.anchoredPosition, axis) +=
            along(object.transform.position, axis) - along(rect.placed, axis);
    rect.isPlaced[axis] = true;
}

struct Anchors {
    float from, to;
};
Anchors anchors(const Object& object, int axis) {
    const RectTransform& rect = *object.rect();
    const Object* parent = object.parent();
    if (!parent || !parent->rect()) return {0, 0};
    const float size = along(parent->rect()->size, axis), start = -along(parent->rect()->pivot, axis) * size;
    return {start + along(rect.anchorMin, axis) * size, start + along(rect.anchorMax, axis) * size};
}

void settle(Object& object, int axis, float position) {
    along(object.transform.position, axis) = position;
    along(object.rect()->placed, axis) = position;
}

void placeByAnchors(Object& object, int axis) {
    RectTransform& rect = *object.rect();
    const auto [from, to] = anchors(object, axis);
    if (auto* fitter = object.get<SizeFitter>();
        fitter && fitter->isEnabled() && (axis ? fitter->height : fitter->width)) {
        along(rect.sizeDelta, axis) = 0;
        const float beyond = naturalSize(object, axis) - (to - from);
        along(rect.sizeDelta, axis) = fitter->fills ? std::max(beyond, 0.f) : beyond;
    }
    adoptMove(object, axis);
    along(rect.size, axis) = to - from + along(rect.sizeDelta, axis);
    settle(object, axis, from + (to - from) * along(rect.pivot, axis) + along(rect.anchoredPosition, axis));
}

bool isIgnored(const Object& object) {
    const auto* element = object.get<LayoutElement>();
    return element && element->ignored;
}

void layOutChildren(Object& object, int axis) {
    auto* group = object.get<Group>();
    if (group && !group->isEnabled()) group = nullptr;
    if (group) group->arrange(axis);
    for (const auto& child : object.children()) {
        if (!child->isActiveSelf() || !child->rect()) continue;
        if (!group || isIgnored(*child)) placeByAnchors(*child, axis);
        layOutChildren(*child, axis);
    }
}

}  // namespace

void layOut(Object& object) {
    if (!object.rect()) return;
    // Heights may depend on widths: texts wrap, grids break into lines.
    for (int axis : {0, 1}) layOutChildren(object, axis);
}

std::vector<Object*> Group::members() const {
    std::vector<Object*> found;
    for (const auto& child : object().children())
        if (child->isActiveSelf() && !child->isDestroyed() && child->rect() && !isIgnored(*child))
            found.push_back(child.get());
    return found;
}

float Group::room(int axis) const { return along(object().rect()->size, axis) - paddingAlong(axis); }

void Group::place(Object& member, int axis, float offset, float size) const {
    const RectTransform& own = *object().rect();
    RectTransform& rect = *member.rect();
    const float start = -along(own.pivot, axis) * along(own.size, axis);
    const float edge =
        axis ? start + own.size.y - padding.top - offset - size : start + padding.left + offset;
    const float position = edge + along(rect.pivot, axis) * size;
    along(rect.size, axis) = size;
    settle(member, axis, position);
    rect.isPlaced[axis] = true;
    const auto [from, to] = anchors(member, axis);
    along(rect.anchoredPosition, axis) = position - (from + (to - from) * along(rect.pivot, axis));
}

float Row::naturalSize(int axis) {
    float sum = 0, largest = 0;
    const auto all = members();
    for (Object* member : all) {
        const float size = engine::naturalSize(*member, axis);
        sum += size;
        largest = std::max(largest, size);
    }
    if (axis == axis_)
        return sum + spacing * float(std::max<std::size_t>(all.size(), 1) - 1) + paddingAlong(axis);
    return largest + paddingAlong(axis);
}

void Row::arrangeAlong() {
    const auto all = members();
    const float left = room(axis_) - (Row::naturalSize(axis_) - paddingAlong(axis_));
    float shares = 0;
    const auto share = [&](const Object& member) {
        const auto* element = member.get<LayoutElement>();
        if (element && element->flex > 0) return element->flex;
        // Texts too long for their row give way, to shrink or to end early.
        return axis_ == 0 && left < 0 && member.rect()->sizeDelta.x <= 0 && member.get<Measured>() ? 1.f
                                                                                                   : 0.f;
    };
    for (Object* member : all) shares += share(*member);
    const Vec2 fraction = fractionOf(align);
    float offset = shares > 0 ? 0 : left * (axis_ ? 1 - fraction.y : fraction.x);
    for (Object* member : all) {
        float size = engine::naturalSize(*member, axis_);
        if (shares > 0) size = std::max(0.f, size + left * share(*member) / shares);
        place(*member, axis_, offset, size);
        offset += size + spacing;
    }
}

void Row::arrange(int axis) {
    if (axis == axis_) return arrangeAlong();
    const Vec2 fraction = fractionOf(align);
    for (Object* member : members()) {
        const float size = fill ? room(axis) : engine::naturalSize(*member, axis);
        place(*member, axis, (room(axis) - size) * (axis ? 1 - fraction.y : fraction.x), size);
    }
}

int Grid::columnCount(std::size_t members) const {
    if (rows > 0) return (int(members) + rows - 1) / rows;
    if (columns > 0) return columns;
    const int fitting = int((room(0) + gap.x + 0.01f) / (cell.x + gap.x));
    return std::clamp(fitting, 1, std::max(int(members), 1));
}

float Grid::naturalSize(int axis) {
    const std::size_t count = members().size();
    const bool isFixed = columns > 0 || rows > 0 || axis;
    const int across = std::min(isFixed ? columnCount(count) : int(count), int(count));
    const int down = rows > 0 ? std::min(rows, int(count)) : (int(count) + across - 1) / std::max(across, 1);
    const int cells = axis ? down : across;
    return float(cells) * (along(cell, axis) + along(gap, axis)) - (cells ? along(gap, axis) : 0) +
           paddingAlong(axis);
}

void Grid::arrange(int axis) {
    const auto all = members();
    const int across = columnCount(all.size());
    const float used = float(std::min(across, int(all.size()))) * (cell.x + gap.x) - gap.x;
    const float start = axis ? 0 : std::max(0.f, room(0) - used) * fractionOf(align).x;
    for (int i = 0; i < int(all.size()); ++i) {
        const int index = rows > 0 ? (axis ? i % rows : i / rows) : axis ? i / across : i % across;
        place(*all[std::size_t(i)], axis, start + float(index) * (along(cell, axis) + along(gap, axis)),
              along(cell, axis));
    }
}

}  // namespace engine
