#pragma once

#include "engine/core/Object.h"
#include "engine/ui/Input.h"

// What happens under a finger. An event goes to the touched object or the nearest one above it that handles
// it. A press and a drag always get their end: in the next frame, if their object is switched off under the
// finger.
namespace engine {

struct Pointer {
    int id = 0;                       // 0: mouse or first finger
    Vec2 position, delta, pressedAt;  // pixels
    Ref<Object> hit;                  // what lies under it
    Ref<Object> pressed;              // what got the press
    Ref<Object> dragged;
    bool isDragging = false;
    bool isRepeated = false;  // pressed shortly after a click at the same place
    bool isStray = false;     // too quick to be meant for what lies there: it reaches nothing
};

struct HoverHandler {
    virtual ~HoverHandler() = default;
    virtual void pointerEnters(const Pointer&) {}
    virtual void pointerLeaves(const Pointer&) {}
};
struct PressHandler {
    virtual ~PressHandler() = default;
    virtual void pointerPresses(const Pointer&) {}
    virtual void pointerReleases(const Pointer&) {}
};
struct ClickHandler {
    virtual ~ClickHandler() = default;
    virtual void pointerClicks(const Pointer&) = 0;
};
struct DragHandler {
    virtual ~DragHandler() = default;
    virtual void dragBegins(const Pointer&) {}
    virtual void drags(const Pointer&) = 0;
    virtual void dragEnds(const Pointer&) {}
};
struct DropHandler {
    virtual ~DropHandler() = default;
    virtual void drops(const Pointer&) = 0;  // onto this object
};
struct WheelHandler {
    virtual ~WheelHandler() = default;
    virtual void wheelTurns(float lines) = 0;
};
// For the component that has the focus.
struct KeyHandler {
    virtual ~KeyHandler() = default;
    virtual bool takes(const Keystroke&) = 0;  // false leaves the key to the rest of the game
    virtual void losesFocus() = 0;
};

// The back key goes to the topmost canvas that takes it.
struct BackHandler {
    virtual ~BackHandler() = default;
    virtual bool goesBack() = 0;  // false leaves it to what lies below
};

// Whether an object takes part in touches. Local points count from the object's pivot.
struct HitArea {
    enum class Answer {
        Passes,  // not this object, perhaps one below
        Hit,
        Closed  // neither this object nor what lies below it
    };
    virtual ~HitArea() = default;
    virtual Answer test(Vec2 local) const = 0;
};

}  // namespace engine
