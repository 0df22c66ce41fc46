#pragma once

#include <deque>
#include <string>

#include "common/panels/CachedComponentsBehaviour.h"
#include "engine/draw/Text.h"

namespace engine {
class Picture;
}

namespace Quorvane::KVT {

class SpawnedPointVisuals;

// Draws one point bubble, with a fading wake when it flies.
class SpawnedPointGraphics : public Common::CachedComponentsBehaviour {
public:
    void SetGraphics(const SpawnedPointVisuals& bubble);

    void enabled() override;
    void draw(engine::Painter& painter) override;

private:
    engine::Vec2 position_;  // on the canvas, from its lower left corner
    float scale_ = 0, alpha_ = 0;
    std::string colorName_;
    const engine::Picture* image_ = nullptr;
    engine::Color color_;
    int weight_ = 0;
    engine::Text text_;
    std::deque<engine::Vec2> wake_;  // earlier positions, newest first
};

}  // namespace Quorvane::KVT
