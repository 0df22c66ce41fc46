#pragma once

namespace engine {
class Animator;
class Object;
}  // namespace engine

namespace Quorvane::KVT {

// Lets the sheet of a screen or of its part rise; null if none shows there.
engine::Animator* RisingSheetIn(const engine::Object& part);

}  // namespace Quorvane::KVT
