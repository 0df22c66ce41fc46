#pragma once

#include <optional>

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
    // Set by the canvas groups of the object that draws and of those above it.
    float alpha = 1;
    std::optional<Color> mutedInk;  // the colour of all texts in a control that is switched off

private:
    void paintCovered(Object& object, const Affine& parentToPixels);
};

}  // namespace engine
