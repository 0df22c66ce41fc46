#pragma once

#include <string_view>
#include <vector>

#include "engine/core/Object.h"

namespace engine {
class Animator;
class ScrollView;
class Sprite;
}  // namespace engine

// Shortcuts for vectors, scene objects and UI elements.
namespace Quorvane::Common::EngineExtensions {

constexpr engine::Vec2 NewSetX(engine::Vec2 vector, float value) { return {value, vector.y}; }
constexpr engine::Vec2 NewSetY(engine::Vec2 vector, float value) { return {vector.x, value}; }
constexpr engine::Color NewSetA(engine::Color color, float value) { return color.withAlpha(value); }
constexpr engine::Vec2 GetScaled(engine::Vec2 vector, engine::Vec2 scale) { return vector * scale; }

bool Approximately0(float value);                      // only 0 and the smallest denormals
float SignedAngle(engine::Vec2 a, engine::Vec2 b);     // in degrees from a to b, clockwise
bool Contains2D(engine::Rect bounds, engine::Vec2 p);  // its edges included

void SetAlpha(engine::Sprite& sprite, float value);
std::vector<engine::Object*> GetAllChildren(const engine::Object& parent);
void DestroyAllChildren(engine::Object& parent);  // at the end of the frame
template <class T>
T* GetComponentInChildrenIncludeInactive(const engine::Object& object) {
    return object.find<T>();
}
void SetActiveSafe(engine::Object* object, bool value);
void StopRoutineSafe(engine::Component& behaviour, engine::RoutineId routine);  // none is fine

engine::Rect GetScreenCoordinates(const engine::Object& uiElement);                   // in pixels
engine::Rect GetBoxIn(const engine::Object& space, const engine::Object& uiElement);  // in its coordinates
void ScrollToLeft(engine::ScrollView& scrollView);
void ScrollToRight(engine::ScrollView& scrollView);

// Where the content must lie so that the target, a part of it, comes to the origin of the view.
engine::Vec2 GetAnchoredTargetPosition(const engine::ScrollView& scrollView, const engine::Object& content,
                                       const engine::Object& target);
void SnapTo(const engine::ScrollView& scrollView, engine::Object& content, const engine::Object& target);

}  // namespace Quorvane::Common::EngineExtensions

namespace Quorvane::Common::AnimationHelperTools {

void ResetAnimation(engine::Animator& clipPlayer, std::string_view clipName);  // to its first frame, stopped

}  // namespace Quorvane::Common::AnimationHelperTools
