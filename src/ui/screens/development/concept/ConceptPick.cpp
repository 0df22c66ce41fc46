#include "ui/screens/development/concept/ConceptPick.h"

#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"

namespace Quorvane::KVT {

void ConceptPick::awake() {
    KVTButtonContainer::awake();
    pickedFace_ = face->picture;
    pickedColor_ = TextComponent()->color;
}

void ConceptPick::ShowPicked(std::string_view name, const engine::Picture* picture) {
    face->picture = pickedFace_;
    text->color = pickedColor_;
    SetIcon(picture);
    SetText(name);
}
void ConceptPick::ShowEmpty(std::string_view invitation) {
    face->picture = emptyFace;
    text->color = emptyColor;
    SetIcon(emptyIcon);
    SetText(invitation);
}

}  // namespace Quorvane::KVT
