#include "office/sprites/SpriteSheetX.h"

#include <boost/algorithm/string/join.hpp>

#include "common/logging/Logger.h"
#include "engine/core/Engine.h"
#include "office/sprites/SpriteAnimation.h"

namespace Quorvane::KVT {

SpriteSheetX::SpriteSheetX(const BitmapAnimationData& data, int sortingOrderOffset)
    : SpriteSheet(data), data_(data) {
    for (const auto& entry : data.spriteAnimationData) {
        engine::Object& object = engine::sceneRoot().addChild(data.fieldName);
        auto& layer = object.add<SpriteAnimation>();
        layer.Sprites = &entry;
        layer.SortingOrderOffset = sortingOrderOffset;
        layers_.push_back(layer);
    }
}

std::string SpriteSheetX::ToString() const {
    return "SpriteSheetX(baseImage: " + data_.baseImage + ", images: " + boost::join(data_.images, ", ") +
           ")";
}

void SpriteSheetX::SetAnimationFrame(int frame) {
    if (layers_.empty()) return reportOnce(isEmptinessNew_, "spriteAnimation.Count == 0");
    if (frame == -1) return;
    if (frame < 0 || frame >= getNumFrames())
        return reportOnce(isWrongFrameNew_, "Frame (" + std::to_string(frame) +
                                                ") is out of range for animation \n" + ToString());
    for (const auto& layer : layers_)
        if (layer) layer->sprite = frame;
}

void SpriteSheetX::reportOnce(bool& isNew, std::string_view problem) {
    static const Common::Logger log("Quorvane.KVT.SpriteSheetX");
    if (std::exchange(isNew, false)) log.Error(problem);
}

void SpriteSheetX::SetAlpha(float value) {
    for (const auto& layer : layers_)
        if (layer) layer->color.a = value;
}

void SpriteSheetX::SetColor(engine::Color color) {
    for (const auto& layer : layers_)
        if (layer) layer->color = color;
}

void SpriteSheetX::SetParent(engine::Object& parent) {
    for (const auto& layer : layers_)
        if (layer) layer->object().setParent(parent);
    for (const auto& layer : layers_)
        if (layer) layer->order = layer->SortingOrderOffset + layer->object().siblingIndex();
}

void SpriteSheetX::SetOffset(engine::Vec2 offset) {
    for (const auto& layer : layers_)
        if (layer) layer->object().transform.position += offset;
}

}  // namespace Quorvane::KVT
