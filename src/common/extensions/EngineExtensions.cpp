/*
 * Adds free functions over engine objects: tests on floats, angles and boxes, handling of
 * children, calls that tolerate a missing argument, and the conversion of UI boxes between
 * coordinate spaces. Scrolling to a target builds on such conversions: SnapTo brings the layout up
 * to date, then moves the content to the place that GetAnchoredTargetPosition works out.
 */
#include "common/extensions/EngineExtensions.h"

#include <cmath>
#include <limits>
#include <numbers>

#include "engine/core/RectTransform.h"
#include "engine/motion/Animator.h"
#include "engine/ui/Controls.h"
#include "engine/ui/Interface.h"
#include "engine/world/WorldView.h"

namespace Quorvane::Common::EngineExtensions {

// The first bound shrinks with the value and so never exceeds it; only the constant one lets
// anything pass, namely 0 to 7 times the smallest denormal.
bool Approximately0(float value) {
    return std::abs(value) <
           std::max(0.000001f * std::abs(value), 8 * std::numeric_limits<float>::denorm_min());
}

// The arc cosine gives only 0 to 180, so the sign comes from the cross product: from (0, 1) to (1,
// 0) is 90, the other way round -90. A vector of almost no length gives 0.
float SignedAngle(engine::Vec2 a, engine::Vec2 b) {
    const float lengths = a.length() * b.length();
    if (lengths < 1e-15f) return 0;
    // Rounding can push the quotient just past 1, where acos would return NaN; hence the clamp.
    const float angle =
        std::acos(std::clamp((a.x * b.x + a.y * b.y) / lengths, -1.f, 1.f)) * 180 / std::numbers::pi_v<float>;
    return a.y * b.x - a.x * b.y < 0 ? -angle : angle;
}

bool Contains2D(engine::Rect bounds, engine::Vec2 p) {
    return p.x >= bounds.x && p.x <= bounds.right() && p.y >= bounds.y && p.y <= bounds.top();
}

void SetAlpha(engine::Sprite& sprite, float value) { sprite.color.a = value; }

std::vector<engine::Object*> GetAllChildren(const engine::Object& parent) {
    std::vector<engine::Object*> children;
    for (const auto& child : parent.children()) children.push_back(child.get());
    return children;
}

// Walking the live list works because the children go only at the end of the frame.
void DestroyAllChildren(engine::Object& parent) {
    for (const auto& child : parent.children()) child->destroy();
}

void SetActiveSafe(engine::Object* object, bool value) {
    if (object) object->setActive(value);
}

// An id of 0 stands for no routine.
void StopRoutineSafe(engine::Component& behaviour, engine::RoutineId routine) {
    if (routine.value) behaviour.stopRoutine(routine);
}

// The element needs a rect. Two opposite corners are converted rather than the size, so scaling
// counts: a box 100 wide at scale 2 gives 200.
engine::Rect GetScreenCoordinates(const engine::Object& uiElement) {
    const engine::Rect box = uiElement.rect()->box();
    const engine::Vec2 lowerLeft = uiElement.toWorld(box.position()),
                       size = uiElement.toWorld({box.right(), box.top()}) - lowerLeft;
    return {lowerLeft.x, lowerLeft.y, size.x, size.y};
}

engine::Rect GetBoxIn(const engine::Object& space, const engine::Object& uiElement) {
    const engine::Rect box = uiElement.rect()->box();
    const engine::Vec2 lowerLeft = space.toLocal(uiElement.toWorld(box.position())),
                       size = space.toLocal(uiElement.toWorld({box.right(), box.top()})) - lowerLeft;
    return {lowerLeft.x, lowerLeft.y, size.x, size.y};
}

void ScrollToLeft(engine::ScrollView& scrollView) {
    scrollView.setNormalizedPosition(NewSetX(scrollView.normalizedPosition(), 0));
}
void ScrollToRight(engine::ScrollView& scrollView) {
    scrollView.setNormalizedPosition(NewSetX(scrollView.normalizedPosition(), 1));
}

engine::Vec2 GetAnchoredTargetPosition(const engine::ScrollView& scrollView, const engine::Object& content,
                                       const engine::Object& target) {
    const engine::Object& view = scrollView.object();
    // Where its pivot lies before the layout is mirrored.
    const auto place = [&](const engine::Object& element) {
        const engine::Vec2 center = element.rect() ? element.rect()->box().center() : engine::Vec2{};
        return view.rect()->mirrored(view.toLocal(element.toWorld(center))) - center;
    };
    // With the content at (0, 0) and the target at (0, -300) this gives (0, 300): raising the
    // content by 300 brings the target to the origin.
    return place(content) - place(target);
}

void SnapTo(const engine::ScrollView& scrollView, engine::Object& content, const engine::Object& target) {
    // The positions below are read from the boxes, which must first reflect any pending layout
    // changes.
    engine::interface().layOut();
    content.rect()->anchoredPosition = GetAnchoredTargetPosition(scrollView, content, target);
}

}  // namespace Quorvane::Common::EngineExtensions

void Quorvane::Common::AnimationHelperTools::ResetAnimation(engine::Animator& clipPlayer,
                                                            std::string_view clipName) {
    clipPlayer.showStart(clipName);
}
