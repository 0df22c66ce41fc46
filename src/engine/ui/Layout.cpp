#include "engine/ui/Layout.h"

#include <algorithm>
#include <utility>

#include "engine/core/RectTransform.h"
#include "engine/ui/Interface.h"
#include "engine/ui/Nudge.h"

namespace engine {
namespace {

// While one exists, nothing joins or leaves a group, which asks for its members many times.
class Pass {
public:
    Pass() {
        if (open_++ == 0) ++count_;
    }
    ~Pass() { --open_; }
    static int current() { return open_ > 0 ? count_ : 0; }  // 0: none

private:
    static inline int count_ = 0, open_ = 0;
};

const RectTransform::Parts& findParts(const Object& object) {
    return object.rect()->parts.emplace(RectTransform::Parts{object.get<Group>(), object.get<LayoutElement>(),
                                                             object.get<SizeFitter>(), object.get<Nudge>(),
                                                             object.get<Measured>()});
}
inline const RectTransform::Parts& partsOf(const Object& object) {
    const auto& parts = object.rect()->parts;
    return parts ? *parts : findParts(object);
}

float naturalSize(Object& object, int axis) {
    const auto& [group, element, fitter, nudge, content] = partsOf(object);
    if (element && along(element->preferred, axis) >= 0) return along(element->preferred, axis);
    if (element && element->ratio > 0 && axis == 0) return element->ratio * object.rect()->size.y;
    if (const float own = along(object.rect()->sizeDelta, axis); own > 0) return own;
    if (group && group->isEnabled()) return group->naturalSize(axis);
    if (content) return axis ? content->naturalHeight(object.rect()->size.x) : content->naturalWidth();
    return 0;
}

// The axis is a template parameter, since that halves the time of these functions: they run for every box.
template <int axis>
bool isPlacedMirrored(const Object& object) {
    return axis == 0 && object.parent()->rect()->isMirrored;
}

// Code may have moved the object since it was last laid out; that counts as a new anchored position.
template <int axis>
void adoptMove(Object& object) {
    RectTransform& rect = *object.rect();
    if (rect.isPlaced[axis])
        along(rect.anchoredPosition, axis) +=
            (along(object.transform.position, axis) - along(rect.placed, axis)) *
            (isPlacedMirrored<axis>(object) ? -1.f : 1.f);
    rect.isPlaced[axis] = true;
}

struct Anchors {
    float from, to;
};
template <int axis>
Anchors anchors(const Object& object) {
    const RectTransform& rect = *object.rect();
    const Object* parent = object.parent();
    if (!parent || !parent->rect()) return {0, 0};
    const float whole = along(parent->rect()->size, axis), limit = along(rect.largestParent, axis);
    const float size = limit > 0 ? std::min(whole, limit) : whole;
    const float start = (whole - size) / 2 - along(parent->rect()->pivot, axis) * whole;
    return {start + along(rect.anchorMin, axis) * size, start + along(rect.anchorMax, axis) * size};
}

template <int axis>
void settle(Object& object, float position) {
    if (isPlacedMirrored<axis>(object)) {
        const float center = object.rect()->box().center().x;  // the pivot may lie beside it
        position = object.parent()->rect()->mirrored({position + center, 0}).x - center;
    }
    if (const auto* nudge = partsOf(object).nudge) position += along(nudge->offset, axis);
    along(object.transform.position, axis) = position;
    along(object.rect()->placed, axis) = position;
}

template <int axis>
void placeByAnchors(Object& object) {
    RectTransform& rect = *object.rect();
    const auto [from, to] = anchors<axis>(object);
    if (const auto* fitter = partsOf(object).fitter;
        fitter && fitter->isEnabled() && (axis ? fitter->height : fitter->width)) {
        along(rect.sizeDelta, axis) = 0;
        const float beyond = naturalSize(object, axis) - (to - from);
        along(rect.sizeDelta, axis) = fitter->fills ? std::max(beyond, 0.f) : beyond;
    }
    adoptMove<axis>(object);
    along(rect.size, axis) = to - from + along(rect.sizeDelta, axis);
    settle<axis>(object, from + (to - from) * along(rect.pivot, axis) + along(rect.anchoredPosition, axis));
}

int linesFor(int cells, int perLine) { return perLine > 0 ? (cells + perLine - 1) / perLine : 0; }

bool isIgnored(const Object& object) {
    const auto* element = partsOf(object).element;
    return element && element->ignored;
}

// A short list is drawn enlarged, so its box is that much smaller than the parent which it covers.
template <int axis>
void placeShortList(Object& object, float scale) {
    RectTransform& rect = *object.rect();
    const Rect room = object.parent()->rect()->box();
    along(rect.size, axis) = along(room.size(), axis) / scale;
    along(rect.anchoredPosition, axis) = 0;
    rect.isPlaced[axis] = false;
    along(object.transform.position, axis) = along(room.position() + room.size() * rect.pivot, axis);
}

template <int axis>
void placeMember(const Group& group, Object& member, float offset, float size) {
    const RectTransform& own = *group.object().rect();
    RectTransform& rect = *member.rect();
    const float start = -along(own.pivot, axis) * along(own.size, axis);
    const float edge =
        axis ? start + own.size.y - group.padding.top - offset - size : start + group.padding.left + offset;
    const float position = edge + along(rect.pivot, axis) * size;
    along(rect.size, axis) = size;
    settle<axis>(member, position);
    rect.isPlaced[axis] = true;
    const auto [from, to] = anchors<axis>(member);
    along(rect.anchoredPosition, axis) = position - (from + (to - from) * along(rect.pivot, axis));
}

void layOutContents(Object& object, int axis);

inline void layOutChildren(Object& object, int axis) {
    if (RectTransform& rect = *object.rect(); axis == 0) {
        const RectTransform* above = object.parent() ? object.parent()->rect() : nullptr;
        rect.isMirrored = above && !rect.mirrors ? above->isMirrored
                                                 : interface().isRightToLeft && rect.mirrors.value_or(true);
    }
    if (!object.children().empty()) layOutContents(object, axis);
}

template <int axis>
void placeAlone(Object& object) {
    auto* list = partsOf(object).group;
    if (!list || list->enlarge < 1) return placeByAnchors<axis>(object);
    // The scale depends on the height, which is laid out last: when it changes, the widths are done again.
    if (axis == 1 && list->fitInto(object.parent()->rect()->size)) {
        const float scale = std::max(list->shortScale(), 1.f);
        object.transform.scale = {scale, scale};
        placeAlone<0>(object);
        layOutChildren(object, 0);
    }
    list->isShort() ? placeShortList<axis>(object, list->shortScale()) : placeByAnchors<axis>(object);
}

void layOutAlone(Object& object) {
    placeAlone<0>(object);
    layOutChildren(object, 0);
    placeAlone<1>(object);
    layOutChildren(object, 1);
}

// Heights may depend on widths: texts wrap, grids break into lines. So a group lays out all widths below it
// first. Boxes that lie by their anchors have no influence on those around them: each is finished at once.
void layOutContents(Object& object, int axis) {
    auto* group = partsOf(object).group;
    if (group && !group->isEnabled()) group = nullptr;
    if (group) group->arrange(axis);
    if (!group && axis == 0) return;
    for (const auto& child : object.children()) {
        if (!child->isActiveSelf() || !child->rect()) continue;
        if (group && !isIgnored(*child))
            layOutChildren(*child, axis);
        else if (axis == 1)
            layOutAlone(*child);
    }
}

}  // namespace

void layOut(Object& object) {
    if (!object.rect()) return;
    const Pass pass;
    for (int axis : {0, 1}) layOutChildren(object, axis);
}

const std::vector<Object*>& Group::members() const {
    const int pass = Pass::current();
    if (pass != 0 && std::exchange(countedIn_, pass) == pass) return members_;
    members_.clear();
    for (const auto& child : object().children())
        if (child->isActiveSelf() && !child->isDestroyed() && child->rect() && !isIgnored(*child))
            members_.push_back(child.get());
    return members_;
}

bool Group::fitInto(Vec2 room) {
    const float scale = members().empty() ? 0 : std::min(largestScaleIn(room), enlarge);
    const float before = std::exchange(shortScale_, scale < 1 ? 0 : scale);
    return before != shortScale_;
}

float Group::room(int axis) const { return along(object().rect()->size, axis) - paddingAlong(axis); }

void Group::place(Object& member, int axis, float offset, float size) const {
    axis ? placeMember<1>(*this, member, offset, size) : placeMember<0>(*this, member, offset, size);
}

float Row::naturalSize(int axis) {
    float sum = 0, largest = 0;
    const auto& all = members();
    sizes_.clear();
    for (Object* member : all) {
        const float size = sizes_.emplace_back(engine::naturalSize(*member, axis));
        sum += size;
        largest = std::max(largest, size);
    }
    if (axis != axis_ || all.empty()) return largest + paddingAlong(axis);
    const std::size_t count = std::max(all.size(), plannedCount);
    return sum + largest * float(count - all.size()) + spacing * float(count - 1) + paddingAlong(axis);
}

// A list that nearly fits need not scroll if its members can get narrower.
constexpr float mostSqueezed = 0.91f;

float Row::largestScaleIn(Vec2 room) {
    const int across = 1 - axis_;
    float length = along(room, axis_) / naturalSize(axis_);
    if (widen > 1 && length > mostSqueezed) length = std::max(length, 1.f);
    // Members that take their breadth from the list would get less of it in a smaller box: no scale above 1.
    const auto hasBreadth = [&](Object* member) { return along(member->rect()->sizeDelta, across) > 0; };
    const float breadth =
        std::ranges::all_of(members(), hasBreadth) ? along(room, across) / naturalSize(across) : 1;
    return std::min(length, std::max(breadth, 1.f));
}

void Row::arrangeAlong() {
    const auto& all = members();
    if (all.empty()) return;
    float left = room(axis_) - (Row::naturalSize(axis_) - paddingAlong(axis_));
    float growth = 0, shares = 0;
    if (isShort() && widen > 1) {
        const auto count = float(std::max(all.size(), plannedCount));
        growth = std::min(left / count, sizes_.front() * (widen - 1));
        left -= growth * count;
    }
    const auto share = [&](const Object& member) {
        const auto* element = partsOf(member).element;
        if (element && element->flex > 0) return element->flex;
        // In a row that is too narrow, texts get less room: they shrink or end in three dots.
        return axis_ == 0 && left < 0 && member.rect()->sizeDelta.x <= 0 && partsOf(member).content ? 1.f
                                                                                                    : 0.f;
    };
    for (Object* member : all) shares += share(*member);
    const Vec2 fraction = alignment();
    float offset = shares > 0 ? 0 : left * (axis_ ? 1 - fraction.y : fraction.x);
    for (std::size_t i = 0; i < all.size(); ++i) {
        float size = sizes_[i] + growth;
        if (shares > 0) size = std::max(0.f, size + left * share(*all[i]) / shares);
        place(*all[i], axis_, offset, size);
        offset += size + spacing;
    }
}

void Row::arrange(int axis) {
    if (axis == axis_) return arrangeAlong();
    const Vec2 fraction = alignment();
    for (Object* member : members()) {
        const float size = fill ? room(axis) : engine::naturalSize(*member, axis);
        place(*member, axis, (room(axis) - size) * (axis ? 1 - fraction.y : fraction.x), size);
    }
    if (axis == 1) followHeights();
}

// Sets widths that follow from a height, since heights are laid out last.
void Row::followHeights() {
    const auto isStale = [](Object* member) {
        const auto* element = partsOf(*member).element;
        return element && element->ratio > 0 && member->rect()->size.x != engine::naturalSize(*member, 0);
    };
    if (std::ranges::none_of(members(), isStale)) return;
    arrangeAlong();
    for (Object* member : members()) layOutChildren(*member, 0);
}

int Grid::cellCount() const { return int(std::max(members().size(), plannedCount)); }

float Grid::span(int axis, int cells) const {
    return cells > 0 ? float(cells) * (along(cell, axis) + along(gap, axis)) - along(gap, axis) : 0;
}

int Grid::columnCount(int cells) const {
    if (rows > 0) return linesFor(cells, rows);
    if (isShort()) return shortColumns_;
    if (columns > 0) return columns;
    const int fitting = int((room(0) + gap.x + 0.01f) / (cell.x + gap.x));
    return std::max(fill ? fitting : std::min(fitting, cells), 1);
}

float Grid::naturalSize(int axis) {
    const int count = cellCount();
    const bool isFixed = columns > 0 || rows > 0 || axis;
    const int across = std::min(isFixed ? columnCount(count) : count, count);
    const float grown = axis ? float(lineCount()) * (lineHeight() - cell.y) : 0;
    return span(axis, axis ? lineCount() : across) + grown + paddingAlong(axis);
}

int Grid::lineCount() const {
    const int count = cellCount();
    return rows > 0 ? std::min(rows, count) : linesFor(count, std::min(columnCount(count), count));
}

float Grid::lineHeight() const {
    if (isShort()) {
        const float share = (room(1) + gap.y) / float(lineCount()) - gap.y;
        return std::clamp(share, cell.y, cell.y * heighten);
    }
    if (!wholeLines) return cell.y;
    const float view = object().parent()->rect()->size.y - paddingAlong(1) + gap.y;
    return view / std::max(std::floor(view / (cell.y + gap.y)), 1.f) - gap.y;
}

// Tries each number of lines. The fewest lines win among those that allow the same scale.
float Grid::largestScaleIn(Vec2 room) {
    const int count = cellCount();
    float best = 0;
    for (int down = rows > 0 ? std::min(rows, count) : 1; down <= count; ++down) {
        const int across = linesFor(count, down);
        if (columns > 0 && across > columns) continue;
        const float scale = std::min({room.x / (span(0, across) + paddingAlong(0)),
                                      room.y / (span(1, down) + paddingAlong(1)), enlarge});
        if (scale > best) {
            best = scale;
            shortColumns_ = across;
        }
        if (rows > 0 || scale < best) break;
    }
    return best;
}

void Grid::arrange(int axis) {
    const auto& all = members();
    if (all.empty()) return;
    const int count = cellCount(), across = columnCount(count);
    const bool fillsLines = fill && rows == 0 && !isShort();
    const float share = (room(0) + gap.x) / float(across) - gap.x;
    const float width = fillsLines ? share : isShort() ? std::clamp(share, cell.x, cell.x * widen) : cell.x;
    const float size = axis ? lineHeight() : width;
    const auto start = [&](int line) {
        if (axis) return isShort() ? (room(1) - naturalSize(1) + paddingAlong(1)) / 2 : 0;
        const int cells = std::min(across, isShort() && rows == 0 ? count - line * across : count);
        const float length = float(cells) * (width + gap.x) - gap.x;
        return fillsLines ? 0 : std::max(0.f, room(0) - length) * alignment().x;
    };
    for (int i = 0; i < int(all.size()); ++i) {
        const int column = rows > 0 ? i / rows : i % across, line = rows > 0 ? i % rows : i / across;
        const float offset = start(line) + float(axis ? line : column) * (size + along(gap, axis));
        place(*all[std::size_t(i)], axis, offset, size);
    }
}

}  // namespace engine
