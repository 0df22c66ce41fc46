#pragma once

#include "engine/core/Object.h"
#include "engine/data/Reflect.h"

namespace engine {

// The screen as the interface sees it. The game decides what counts as a phone.
struct Screen {
    Vec2 size{1334, 750};  // pixels
    float dpi = 326;

    float diagonalInches() const { return size.length() / dpi; }
};

// A layer of the interface. At the top of a scene it takes the whole screen, scaled from a reference size;
// below another canvas it only gets an order of its own. What has the higher order is drawn later and touched
// first.
class Canvas : public Component {
public:
    int order = 0;
    Vec2 reference{1334, 750};
    // On a screen of a narrower shape, 0 scales the reference to the screen's width and 1 to its height. On a
    // wider one it is always the height.
    float match = 0;
    float zoom = 1;  // draws everything this much larger, which leaves less room

    REFLECT(Canvas, order, reference, match, zoom);

    float scaleFactor() const { return object().worldScale().x; }
    bool isNested() const { return object().parent()->rect() != nullptr; }

    void enabled() override;
    void disabled() override;

private:
    friend class Interface;
    void fit(const Screen& screen);
};

}  // namespace engine
