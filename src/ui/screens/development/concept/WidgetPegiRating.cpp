#include "ui/screens/development/concept/WidgetPegiRating.h"

#include "ui/toolkit/controls/KVTTextContainer.h"

namespace Quorvane::KVT {

void WidgetPegiRating::ApplyRating(const std::optional<Texts>& texts) {
    SetIsEnabled(texts.has_value());
    if (!texts) return;
    SetHint((*texts)[0], *ageY);
    SetHint((*texts)[1], *ageE);
    SetHint((*texts)[2], *ageM);
}

void WidgetPegiRating::SetHint(const std::optional<std::string>& text, KVTTextContainer& mark) {
    mark.SetIsEnabled(text && !text->empty());
    mark.SetText(text.value_or(""));
}

}  // namespace Quorvane::KVT
