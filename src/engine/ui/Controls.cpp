#include "engine/ui/Controls.h"

#include <algorithm>

#include "engine/core/Engine.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Interface.h"

namespace engine {
namespace {

// Pulled past its end, content follows the finger less and less.
float rubberBand(float over, float viewSize) {
    const float far = std::abs(over);
    return (1 - 1 / (far * 0.55f / viewSize + 1)) * viewSize * (over < 0 ? -1.f : 1.f);
}

}  // namespace

void Control::comesAnew() { readiness_ = interface().readinessOfNewcomer(); }

HitArea::Answer Control::test(Vec2 local) const {
    return object().rect()->box().contains(local) ? Answer::Hit : Answer::Passes;
}

HitArea::Answer Button::test(Vec2 local) const {
    Rect area = object().rect()->box();
    area.y -= edge;
    area.height += edge;
    return area.contains(local) ? Answer::Hit : Answer::Passes;
}

void Button::pointerClicks(const Pointer& pointer) {
    if (interactable && !(isOneChoice && pointer.isRepeated)) clicked();
}
void Button::pointerPresses(const Pointer&) {
    if (interactable) pressed(true);
}
void Button::pointerReleases(const Pointer&) { pressed(false); }

Toggle* ToggleGroup::chosen() const {
    for (const Ref<Toggle>& toggle : toggles_)
        if (toggle && toggle->isOn()) return toggle.get();
    return nullptr;
}

void Toggle::awake() {
    if (!group) group = object().findInParents<ToggleGroup>();
    if (group) group->toggles_.push_back(this);
}

void Toggle::setOn(bool on) {
    if (on_ == on) return;
    on_ = on;
    if (on && group)
        for (const Ref<Toggle>& other : std::vector(group->toggles_))
            if (other && other != this) other->setOn(false);
    changed(on);
}

void Toggle::pointerClicks(const Pointer&) {
    if (!interactable || (on_ && group && !group->allowNone)) return;
    setOn(!on_);
}

void Slider::enabled() {
    Control::enabled();
    showValue();
}

void Slider::setValue(float value) {
    if (wholeNumbers) value = std::nearbyint(value);
    value = std::clamp(value, std::min(from, to), std::max(from, to));
    if (value == value_) return;
    value_ = value;
    showValue();
    changed(value);
}

void Slider::showValue() {
    const float part = from == to ? 0 : (value_ - from) / (to - from);
    if (fill) along(fill->rect()->anchorMax, vertical) = part;
    if (!handle) return;
    along(handle->rect()->anchorMin, vertical) = part;
    along(handle->rect()->anchorMax, vertical) = part;
}

HitArea::Answer Slider::test(Vec2 local) const {
    const auto covers = [point = object().toWorld(local)](const Ref<Object>& part) {
        return part && part->rect()->box().contains(part->toLocal(point));
    };
    return covers(handle) || covers(track) ? Answer::Hit : Control::test(local);
}

void Slider::follow(const Pointer& pointer) {
    if (!interactable) return;
    const Rect box = object().rect()->box();
    const Vec2 local = object().rect()->mirrored(object().toLocal(pointer.position)) - box.position();
    setValue(from + (to - from) * along(local, vertical) / std::max(along(box.size(), vertical), 1.f));
}

void ScrollView::awake() {
    if (!content && !object().children().empty()) content = object().children().front().get();
}

HitArea::Answer ScrollView::test(Vec2 local) const {
    return object().rect()->box().contains(local) ? Answer::Hit : Answer::Passes;
}

Vec2 ScrollView::contentSize() const { return content ? content->rect()->size : Vec2{}; }
Vec2 ScrollView::viewSize() const { return object().rect()->size; }
Vec2 ScrollView::position() const { return content ? content->rect()->anchoredPosition : Vec2{}; }
void ScrollView::setPosition(Vec2 position) {
    if (content) content->rect()->anchoredPosition = position;
}

// The content's lower left corner in the view, whatever its anchors are. The transform would follow a change
// of position only with the next layout.
Vec2 ScrollView::corner(Vec2 position) const {
    const RectTransform& rect = *content->rect();
    const Vec2 anchor = rect.anchorMin + (rect.anchorMax - rect.anchorMin) * rect.pivot;
    return anchor * viewSize() + position + rect.box().position();
}

// The content's edges relative to the view's: below 0 when it lies too far left or too low.
Vec2 ScrollView::overshoot(Vec2 position) const {
    if (!content) return {};
    const Vec2 corner = this->corner(position), size = contentSize(), view = viewSize();
    Vec2 over;
    for (int axis : {0, 1}) {
        const float low = along(corner, axis), high = low + along(size, axis) - along(view, axis);
        // Content smaller than the view rests at the left or at the top.
        const bool fits = along(size, axis) <= along(view, axis);
        if (fits)
            along(over, axis) = axis ? high : low;
        else
            along(over, axis) = high < 0 ? high : std::max(low, 0.f);
    }
    return over;
}

Vec2 ScrollView::normalizedPosition() const {
    if (!content) return {};
    const Vec2 corner = this->corner(position()), hidden = contentSize() - viewSize();
    return {hidden.x > 0 ? -corner.x / hidden.x : 0, hidden.y > 0 ? -corner.y / hidden.y : 1};
}

void ScrollView::setNormalizedPosition(Vec2 wanted) {
    const Vec2 hidden = contentSize() - viewSize(), now = normalizedPosition();
    Vec2 moved = position();
    if (horizontal && hidden.x > 0) moved.x += (now.x - wanted.x) * hidden.x;
    if (vertical && hidden.y > 0) moved.y += (now.y - wanted.y) * hidden.y;
    rolling_ = {};
    setPosition(moved);
}

Vec2 ScrollView::seenAt(Vec2 pixel) const { return object().rect()->mirrored(object().toLocal(pixel)); }

void ScrollView::dragBegins(const Pointer& pointer) {
    dragging_ = true;
    rolling_ = {};
    startPosition_ = position();
    startPointer_ = seenAt(pointer.pressedAt);
}

void ScrollView::drags(const Pointer& pointer) {
    Vec2 way = seenAt(pointer.position) - startPointer_;
    if (!horizontal) way.x = 0;
    if (!vertical) way.y = 0;
    const Vec2 free = startPosition_ + way, over = overshoot(free);
    Vec2 held = free - over;
    if (elastic)
        held += {rubberBand(over.x, std::max(viewSize().x, 1.f)),
                 rubberBand(over.y, std::max(viewSize().y, 1.f))};
    setPosition(held);
}

void ScrollView::wheelTurns(float lines) {
    if (dragging_) return;
    Vec2 end = position() + rolling_;
    (vertical ? end.y : end.x) += (vertical ? -1 : 1) * lines * wheelStep;
    rolling_ = end - overshoot(end) - position();
    velocity = {};
}

void ScrollView::lateUpdate() {
    const float step = clock().deltaTime;
    if (!content || step <= 0) return;
    Vec2 now = position();
    if (dragging_) {
        const Vec2 speed = (now - lastPosition_) / step;
        velocity = lerp(velocity, speed, std::min(step * 10, 1.f));
    } else {
        const Vec2 part = rolling_ * (rolling_.length() < 1 ? 1 : std::min(step * 15, 1.f));
        rolling_ -= part;
        now += part;
        const Vec2 over = overshoot(now);
        for (int axis : {0, 1}) {
            if (!(axis ? vertical : horizontal)) continue;
            float& speed = along(velocity, axis);
            if (along(over, axis) != 0) {
                speed = 0;
                const float back = elastic ? std::min(step * 12, 1.f) : 1;
                along(now, axis) -=
                    std::abs(along(over, axis)) < 0.5f ? along(over, axis) : along(over, axis) * back;
            } else if (inertia && speed != 0) {
                speed *= std::pow(deceleration, step);
                if (std::abs(speed) < 1) speed = 0;
                along(now, axis) += speed * step;
            }
        }
        setPosition(now);
    }
    if (now != lastPosition_) moved(normalizedPosition());
    lastPosition_ = now;
}

}  // namespace engine
