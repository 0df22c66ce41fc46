#pragma once

#include <optional>
#include <vector>

#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointer.h"

namespace engine {

class Control;

// All canvases of the running program: their layout, their drawing and what is touched on them.
class Interface : public Tracked {
public:
    Screen screen;
    Input input;
    bool isRightToLeft = false;  // the direction of the player's language

    void layOut();
    void draw(Painter& painter);
    void settle();    // drops this frame's input and lays out what it has opened
    void dispatch();  // tells the objects what the keys and then the pointer did in this frame

    const Pointer& pointer() const { return pointer_; }
    Object* hitAt(Vec2 pixel) const;
    bool canTouch(const Object& object) const;  // nothing lies over its middle
    void click(Object& object);                 // as a finger does
    // Whether a press there would be too quick to be meant for what it hits. Of several quick clicks at one
    // place, the later ones reach only what the first one met, and nothing reaches a control that has just
    // come by itself.
    bool isStray(Vec2 pixel, Object* hit) const;
    static bool hasJustCome(const Control& control);  // less than 0.4 s ago, so nobody can have aimed
    // The KeyHandler that gets typed text and keys first. A press anywhere else takes the focus from it.
    Component* focus() const { return focus_.get(); }
    void setFocus(Component* next);

    const std::vector<Canvas*>& canvases() const { return canvases_; }

private:
    friend class Canvas;
    void join(Canvas& canvas) { canvases_.push_back(&canvas); }
    void leave(Canvas& canvas) { std::erase(canvases_, &canvas); }
    std::vector<Canvas*> sorted() const;

    void deliverKeystrokes();
    bool goBack() const;
    void hover(Object* hit);
    void press();
    void drag();
    void release();
    void endPress();
    void endDrag();
    bool isRepeated(Vec2 pixel) const;

    std::vector<Canvas*> canvases_;
    Pointer pointer_;
    Ref<Object> hovered_;
    std::optional<Vec2> clickedAt_;  // none after a drag
    Ref<Object> clicked_;            // what the first click there met
    double touchedUntil_ = 0;        // real time of the first picture after it
    bool wasTouched_ = false;
    Ref<Component> focus_;
};

Interface& interface();  // of the running engine

}  // namespace engine
