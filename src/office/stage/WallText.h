#pragma once

#include <string>

#include "engine/draw/Texture.h"
#include "engine/world/WorldView.h"

namespace Quorvane::KVT {

// Text sheared to lie on an isometric wall.
class WallText : public engine::WorldGraphic {
public:
    std::string text;
    engine::Vec2 size;  // of its box, in world units; a long text shrinks
    float letterHeight = 0.5f, slope = 0;
    engine::Color color;

    void paint(engine::Painter& painter) override;

private:
    void Redraw(engine::Renderer& renderer, float scale);

    std::string drawnText_;
    float drawnScale_ = 0;
    engine::Texture texture_;
};

}  // namespace Quorvane::KVT
