#pragma once

#include <optional>

#include "engine/core/Object.h"
#include "engine/data/Reflect.h"
#include "engine/draw/Picture.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Pointer.h"

namespace engine {

// Stops touches on its box, so that nothing below gets them, unless the scene lets them through.
class Graphic : public Component, public HitArea {
public:
    Color color;
    bool blocks = true;
    bool isInk = false;    // a glyph: in a muted group it takes the colour of the texts instead of fading
    bool isVivid = false;  // doesn't fade in a muted group

    REFLECT(Graphic, color, blocks, isInk, isVivid);

    Answer test(Vec2 local) const override;

protected:
    Rect box() const;
    Color shown(const Painter& painter) const;  // the colour under the alpha of all groups above
};

class Image : public Graphic, public Measured {
public:
    enum class Fill { Whole, Right, Left, Up, Pie };  // the way in which a growing amount shows the picture
    friend ENUM_NAMES(Fill, Whole, Right, Left, Up, Pie);

    const Picture* picture = nullptr;
    Fill fill = Fill::Whole;
    float amount = 1;
    bool keepRatio = false;
    Align align = Align::MiddleCenter;  // of a picture that keeps its ratio and leaves room in its box

    REFLECT_DERIVED(Image, Graphic, picture, fill, amount, keepRatio, align);

    void draw(Painter& painter) override;
    float naturalWidth() override;
    float naturalHeight(float width) override;

private:
    Rect pictureBox() const;
    bool isTurned() const;  // left and right swap, as in the layout around it
};

// A plain area with round corners.
class Box : public Graphic {
public:
    float radius = 0;

    REFLECT_DERIVED(Box, Graphic, radius);

    void draw(Painter& painter) override;
};

// Takes touches on its box without showing anything.
class TouchArea : public Graphic {};

// Shows its children only inside its box.
class Mask : public Component, public HitArea {
public:
    void draw(Painter& painter) override;
    void drawAfter(Painter& painter) override;
    Answer test(Vec2 local) const override;
};

// Fades its object with everything below, or lets touches fall through it.
class CanvasGroup : public Component, public HitArea {
public:
    float alpha = 1;
    bool blocksHits = true;
    bool isMuted = false;  // looks switched off: pictures pale, texts in one colour that stays readable
    Color mutedInk = Color::fromHex(0x7A6A99);

    REFLECT(CanvasGroup, alpha, blocksHits, isMuted, mutedInk);

    void cover(Painter& painter) const;
    Answer test(Vec2) const override { return blocksHits ? Answer::Passes : Answer::Closed; }
};

}  // namespace engine
