#include "ui/toolkit/controls/KVTTextContainer.h"

#include "common/localisation/TextLocalizer.h"
#include "engine/ui/Graphics.h"
#include "engine/ui/Label.h"

namespace Quorvane::KVT {

engine::Label* KVTTextContainer::TextComponent() { return Cached(text); }
void KVTTextContainer::SetText(std::string_view value) { Common::SetTranslatedText(*TextComponent(), value); }
engine::Color KVTTextContainer::TextColor() { return TextComponent()->color; }
void KVTTextContainer::SetTextColor(engine::Color color) { TextComponent()->color = color; }
void KVTTextContainer::SetIcon(const engine::Picture* picture) { Cached(icon)->picture = picture; }

}  // namespace Quorvane::KVT
