#include "office/people/SpawnedPointGraphics.h"

#include "engine/core/Services.h"
#include "engine/data/ParseText.h"
#include "engine/draw/Pictures.h"
#include "engine/ui/Painter.h"
#include "office/VisualsManager.h"
#include "office/people/SpawnedPointVisuals.h"

namespace Quorvane::KVT {
namespace {

constexpr float radius = 18, rise = 29;
constexpr std::size_t wakeLength = 9;

std::string_view pictureOf(std::string_view color) {
    if (color == VisualsManager::DESIGN_POINTS_COLOR) return "images/ui/point_design";
    if (color == VisualsManager::TECHNOLOGY_POINTS_COLOR) return "images/ui/point_technology";
    if (color == VisualsManager::BUGS_COLOR) return "images/ui/point_bugs";
    return "images/ui/point_research";
}

engine::TextStyle weightStyle() {
    engine::TextStyle style;
    style.font = engine::Font::Heading;
    style.size = 18;
    style.align = engine::Align::MiddleCenter;
    style.wraps = false;
    return style;
}

}  // namespace

void SpawnedPointGraphics::enabled() { wake_.clear(); }

void SpawnedPointGraphics::SetGraphics(const SpawnedPointVisuals& bubble) {
    // Drawn above its position, so that it doesn't cover the name tag of the person who made it.
    position_ = {float(bubble.x), float(bubble.y) + rise};
    scale_ = float(bubble.scaleX);
    alpha_ = float(bubble.alpha);
    if (colorName_ != bubble.color) {
        colorName_ = bubble.color;
        image_ = &engine::service<engine::Pictures>().get(pictureOf(bubble.color), "point bubble");
        engine::parseText(bubble.color, color_);
    }
    if (bubble.weight == weight_) return;
    weight_ = bubble.weight;
    text_.setText(weight_ >= 2 ? std::to_string(weight_) : "");
    text_.setStyle(weightStyle());
}

void SpawnedPointGraphics::draw(engine::Painter& painter) {
    engine::Renderer& renderer = painter.renderer;
    const float alpha = alpha_ * painter.alpha;
    for (std::size_t i = 1; i < wake_.size(); i += 2) {
        const float part = 1 - float(i) / wakeLength, r = 2 + 7 * part;
        renderer.fillRounded({wake_[i].x - r, wake_[i].y - r, 2 * r, 2 * r}, r,
                             color_.withAlpha(alpha * part * 0.5f));
    }
    wake_.push_front(position_);
    if (wake_.size() > wakeLength) wake_.pop_back();
    renderer.setTransform(renderer.transform() * engine::Affine::placing(position_, {scale_, scale_}, 0));
    const engine::Rect box{-radius, -radius, 2 * radius, 2 * radius};
    image_->draw(renderer, box, {1, 1, 1, alpha});
    text_.setBox(box);
    text_.draw(renderer, {1, 1, 1, alpha});
}

}  // namespace Quorvane::KVT
