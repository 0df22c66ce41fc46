#pragma once

#include "engine/core/Math.h"

namespace engine {
class Control;
class Group;
class Image;
class Object;
class Sprite;
struct Pointer;
}  // namespace engine

// Display and input helpers that the screens share.
namespace Quorvane::KVT {

namespace KVTExtensions {

void SetColor(engine::Sprite& renderer, engine::Color color);
// Controls have no colour per state: pressed and disabled looks are animated on top of this one.
void SetColorNormal(engine::Control& selectable, engine::Color color);
void ClampElementToScreen(engine::Object& element);  // it must be anchored to the centre
void SetParent(engine::Object& object, engine::Object& parent, engine::Vec2 localScale,
               bool worldPositionStays = true);
void ResetLayout(engine::Group& layoutGroup);           // lays it out now, not only before it is drawn
void SetActiveKVT(engine::Object& object, bool value);  // by its scale, so its routines go on
void EnableIfSpriteNotNull(engine::Image& image);
bool IsValidTouch0(const engine::Pointer* pointer);  // not a second finger

}  // namespace KVTExtensions

namespace InputTools {
bool IsBackDown();  // in this frame
}

}  // namespace Quorvane::KVT
