#include "office/sprites/SpriteSheetX.h"

#include <boost/algorithm/string/join.hpp>

#include "common/logging/Logger.h"
#include "engine/core/Engine.h"
#include "office/sprites/SpriteAnimation.h"

namespace Quorvane::KVT {

SpriteSheetX::SpriteSheetX(const BitmapAnimationData& data, int sortingOrderOffset)
    : SpriteSheet(data), data_(data) {
    if (data.spriteAnimationData.empty())
        log_.Error("No visual generated for Quorvane.KVT.BitmapAnimationData");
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
                                                ") is out of range for animation \n" + describeLayers());
    for (const auto& layer : layers_)
        if (layer) layer->sprite = frame;
}

std::string SpriteSheetX::describeLayers() const {
    std::vector<std::string> names;
    for (const auto& layer : layers_)
        if (layer) names.push_back(layer->object().name + " (SpriteAnimation)");
    return boost::join(names, "\n");
}

void SpriteSheetX::reportOnce(bool& isNew, std::string_view problem) {
    if (std::exchange(isNew, false)) log_.Error(problem);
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
