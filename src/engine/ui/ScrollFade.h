#pragma once

#include "engine/core/Object.h"
#include "engine/data/Reflect.h"

namespace engine {

// A child of a scroll view, after its content: fades the content out at each edge beyond which it goes on.
// Elsewhere it fades the upper and the lower edge. It paints over the content in the background's colour,
// which in software costs far less than blending a copy of the list.
class ScrollFade : public Component {
public:
    Color color;
    float length = 32;

    REFLECT(ScrollFade, color, length);

    void draw(Painter& painter) override;

private:
    void drawEdge(Painter& painter, int axis, bool isUpper, float hidden) const;
};

}  // namespace engine
