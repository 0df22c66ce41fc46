/*
 * Switches a form field between its two looks. ShowPicked and ShowEmpty both go through
 * SetIsPicked, and lateUpdate sets the icon's scale from the state it stored.
 */
#include "ui/screens/development/concept/ConceptPick.h"

#include "engine/core/RectTransform.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"

namespace Quorvane::KVT {

void ConceptPick::awake() {
    KVTButtonContainer::awake();
    // Remembers the face set up in the view, because SetIsPicked overwrites it. Before this has
    // run, a picked field would get a null picture.
    pickedFace_ = face->picture;
}

// A large plus sign stays smaller than a picture.
void ConceptPick::lateUpdate() {
    constexpr float large = 100;
    const float pickedScale = plate ? 0.86f : 1.f;
    const float emptyScale = icon->object().rect()->size.y > large ? 0.8f : 1.f;
    icon->object().transform.scale = engine::Vec2{1, 1} * (isPicked_ ? pickedScale : emptyScale);
}

void ConceptPick::SetIsPicked(bool isPicked) {
    isPicked_ = isPicked;
    face->picture = isPicked ? pickedFace_ : emptyFace;
    if (plate) plate->color.a = isPicked ? 1 : 0;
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
