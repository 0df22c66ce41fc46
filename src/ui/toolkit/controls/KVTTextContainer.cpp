#include "ui/toolkit/controls/KVTTextContainer.h"

#include "common/localisation/TextLocalizer.h"
#include "engine/core/RectTransform.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"

namespace Quorvane::KVT {

engine::Label* KVTTextContainer::TextComponent() { return Cached(text); }
void KVTTextContainer::SetText(std::string_view value) { Common::SetTranslatedText(*TextComponent(), value); }
engine::Color KVTTextContainer::TextColor() { return TextComponent()->color; }
void KVTTextContainer::SetTextColor(engine::Color color) { TextComponent()->color = color; }
void KVTTextContainer::SetIcon(const engine::Picture* picture) { Cached(icon)->picture = picture; }
void KVTTextContainer::SetIsIconVisible(bool isVisible) { Cached(icon)->setEnabled(isVisible); }
void KVTTextContainer::SetAnchoredPosition(engine::Vec2 position) { object().rect()->moveTo(position); }

}  // namespace Quorvane::KVT
