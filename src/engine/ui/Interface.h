#pragma once

#include <vector>

#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "engine/ui/Pointer.h"

namespace engine {

// All canvases of the running program: their layout, their drawing and what is touched on them.
class Interface : public Tracked {
public:
    Screen screen;
    Input input;
    bool isRightToLeft = false;  // the direction of the player's language

    void layOut();
    void draw(Painter& painter);
    void dispatch();  // tells the objects what the pointer did in this frame

    const Pointer& pointer() const { return pointer_; }
    Object* hitAt(Vec2 pixel) const;
    // Gets typed text and keys; a text field takes it when tapped.
    Ref<Component> focus;

    const std::vector<Canvas*>& canvases() const { return canvases_; }

private:
    friend class Canvas;
    void join(Canvas& canvas) { canvases_.push_back(&canvas); }
    void leave(Canvas& canvas) { std::erase(canvases_, &canvas); }
    std::vector<Canvas*> sorted() const;

    void hover(Object* hit);
    void press();
    void drag();
    void release();

    std::vector<Canvas*> canvases_;
    Pointer pointer_;
    Ref<Object> hovered_;
};

Interface& interface();  // of the running engine

}  // namespace engine
