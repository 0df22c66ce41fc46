#pragma once

#include <vector>

#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/PressJudge.h"

namespace engine {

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
    bool canTouch(const Object& object) const;    // nothing lies over its middle
    void click(Object& object);                   // as a finger does
    void clickByKey(Control& control);            // unless the key came too quickly to be meant for it
    bool isStray(Vec2 pixel, Object* hit) const;  // whether a press there would be too quick
    Readiness readinessOfNewcomer() const { return judge_.ofNewcomer(); }
    // Another screen shows, which first moves: if it came by itself, too quick presses are ignored.
    void screenComes(double secondsToStand) { judge_.screenComes(secondsToStand); }
    // Call it in each frame in which the player can only wait: what comes then was asked for.
    void playerWaits() { judge_.expect(); }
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
    bool goBack();
    void hover(Object* hit);
    void press();
    void drag();
    void release();
    void endPress();
    void endDrag();

    std::vector<Canvas*> canvases_;
    Pointer pointer_;
    PressJudge judge_{screen};
    Ref<Object> hovered_;
    Ref<Component> focus_;
};

Interface& interface();  // of the running engine

}  // namespace engine
