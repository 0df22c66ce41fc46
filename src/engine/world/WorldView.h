#pragma once

#include <functional>
#include <limits>
#include <vector>

#include "engine/core/Object.h"
#include "engine/data/Reflect.h"
#include "engine/draw/Affine.h"
#include "engine/draw/Picture.h"
#include "engine/draw/Texture.h"

namespace engine {

// Something that the camera sees. Its order alone decides what is drawn on top; equal orders are drawn
// as they were enabled.
class WorldGraphic : public Component {
public:
    int order = 0;

    REFLECT(WorldGraphic, order);

    void enabled() override;
    void disabled() override;
    virtual void paint(Painter& painter) = 0;  // in the coordinates of its object
};

class Sprite : public WorldGraphic {
public:
    const Picture* picture = nullptr;
    Color color;

    REFLECT_DERIVED(Sprite, WorldGraphic, picture, color);

    void paint(Painter& painter) override;
};

// Shows interface pieces, like texts, in the world. One unit of theirs is one world unit.
class WorldLayer : public WorldGraphic {
public:
    void paint(Painter& painter) override;
};

// The one camera and all that it sees.
class WorldView {
public:
    static constexpr float pixelsPerUnit = 62.5f;  // of pictures at their nominal size

    Vec2 cameraPosition;
    float cameraSize = 6;  // half of the visible height, in units
    // The painted part of the world. The view stays inside; if it is higher, it fades into `beyond` there.
    float bottom = -std::numeric_limits<float>::infinity(), top = std::numeric_limits<float>::infinity();
    Color beyond{0, 0, 0, 1};

    // How blurred the world is, from 0 to 1 behind a screen; asked once a frame. In place of a blurred world,
    // a soft still is shown, and a new one when the camera moves. It comes and goes like a haze, but stays
    // for a moment, so that nothing flashes between a letter and the next screen. Where another blur takes
    // over, its still comes over the last one, which hides the sharp world until then.
    std::function<float()> blur;
    void askForBlur();
    std::function<bool()> isHidden;  // completely, so that it needn't be drawn
    bool isBlurred() const { return strength_ > 0; }

    Affine toPixels(Vec2 screenSize) const;
    Vec2 worldToPixel(Vec2 world) const;
    Vec2 pixelToWorld(Vec2 pixel) const;

    void draw(Painter& painter);

private:
    friend class WorldGraphic;
    Vec2 middle() const;
    void drawGraphics(Painter& painter);
    void keepStill(Painter& painter);
    void drawBeyond(Renderer& renderer) const;

    std::vector<WorldGraphic*> graphics_;
    Texture blurred_, blurredBefore_;
    Vec2 blurredFrom_;
    float strength_ = 0;
    float haze_ = 0;       // how much of the stills is seen; above 1, they take longer to clear up
    float takenOver_ = 0;  // how much of the last still the new one hides, from 0 to 1
};

WorldView& worldView();  // of the running engine

}  // namespace engine
