#include "ui/screens/development/concept/ConceptPick.h"

#include <cmath>

#include "engine/core/RectTransform.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"

namespace Quorvane::KVT {

void ConceptPick::awake() {
    KVTButtonContainer::awake();
    pickedFace_ = face->picture;
}

// Dashes stretch with their picture, so an empty field takes the outline that is closer to its height. On a
// card, the plus sign stays smaller than a picture.
void ConceptPick::lateUpdate() {
    const bool isTall = object().rect()->size.y > std::sqrt(emptyTile->size().y * emptyCard->size().y);
    face->picture = isPicked_ ? pickedFace_ : isTall ? emptyCard : emptyTile;
    const float pickedScale = plate ? 0.86f : 1.f, emptyScale = isTall ? 0.8f : 1.f;
    icon->object().transform.scale = engine::Vec2{1, 1} * (isPicked_ ? pickedScale : emptyScale);
    if (plate) plate->color.a = isPicked_ ? 1 : 0;
}

void ConceptPick::SetIsPicked(bool isPicked) {
    isPicked_ = isPicked;
    TextComponent()->color = isPicked ? pickedColor : emptyColor;
    if (!isPicked) SetIcon(emptyIcon);
}

void ConceptPick::ShowPicked(std::string_view name, const engine::Picture* picture) {
    SetIsPicked(true);
    SetIcon(picture);
    SetText(name);
}

void ConceptPick::ShowEmpty(std::string_view prompt) {
    SetIsPicked(false);
    SetText(prompt);
}

}  // namespace Quorvane::KVT
