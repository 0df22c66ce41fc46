#pragma once

#include "engine/world/WorldView.h"
#include "office/sprites/BitmapAnimationData.h"

namespace Quorvane::KVT {

// One drawn layer of a sprite sheet. The parent's place is the figure's origin.
class SpriteAnimation : public engine::WorldGraphic {
public:
    const BitmapAnimationData::SpriteAnimationData* Sprites = nullptr;
    int SortingOrderOffset = 0;
    int sprite = -1;  // none yet
    engine::Color color;

    void paint(engine::Painter& painter) override;
};

}  // namespace Quorvane::KVT
