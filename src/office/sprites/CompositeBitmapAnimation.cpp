#include "office/sprites/CompositeBitmapAnimation.h"

#include "common/logging/Logger.h"

namespace Quorvane::KVT {

BitmapAnimationX& CompositeBitmapAnimation::addAnimation(std::unique_ptr<BitmapAnimationX> layer) {
    if (layers_.empty())
        layer->onAnimationEnded = [this](const BitmapAnimationX& ended, const std::string& animation) {
            if (onAnimationEnded) onAnimationEnded(ended, animation);
        };
    else if (layer->speedFactor() != leader().speedFactor())
        log_.Error("invalid speedFactor for CompositeBitmapAnimation");
    return *layers_.emplace_back(std::move(layer));
}

void CompositeBitmapAnimation::setAlpha(double value) {
    for (const auto& layer : layers_) layer->setAlpha(value);
}

void CompositeBitmapAnimation::SetParent(engine::Object& parent) {
    for (const auto& layer : layers_) layer->SetParent(parent);
}

void CompositeBitmapAnimation::draw() {
    if (!leader().hasBaseImage()) return;
    for (const auto& layer : layers_) layer->drawFrame(leader().currentFrame());
}

void CompositeBitmapAnimation::loadState(const BitmapAnimationSaveState& state) {
    leader().loadStateOfComposite(state);
    setAlpha(state.alpha);
}

}  // namespace Quorvane::KVT
