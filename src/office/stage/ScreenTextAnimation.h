#pragma once

#include "engine/draw/Texture.h"
#include "engine/world/WorldView.h"
#include "office/OfficeData.h"

namespace engine {
class Renderer;
}

namespace Quorvane::KVT {

// The text on a member's monitor. It grows while the monitor's animation plays, and restarts after two
// runs of it.
class ScreenTextAnimation : public engine::WorldGraphic {
public:
    void Initialize(const OfficeData::Screen& screen, int pictureFrames);
    void ShowFrame(int frame);  // of the monitor's picture
    int VisibleCharacters() const { return visible_; }

    void paint(engine::Painter& painter) override;

private:
    void UpdateProgress(double fraction);
    engine::Texture DrawText(const engine::Renderer& renderer, float scale) const;

    OfficeData::Screen screen_;
    engine::Rect area_;
    int length_ = 0, visible_ = 0;
    int frameLastUpdate_ = 0, frameCounter_ = 0, frameCountMax_ = 1;
    engine::Texture texture_;
    int drawn_ = 0;  // characters on the texture
    float drawnScale_ = 0;
};

}  // namespace Quorvane::KVT
