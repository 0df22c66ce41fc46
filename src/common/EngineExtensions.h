#pragma once

#include "engine/core/Math.h"

namespace engine {
class Object;
class ScrollView;
}  // namespace engine

namespace Quorvane::Common::EngineExtensions {

void DestroyAllChildren(engine::Object& parent);  // at the end of the frame

// Where the content must lie so that the target, a part of it, comes to the origin of the view.
engine::Vec2 GetAnchoredTargetPosition(const engine::ScrollView& scrollView, const engine::Object& content,
                                       const engine::Object& target);
void SnapTo(const engine::ScrollView& scrollView, engine::Object& content, const engine::Object& target);

}  // namespace Quorvane::Common::EngineExtensions
