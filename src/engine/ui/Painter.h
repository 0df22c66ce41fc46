#pragma once

#include "engine/core/Object.h"
#include "engine/draw/Affine.h"

namespace engine {

class Canvas;
class Renderer;

// Walks a subtree and lets its components draw. While a component draws, the renderer's coordinates are those
// of its object.
class Painter {
public:
    explicit Painter(Renderer& renderer) : renderer(renderer) {}

    void paintCanvas(Canvas& canvas);
    void paint(Object& object, const Affine& parentToPixels);

    Renderer& renderer;
    float alpha = 1;  // of everything from here on; who changes it restores it in drawAfter
};

}  // namespace engine
