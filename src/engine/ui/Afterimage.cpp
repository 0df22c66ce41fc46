#include "engine/ui/Afterimage.h"

#include <algorithm>

#include "engine/core/Engine.h"
#include "engine/draw/Renderer.h"
#include "engine/ui/Interface.h"

namespace engine {

void Afterimage::keep() {
    if (!renderer_ || keptIn_ == clock().frame) return;
    keptIn_ = clock().frame;
    interface().layOut();  // a part of the frame may be over
    const Vec2 size = renderer_->size();
    Texture picture = renderer_->createTarget(int(size.x), int(size.y));
    renderer_->drawInto(picture, paint_);
    picture_ = std::move(picture);
    gone_ = 0;
}

void Afterimage::draw() {
    constexpr float secondsToFade = 0.16f, longestStep = 0.04f;  // what comes instead may take long to load
    if (!picture_) return;
    const Vec2 size = renderer_->size();
    renderer_->setTransform({});
    renderer_->draw(picture_, {0, 0, size.x, size.y}, Color().withAlpha(1 - gone_ * gone_));
    gone_ += std::min(clock().deltaTime, longestStep) / secondsToFade;
    if (gone_ >= 1) picture_ = {};
}

}  // namespace engine
