#include "office/people/SceneCharacterOverlay.h"

#include <algorithm>

#include "app/GameConfig.h"
#include "content/research/Research.h"
#include "engine/core/Services.h"
#include "engine/draw/Pictures.h"
#include "engine/ui/Painter.h"
#include "model/staff/Character.h"

namespace Quorvane::KVT {
namespace {

constexpr int orderOfNames = 6000;
constexpr float unit = engine::WorldView::pixelsPerUnit;
// From the person's place, in pictures' pixels: above the head, or below the chair.
constexpr engine::Vec2 anchorTop{4, 87}, anchorBottom{0, -121};
constexpr float tagHeight = 22, tagPadding = 11, iconPadding = 8, iconSize = 18;

engine::TextStyle nameStyle() {
    engine::TextStyle style;
    style.font = engine::Font::Heading;
    style.size = 15;
    style.align = engine::Align::MiddleCenter;
    style.wraps = false;
    return style;
}

}  // namespace

void SceneCharacterOverlay::refreshName(const Character* character) {
    order = orderOfNames;
    const bool isFounder = !character || character->id == "0";
    name_.setStyle(nameStyle());
    name_.setText(isFounder ? "" : character->GetShortenedName());
    nameWidth_.reset();
    iconExpert_ = nullptr;
    if (!character) return;
    engine::Services& services = engine::services();
    tag_ = &services.get<engine::Pictures>().get("images/ui/name_tag", "name of a member");
    namePosition_ = character->getOrientation() == CharacterOrientation::SE ? anchorTop : anchorBottom;
    if (!character->flags.expert.empty())
        iconExpert_ = services.get<GameConfig>().GetSVGForResearchCategory(
            services.get<Research>().GetCategory(character->flags.expert));
}

float SceneCharacterOverlay::DistanceTo(engine::Vec2 worldPoint) const {
    constexpr float head = 0.45f;  // so far above the seat that hair and hats are in reach
    engine::Vec2 way = worldPoint - object().worldPosition();
    way.y -= std::clamp(way.y, 0.f, head);
    return way.length();
}

void SceneCharacterOverlay::paint(engine::Painter& painter) {
    const float icon = iconExpert_ ? iconSize : 0;
    if (!nameWidth_) nameWidth_ = name_.text().empty() ? 0 : name_.preferredSize().x;
    const float text = *nameWidth_;
    if (text + icon == 0) return;
    engine::Renderer& renderer = painter.renderer;
    renderer.setTransform(renderer.transform() * engine::Affine::scaling(1 / unit));
    const float width = text > 0 ? text + icon + 2 * tagPadding : icon + 2 * iconPadding;
    const float left = namePosition_.x - width / 2;
    const float bottom = namePosition_.y - tagHeight / 2;
    tag_->draw(renderer, {left, bottom, width, tagHeight});
    if (iconExpert_)
        iconExpert_->draw(renderer, {left + iconPadding, bottom + (tagHeight - icon) / 2, icon, icon});
    name_.setBox({left + tagPadding + icon, bottom, text, tagHeight});
    name_.draw(renderer, {1, 1, 1, 1});
}

}  // namespace Quorvane::KVT
