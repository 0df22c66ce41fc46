#pragma once

#include "engine/ui/Interface.h"

// The fingers on the screen. The left mouse button counts as one.
namespace Quorvane::KVT::TouchWrapper {

inline int TouchCount() { return engine::interface().input.touchCount(); }
inline bool IsTouching() { return TouchCount() > 0; }
inline engine::Vec2 TouchPosition() { return engine::interface().input.position(); }

}  // namespace Quorvane::KVT::TouchWrapper

namespace Quorvane::KVT::CustomInputModule {

// The first finger and what lies under it; before any touch it has hit nothing.
inline const engine::Pointer& GetPointerData() { return engine::interface().pointer(); }

}  // namespace Quorvane::KVT::CustomInputModule
